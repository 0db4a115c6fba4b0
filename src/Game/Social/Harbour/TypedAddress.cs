using Platform;

namespace Korb_Mirel;

/// <summary>Understands what players type or paste to join a server: its address, or an invitation's link.</summary>
internal static class TypedAddress
{
    /// <summary>The beginning of this machine's address that other machines in its network share, such as "192.168.0.". Empty if it is in no network.</summary>
    public static string Prefix => LocalAddresses.All.FirstOrDefault() is { } number ? $"{number}"[..($"{number}".LastIndexOf('.') + 1)] : "";

    /// <summary>Returns the link in a pasted text, which may have words around it. A text without a link is returned as it is.</summary>
    public static string FindLink(string text)
    {
        int link = text.IndexOf("http://", StringComparison.Ordinal);
        return link < 0 ? text : text[link..].Split()[0];
    }

    /// <summary>Whether a link leads to the server with this address.</summary>
    public static bool LeadsTo(string address, string link) =>
        Uri.TryCreate(link, UriKind.Absolute, out Uri? to) && Uri.TryCreate(address, UriKind.Absolute, out Uri? server) && to.Authority == server.Authority;

    /// <summary>
    /// Whether a player's number was typed in place of a server's address, or after the beginning of one that the field has. Small letters alone may be the
    /// name of a computer.
    /// </summary>
    public static bool IsPlayerNumber(string typed) =>
        typed[(typed.LastIndexOf('.') + 1)..] is { Length: 8 } number && number.All(char.IsAsciiLetterOrDigit) && !number.All(char.IsAsciiLetterLower);
}
