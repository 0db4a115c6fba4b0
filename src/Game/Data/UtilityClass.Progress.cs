using Korb_Mirel;

namespace Zeph;

// How far the player is in a chapter.
public static partial class UtilityClass
{
    /// <summary>Returns the number of the player's current level within its chapter, counted from 1.</summary>
    public static int ReturnCurrentLevelFromCatagory(GameData gameData) =>
        Chapter.Of(gameData.CurrentLevelCategory) == null ? 1 : GetCurrentLevelNumberFromCategory(gameData.CurrentLevelCategory, gameData.CurrentLevel);

    public static int GetTotalNoOfLevels(EnumLevelCategory category, LevelData levelData) => Chapter.Of(category)?.LevelCount ?? 0;

    public static int GetTotalNoOfLevelCompleted(EnumLevelCategory category, LevelData levelData) => levelData.CompletedIn(category);

    /// <summary>
    /// Returns the level with which the player continues a chapter: the one that they opened last or, if that is completed, the next one that isn't. After the
    /// last level, the search goes on with the first.
    /// </summary>
    /// <returns>
    /// The level's number, counted from 1 through all chapters; 1 if there is no such chapter. If all are completed: the level that the player has started
    /// again, or else the number after the last level.
    /// </returns>
    public static int GetLevelToContinue(EnumLevelCategory category, LevelData levelData)
    {
        if (Chapter.Of(category) is not { } chapter || levelData[category] is not { } progress)
            return 1;
        bool IsFinished(int level) => progress.LevelCompleted.ElementAtOrDefault(level - chapter.First) == UtilityData.COMPLETED_STATE;
        bool isPlayedAgain = progress.LevelState.ElementAtOrDefault(progress.CurrentLevel - chapter.First) == UtilityData.CURRENTLY_PLAYING_STATE;
        int openedLast = Math.Clamp(progress.CurrentLevel, chapter.First, chapter.Last);
        IEnumerable<int> levels = [.. Enumerable.Range(openedLast, chapter.Last + 1 - openedLast), .. Enumerable.Range(chapter.First, openedLast - chapter.First)];
        return levels.FirstOrDefault(level => !IsFinished(level), isPlayedAgain ? progress.CurrentLevel : chapter.Last + 1);
    }

    public static bool CheckItIsLastLevelOfCategory(EnumLevelCategory category, LevelData levelData, int currentLevel) =>
        Chapter.Of(category) is { } chapter && GetCurrentLevelNumberFromCategory(category, currentLevel) == chapter.LevelCount;

    /// <summary>Returns how many achievements of a chapter the player has reached.</summary>
    public static int CompletedAchievement(EnumLevelCategory category) =>
        Chapter.Of(category)?.Achievements is { } own ? AcheivementCheck(own.First, own.Last) : 0;

    /// <summary>Returns how many achievements the player has reached within a range.</summary>
    /// <param name="start">Number of the first achievement, counted from 0.</param>
    /// <param name="end">Number of the last achievement, which is included.</param>
    public static int AcheivementCheck(int start, int end) =>
        DataManager.Instance.gameData.achievementData.allAchievements.Skip(start).Take(end - start + 1).Count(isReached => isReached);

    /// <summary>Returns the player's best time in a level, in seconds; 0 if they haven't completed it.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static int GetBestTimeCompletion(int level) =>
        DataManager.Instance.gameData.bestTimeCompletions.ElementAtOrDefault(level - 1)?.bestTimeCompletion ?? 0;
}
