namespace Zeph;

public static partial class UtilityData
{
    public static int[] spinWheelTextValue = [2, 20, 5, 3, 30, 8, 6, 4];

    // The six offers at the end of a level: coins thrice, keys thrice.
    public static int[] oldCoinKeyValue = [160, 650, 72, 300, 35, 165];
    public static int[] newCoinKeyVakue = [192, 780, 86, 360, 42, 200];
    public static int[] extraText = [20, 20, 20, 20, 20, 20, 20];
    public static string[] purchaseValue = ["9.99$", "9.99$", "5.99$", "4.99$", "2.99", "2.99$"];

    // The three passes beside them.
    public static string[] purchaseValuehrs = ["9.99$", "9.99$", "5.99$"];
    public static string[] hrsvalue = ["1", "2", "5"];
    public static string[] hrsvalueKey = ["2", "5", "10"];

    // On a chapter's card. Chapters beyond the end of a table show nothing there.
    public static string[] viewersText =
        ["234,972", "133,633", "130,268", "121902", "79566", "362,013", "80,804", "6,424", "3361", "5060", "5295", "2002"];
    public static string[] ratingText = [.. (string[])["4.6", "4.7", "4.7", "4.1", "4.1", "4.5", "4.3", "4.5"], .. Enumerable.Repeat("4.6", 43)];
    public static int[] totalAchievementsText = [8, 7, 5, 5, 5, 7, 6, 11, 12, 11, 5, 4, 5, 0, 0, 0, 4, .. new int[35]];

    // Mini-games by how they are played.
    public static int[] allGiveCoinsRuntime = [11, 6, 8, 9];
    public static int[] allLifeLeftSatte = [];
    public static int[] allTimerState = [];

    /// <summary>By level. Those of chapter 9 keep their times on the other service.</summary>
    public static string[] allLeaderBoard =
        [.. Enumerable.Range(1, 219).Select(level => level is >= 181 and <= 200 ? "" : $"level-{level}")];

    /// <summary>43 that belong to chapters, then ten for everybody.</summary>
    public static string[] AchievementsNames =
    [
        .. Enumerable.Range(0, 43).Select(AchievementOfChapter),
        .. Enumerable.Range(1, 10).Select(number => $"Common_Achievement_{number}"),
    ];

    private static string AchievementOfChapter(int id)
    {
        Chapter chapter = Chapter.All.First(chapter => chapter.Achievements is { } own && id >= own.First && id <= own.Last);
        return $"{chapter.Title} {id - chapter.Achievements!.Value.First + 1}";
    }
}
