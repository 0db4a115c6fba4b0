namespace Zeph;

public static partial class UtilityData
{
    // Number of achievements in each chapter.
    public static int[] totalAchievementsText = [8, 7, 5, 5, 5, 7, 6, 11, 12, 11, 5, 4, 5, 0, 0, 0, 4, .. new int[35]];

    // Numbers of the small games that give coins during play, that have lives, and that have a timer.
    public static int[] allGiveCoinsRuntime = [11, 6, 8, 9];
    public static int[] allLifeLeftSatte = [];
    public static int[] allTimerState = [];

    /// <summary>The leaderboard of each level, from level 1 on. Empty for chapter 9, whose times are kept by the other service.</summary>
    public static string[] allLeaderBoard =
        [.. Enumerable.Range(1, 219).Select(level => level is >= 181 and <= 200 ? "" : $"level-{level}")];
}
