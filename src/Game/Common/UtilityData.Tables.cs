namespace Zeph;

public static partial class UtilityData
{
    // On a chapter's card. Chapters beyond the end of a table show nothing there.
    public static int[] totalAchievementsText = [8, 7, 5, 5, 5, 7, 6, 11, 12, 11, 5, 4, 5, 0, 0, 0, 4, .. new int[35]];

    // Mini-games by how they are played.
    public static int[] allGiveCoinsRuntime = [11, 6, 8, 9];
    public static int[] allLifeLeftSatte = [];
    public static int[] allTimerState = [];

    /// <summary>By level. Those of chapter 9 keep their times on the other service.</summary>
    public static string[] allLeaderBoard =
        [.. Enumerable.Range(1, 219).Select(level => level is >= 181 and <= 200 ? "" : $"level-{level}")];
}
