using System.Security.Cryptography;
using System.Text;

namespace Platform;

/// <summary>
/// What the server on which players meet (the harbour) answers to the request /hello. Games recognise such a server by this answer, and only then send it the
/// player's key.
/// </summary>
/// <param name="Id">The server's id. Each player has a different key for each server.</param>
/// <param name="Version">The server's version of the protocol. Games only join servers with <see cref="CurrentVersion"/>.</param>
public sealed record HarbourGreeting(string Id, int Version)
{
    public const string Page = "/hello";

    /// <summary>The HTTP header with the player's key, a secret text of 64 characters by which the server recognises the player.</summary>
    public const string KeyHeader = "X-Key";

    /// <summary>The version of the protocol. Games can only join servers of the same version.</summary>
    public const int CurrentVersion = 1;

    public const int Port = 7160;

    /// <summary>The HTTP status with which a server without a free connection answers every request of a game, even /hello.</summary>
    public const int FullStatus = 503;

    /// <summary>A server's address as players type it: without "http://", and without the usual port.</summary>
    public static string ShortAddress(string address)
    {
        var uri = new Uri(address);
        return uri.Port == Port ? uri.Host : uri.Authority;
    }

    /// <summary>The hash of a player's key. Servers store only this, never the key.</summary>
    public static string HashOf(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));

    /// <summary>
    /// Makes the token in a player's invitations. It proves to the server that this player has invited somebody. The key can't be found out from it.
    /// </summary>
    /// <param name="keyHash">The inviting player's key, hashed by <see cref="HashOf"/>.</param>
    public static string InvitationOf(string keyHash) => HashOf("invitation " + keyHash)[..24];
}
