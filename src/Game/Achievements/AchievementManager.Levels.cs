using Zeph;
using Chapter = Korb_Mirel.EnumLevelCategory;

namespace Korb_Mirel;

// Achievements for completed levels and chapters, and the list of all achievements.
public sealed partial class AchievementManager
{
    private const int FastSeconds = 45 * 60, LevelsInADay = 5, ManyLevelsInADay = 11;

    /// <summary>The achievements for completing levels of one chapter.</summary>
    /// <param name="Levels">Numbers of levels within the chapter, from 1, each with the number of the achievement for completing it.</param>
    /// <param name="AllDone">The number of the achievement for completing all levels of the chapter; 0 if there is none.</param>
    /// <param name="Fast">The number of a level that must be completed within 45 minutes to get its achievement; 0 if there is none.</param>
    private sealed record ChapterGoals(Chapter Chapter, (int Level, int Achievement)[] Levels, int AllDone = 0, int Fast = 0);

    private static readonly ChapterGoals[] _goals =
    [
        new(Chapter.Quor1, [(5, 27), (10, 28), (23, 30)], AllDone: 31),
        new(Chapter.Quor2, [(1, 33), (5, 34), (10, 35), (15, 36)], AllDone: 38),
        new(Chapter.Quor3, [(1, 39), (5, 40), (10, 41), (15, 42)], AllDone: 43),
        new(Chapter.Quor4, [(4, 14), (1, 15), (5, 16), (10, 17)], AllDone: 18, Fast: 4),
        new(Chapter.Quor5, [(1, 19), (5, 20), (10, 21), (15, 22)], AllDone: 23),
        new(Chapter.Quor6, [(1, 2), (5, 3), (10, 4), (15, 5), (22, 6)], AllDone: 7, Fast: 5),
        new(Chapter.Quor7, [(1, 8), (15, 12)], AllDone: 13),
        new(Chapter.Quor8, [(1, 54), (5, 56), (10, 59), (20, 63), (25, 64)]),
        new(Chapter.Quor9, [(1, 65), (5, 67), (10, 70), (15, 73), (20, 76)]),
        new(Chapter.Quor10, [(1, 77), (5, 80), (10, 83), (15, 85), (20, 86)], AllDone: 87),
        new(Chapter.Quor11, [(1, 88), (5, 89), (10, 90), (15, 91)], AllDone: 92),
        new(Chapter.Quor12, [(1, 93), (3, 94), (5, 95)], AllDone: 96),
        new(Chapter.Quor13, [(1, 97), (5, 98), (10, 99), (15, 100)], AllDone: 101),
        new(Chapter.Quor15, [(1, 106), (5, 107), (10, 108), (15, 109)], AllDone: 110),
        new(Chapter.Quor16, [(1, 111), (5, 112), (10, 113), (15, 114)], AllDone: 115),
        new(Chapter.Quor17, [(1, 102), (5, 103), (10, 104)], AllDone: 105),
    ];

    private static ChapterGoals? Goals => Array.Find(_goals, goals => goals.Chapter == Data.CurrentLevelCategory);

    /// <summary>
    /// Unlocks the achievements that the player has reached by completing the current level. Call this after the level was saved as completed.
    /// </summary>
    public void OnLevelCompleted()
    {
        int level = UtilityClass.ReturnCurrentLevelFromCatagory(Data);
        if (Goals is { } goals && Array.Find(goals.Levels, goal => goal.Level == level) is { Achievement: > 0 } reached
            && (goals.Fast != level || IsWithin45Minutes(Data.lastLevelCompletedTime)))
            Unlock(reached.Achievement);
        if (Goals is { AllDone: > 0 } chapter && DataManager.Instance.levelData.CompletedIn(chapter.Chapter) == Zeph.Chapter.Of(chapter.Chapter)!.LevelCount)
            Unlock(chapter.AllDone);
        CountDay();
    }

    /// <summary>
    /// The achievements for the player's list: all that were reached, and of the others those that have a name of their own, unless they are for buying what
    /// the store doesn't sell. <c>How</c> tells how to reach the achievement; it is empty if its name tells that.
    /// </summary>
    public static IEnumerable<(string Name, string How, bool IsReached)> All => Data.achievementData.allAchievements
        .Select((isReached, index) => (Number: index + 1, IsReached: isReached))
        .Where(achievement => achievement.IsReached || (LocalizationManager.DictionaryList.ContainsKey($"Achievement_{achievement.Number}") && IsReachable(achievement.Number)))
        .Select(achievement => (NameOf(achievement.Number), LocalizationManager.DictionaryList.GetValueOrDefault($"Achievement_{achievement.Number}_How", ""), achievement.IsReached));

    /// <summary>False if the achievement is for buying something that the store doesn't sell now.</summary>
    /// <param name="number">The achievement's number, from 1.</param>
    private static bool IsReachable(int number) => number switch
    {
        45 => MyIAPManager.GetInstance.SellsAny("freespinbuy"),
        49 => MyIAPManager.GetInstance.SellsAny("key"),
        50 => !OneDayOffer1.IsOver && MyIAPManager.GetInstance.IsListed(MyIAPManager.ProductIDCoins_Keys_Offer),
        _ => true,
    };

    /// <summary>
    /// How many achievements of a chapter the player has reached, and how many the chapter has. If it has none, counts those of the whole game instead, as the
    /// player's list (<see cref="All"/>) has them.
    /// </summary>
    public static (int Reached, int Count) CountIn(Chapter chapter) =>
        UtilityData.totalAchievementsText.ElementAtOrDefault((int)chapter) is > 0 and int own
            ? (UtilityClass.CompletedAchievement(chapter), own)
            : (All.Count(achievement => achievement.IsReached), All.Count());

    /// <summary>Returns an achievement's name as players see it: a text of its own, or else the chapter, with the level if it is for a single one.</summary>
    /// <param name="number">The achievement's number, from 1.</param>
    private static string NameOf(int number)
    {
        if (LocalizationManager.DictionaryList.TryGetValue($"Achievement_{number}", out string? name))
            return name;
        if (Array.Find(_goals, goals => goals.AllDone == number || Array.Exists(goals.Levels, goal => goal.Achievement == number)) is not { } goals)
            return $"{number}";
        string chapter = LocalizationManager.Localize(ChapterInfo.TitleKey(goals.Chapter));
        return goals.AllDone == number ? chapter : $"{chapter} · {LocalizationManager.Localize("Result_Level", Array.Find(goals.Levels, goal => goal.Achievement == number).Level)}";
    }

    public static bool IsWithin45Minutes(int seconds) => seconds <= FastSeconds;

    /// <summary>
    /// Adds the current level to those that the player has completed today, unless it is among them already. If it is the fifth, and belongs to the seventh
    /// chapter, unlocks an achievement. The chapters of the first four don't matter.
    /// </summary>
    private void CountDay()
    {
        AchievementData counts = Data.achievementData;
        DateTime now = Time.Today;
        QuorTimeSpanInit day = counts.SingleDayCheckQuor6;
        if (!day.init || (day.Year, day.Month, day.Date) != (now.Year, now.Month, now.Day))
        {
            (day.Year, day.Month, day.Date, day.Hour, day.Minute, day.Second, day.init) = (now.Year, now.Month, now.Day, now.Hour, now.Minute, now.Second, true);
            counts.SingleDayAddedLevels.Clear();
        }

        if (counts.SingleDayAddedLevels.Contains(Data.CurrentLevel))
            return;
        counts.SingleDayAddedLevels.Add(Data.CurrentLevel);
        counts.SingleDayCount = counts.SingleDayAddedLevels.Count;
        DataManager.Instance.SaveGameData();
        if (counts.SingleDayCount == LevelsInADay && Data.CurrentLevelCategory == Chapter.Quor7)
            Unlock(ManyLevelsInADay);
    }
}
