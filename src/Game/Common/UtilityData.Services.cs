namespace Zeph;

public static partial class UtilityData
{
    // Switches of services.
    public static bool LeaderboardTesting;

    /// <summary>Key for encrypting the links that players send each other. <see cref="iv"/> is the initialisation vector for that.</summary>
    public static string key = BuildSetting.Get("LinkKey");
    public static string iv = BuildSetting.Get("LinkVector");

    public static int bIsAdmin;
}
