namespace Zeph;

public static partial class UtilityData
{
    // Switches of services.
    public static bool LeaderboardTesting;

    /// <summary>Key and initial vector with which the links that players send each other are encrypted.</summary>
    public static string key = BuildSetting.Get("LinkKey");
    public static string iv = BuildSetting.Get("LinkVector");

    public static int bIsAdmin;
}
