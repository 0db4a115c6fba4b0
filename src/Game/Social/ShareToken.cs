using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The content of an invitation to the game. Its sender gets coins when the invited player joins their server.</summary>
[Savable]
public sealed class ReferralData
{
    public string name = ""; // The sender's device id.
    public ChallengeData Challanged = new();
    public string playerId = "";
}

/// <summary>The content of an invitation to be friends.</summary>
[Savable]
public sealed class AddFriendsShareData
{
    public string playerId = "";
    public string invitation = ""; // The sender's token, which proves to the server that the invitation is theirs.
}

/// <summary>
/// Turns small records into text for links, and back. The text consists of capital letters and the digits 2 to 7. It is encrypted, but all copies of the game
/// have the same key: so it can be forged, and must hold no secret.
/// </summary>
public static class ShareToken
{
    private const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567", AddFriends = "addfriends=";
    private const int MaxTokenLength = 2000;

    public static string Write<T>(T record)
    {
        using Aes aes = Cipher();
        return ToBase32(aes.EncryptCbc(Encoding.UTF8.GetBytes(RecordJson.ToText(record)), aes.IV));
    }

    /// <returns>Null if the text isn't a valid token.</returns>
    public static T? Read<T>(string token) where T : class
    {
        try
        {
            using Aes aes = Cipher();
            return token is { Length: > 0 and <= MaxTokenLength } && FromBase32(token) is { } bytes ? RecordJson.Read<T>(aes.DecryptCbc(bytes, aes.IV)) : null;
        }
        catch (Exception trouble) when (trouble is CryptographicException or JsonException)
        {
            return null;
        }
    }

    /// <returns>The token in a link that invites to be friends; empty if the link is another one.</returns>
    public static string InLink(string link)
    {
        int at = link.IndexOf(AddFriends, StringComparison.Ordinal);
        return at < 0 ? "" : link[(at + AddFriends.Length)..].Split('&')[0];
    }

    private static Aes Cipher()
    {
        var aes = Aes.Create();
        (aes.Key, aes.IV) = (Encoding.UTF8.GetBytes(UtilityData.key), Encoding.UTF8.GetBytes(UtilityData.iv));
        return aes;
    }

    private static string ToBase32(byte[] bytes)
    {
        var text = new StringBuilder();
        int buffer = 0, bits = 0;
        foreach (byte one in bytes)
        {
            buffer = (buffer << 8) | one;
            for (bits += 8; bits >= 5; bits -= 5)
                text.Append(Alphabet[(buffer >> (bits - 5)) & 31]);
            buffer &= (1 << bits) - 1;
        }

        return bits > 0 ? text.Append(Alphabet[(buffer << (5 - bits)) & 31]).ToString() : text.ToString();
    }

    /// <returns>Null if the text holds a character that isn't in the alphabet.</returns>
    private static byte[]? FromBase32(string text)
    {
        List<byte> bytes = [];
        int buffer = 0, bits = 0;
        foreach (char character in text)
        {
            int value = Alphabet.IndexOf(character);
            if (value < 0)
                return null;
            buffer = (buffer << 5) | value;
            bits += 5;
            if (bits < 8)
                continue;
            bits -= 8;
            bytes.Add((byte)(buffer >> bits));
            buffer &= (1 << bits) - 1;
        }

        return [.. bytes];
    }
}
