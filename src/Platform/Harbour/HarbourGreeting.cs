using System.Security.Cryptography;
using System.Text;

namespace Platform;

/// <summary>How a harbour answers to /hello. Only then is it told who calls.</summary>
/// <param name="Id">Each has its own, and gets another key from the player.</param>
public sealed record HarbourGreeting(string Id, int Version)
{
    public const string Page = "/hello";

    /// <summary>The header in which a player's key is sent.</summary>
    public const string KeyHeader = "X-Key";

    /// <summary>Games and harbours of another one don't understand each other.</summary>
    public const int CurrentVersion = 1;

    public const int Port = 7160;

    /// <summary>The status with which a harbour that has no free place answers everything, its greeting, too.</summary>
    public const int FullStatus = 503;

    /// <summary>What harbours know of a key.</summary>
    public static string HashOf(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));

    /// <summary>Stands in a player's invitations, and shows that whoever brings it was invited. Nobody can find the key by it.</summary>
    public static string InvitationOf(string keyHash) => HashOf("invitation " + keyHash)[..24];
}
