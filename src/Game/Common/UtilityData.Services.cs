namespace Zeph;

public static partial class UtilityData
{
    // Switches of services.
    public static bool LeaderboardTesting;

    /// <summary>Key, and with <see cref="iv"/> the initialisation vector, for encrypting the links that players send each other.</summary>
    public static string key = BuildSetting.Get("LinkKey");
    public static string iv = BuildSetting.Get("LinkVector");

    public static int bIsAdmin;
}
