using System.Security.Cryptography;
using System.Text;

namespace Platform;

/// <summary>The answer to /hello of a harbour, a server that players share. Games recognise it by this, and only then send the player's key.</summary>
/// <param name="Id">Identifies the harbour. The player has another key for each.</param>
public sealed record HarbourGreeting(string Id, int Version)
{
    public const string Page = "/hello";

    /// <summary>The header in which a player's key is sent.</summary>
    public const string KeyHeader = "X-Key";

    /// <summary>The version of the protocol. Games can only join harbours of the same version.</summary>
    public const int CurrentVersion = 1;

    public const int Port = 7160;

    /// <summary>The HTTP status with which a full harbour answers every request of a game, even /hello.</summary>
    public const int FullStatus = 503;

    /// <summary>The hash of a player's key. Harbours store only this.</summary>
    public static string HashOf(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));

    /// <summary>The token in a player's invitations: whoever sends it to the harbour was invited by that player. The key can't be found out from it.</summary>
    public static string InvitationOf(string keyHash) => HashOf("invitation " + keyHash)[..24];
}
