namespace Zeph;

public static partial class UtilityData
{
    // What is switched on. With these, adverts come from the one network that mediates between the others.
    public static bool LeaderboardTesting;

    /// <summary>For the links that players send each other.</summary>
    public static string key = BuildSetting.Get("LinkKey");
    public static string iv = BuildSetting.Get("LinkVector");

    public static int bIsAdmin;
}
