namespace Zeph;

public static partial class UtilityData
{
    // Switches of services.
    public static bool LeaderboardTesting;

    /// <summary>
    /// AES key for encrypting the links that players send each other: 16, 24 or 32 ASCII characters. <see cref="iv"/> is the initialisation vector for that,
    /// with 16 characters.
    /// </summary>
    public static string key = BuildSetting.Get("LinkKey");
    public static string iv = BuildSetting.Get("LinkVector");

    public static int bIsAdmin; // 1 if the server says that the player is an administrator: then they can send a challenge to all friends at once.
}
