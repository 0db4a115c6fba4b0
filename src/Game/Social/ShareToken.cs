using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What an invitation says about who sent it.</summary>
[Savable]
public sealed class ReferralData
{
    public string name = ""; // The sender's installation.
    public ChallengeData Challanged = new();
    public string playerId = "";
}

/// <summary>What a link says that adds its sender as a friend.</summary>
[Savable]
public sealed class AddFriendsShareData
{
    public string playerId = "";
    public string invitation = ""; // Shows the harbour that the sender has given it out.
}

/// <summary>
/// Small records as letters and digits that survive in any link. Every copy of the game can read and make them, so they prove nothing and
/// must hold no secret.
/// </summary>
public static class ShareToken
{
    private const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567", AddFriends = "addfriends=";
    private const int LongestToken = 2000;

    public static string Write<T>(T record)
    {
        using Aes aes = Cipher();
        return ToBase32(aes.EncryptCbc(Encoding.UTF8.GetBytes(RecordJson.ToText(record)), aes.IV));
    }

    /// <returns>Null for anything that isn't such a record.</returns>
    public static T? Read<T>(string token) where T : class
    {
        try
        {
            using Aes aes = Cipher();
            return token is { Length: > 0 and <= LongestToken } && FromBase32(token) is { } bytes ? RecordJson.Read<T>(aes.DecryptCbc(bytes, aes.IV)) : null;
        }
        catch (Exception trouble) when (trouble is CryptographicException or JsonException)
        {
            return null;
        }
    }

    /// <returns>The token of a link that adds a friend; empty for any other.</returns>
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

    /// <returns>Null if there are other signs in it.</returns>
    private static byte[]? FromBase32(string text)
    {
        List<byte> bytes = [];
        int buffer = 0, bits = 0;
        foreach (char sign in text)
        {
            int value = Alphabet.IndexOf(sign);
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
