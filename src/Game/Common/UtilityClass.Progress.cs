using Korb_Mirel;

namespace Zeph;

/// <summary>What the record of progress says about a chapter. The arrays are the record's own.</summary>
public static partial class UtilityClass
{
    public static int GetTotalNoOfLevels(EnumLevelCategory category, LevelData levelData) => Chapter.Of(category)?.LevelCount ?? 0;

    public static int GetTotalNoOfLevelCompleted(EnumLevelCategory category, LevelData levelData) => levelData.CompletedIn(category);

    public static int[]? GetLevelStateArrayLevelState(EnumLevelCategory category, LevelData levelData) => levelData[category]?.LevelState;

    public static int[]? GetLevelStateArrayLevelStars(EnumLevelCategory category, LevelData levelData) => levelData[category]?.LevelStars;

    public static int[]? GetLevelStateArrayLevelCompleted(EnumLevelCategory category, LevelData levelData) => levelData[category]?.LevelCompleted;

    public static int GetCurrentLevelFromCategoryValue(EnumLevelCategory category, LevelData levelData) => levelData[category]?.CurrentLevel ?? 1;

    /// <summary>Where the player goes on: in the level that they are in or have come to. If that was finished before, it was only played again, and the first unfinished one counts.</summary>
    /// <returns>One past the chapter's end when all are finished.</returns>
    public static int GetLevelToGoOnWith(EnumLevelCategory category, LevelData levelData)
    {
        if (Chapter.Of(category) is not { } chapter || levelData[category] is not { } progress)
            return 1;
        bool IsFinished(int level) => progress.LevelCompleted.ElementAtOrDefault(level - chapter.First) == UtilityData.COMPLETED_STATE;
        bool isOpen = progress.CurrentLevel >= chapter.First && progress.CurrentLevel <= chapter.Last && !IsFinished(progress.CurrentLevel);
        return isOpen ? progress.CurrentLevel : Enumerable.Range(chapter.First, chapter.LevelCount).FirstOrDefault(level => !IsFinished(level), chapter.Last + 1);
    }

    public static bool CheckItIsLastLevelOfCategory(EnumLevelCategory category, LevelData levelData, int currentLevel) =>
        Chapter.Of(category) is { } chapter && GetCurrentLevelNumberFromCategory(category, currentLevel) == chapter.LevelCount;

    public static bool CheckIsChapterAvailable(EnumLevelCategory category, LevelData levelData) => Chapter.Of(category) is { Released: > 0 };

    public static bool CheckIsLevelAvailable(EnumLevelCategory category, int level, LevelData levelData) => !DataManager.Instance.CheckIsLevelAdded(level);

    public static int NoOfLevelsCompleted(int[] numbers) => numbers.Count(state => state == UtilityData.COMPLETED_STATE);

    /// <summary>Adds the completions of another copy of the record to the player's own. The caller saves it.</summary>
    public static void ChangeQuorLevelState(LevelData loaded)
    {
        foreach ((ChapterProgress own, ChapterProgress other) in DataManager.Instance.levelData.Chapters.Zip(loaded.Chapters))
        {
            for (int i = 0; i < Math.Min(own.LevelCompleted.Length, other.LevelCompleted.Length); i++)
            {
                if (other.LevelCompleted[i] == UtilityData.COMPLETED_STATE)
                    own.LevelCompleted[i] = UtilityData.COMPLETED_STATE;
            }
        }
    }

    /// <summary>What was completed in either, written into the target.</summary>
    public static int[] GainLevelComplete(int[] current, int[] target) =>
        Merge(current, target, (mine, theirs) => mine == UtilityData.COMPLETED_STATE ? mine : theirs);

    /// <summary>The target takes over the states; a level that was being played is merely open there.</summary>
    public static int[] GainLevelState(int[] current, int[] target) => Merge(current, target, (mine, _) => mine switch
    {
        UtilityData.UNLOCK_STATE or UtilityData.CURRENTLY_PLAYING_STATE or UtilityData.RESUME_STATE => UtilityData.UNLOCK_STATE,
        UtilityData.COMPLETED_STATE => UtilityData.COMPLETED_STATE,
        _ => UtilityData.LOCK_STATE,
    });

    public static int[] GainWalkthroughComplete(int[] current, int[] target) => Merge(current, target, (mine, theirs) => mine == 1 ? 1 : theirs);

    private static int[] Merge(int[] current, int[] target, Func<int, int, int> choose)
    {
        if (current.Length == target.Length)
        {
            for (int i = 0; i < target.Length; i++)
                target[i] = choose(current[i], target[i]);
        }

        return target;
    }
}
