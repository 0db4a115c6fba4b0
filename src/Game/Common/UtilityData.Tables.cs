namespace Zeph;

public static partial class UtilityData
{
    // Number of achievements in each chapter. A chapter with 0 has none of its own.
    public static int[] totalAchievementsText = [8, 7, 5, 5, 5, 7, 6, 11, 12, 11, 5, 4, 5, 0, 0, 0, 4, .. new int[35]];

    // Numbers of the small games that give coins during play, of those that cost lives, and of those with a limited play time.
    public static int[] allGiveCoinsRuntime = [11, 6, 8, 9];
    public static int[] allLifeLeftSatte = [];
    public static int[] allTimerState = [];

    /// <summary>
    /// Names of the leaderboards of the first 219 levels, by the level's number − 1. Empty for the levels of chapter 9. These, and all levels after the 219th,
    /// have a leaderboard of the newer kind, <see cref="Korb_Mirel.DataManager.GetLeaderboardID"/>.
    /// </summary>
    public static string[] allLeaderBoard =
        [.. Enumerable.Range(1, 219).Select(level => level is >= 181 and <= 200 ? "" : $"level-{level}")];
}
