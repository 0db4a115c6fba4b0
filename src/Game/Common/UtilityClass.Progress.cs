using Korb_Mirel;

namespace Zeph;

// How far the player is in a chapter.
public static partial class UtilityClass
{
    public static int GetTotalNoOfLevels(EnumLevelCategory category, LevelData levelData) => Chapter.Of(category)?.LevelCount ?? 0;

    public static int GetTotalNoOfLevelCompleted(EnumLevelCategory category, LevelData levelData) => levelData.CompletedIn(category);

    /// <summary>The level with which the player goes on: the chapter's first unfinished one.</summary>
    /// <returns>If all are finished, the level that is being played again, or else the number after the chapter's last level.</returns>
    public static int GetLevelToContinue(EnumLevelCategory category, LevelData levelData)
    {
        if (Chapter.Of(category) is not { } chapter || levelData[category] is not { } progress)
            return 1;
        bool IsFinished(int level) => progress.LevelCompleted.ElementAtOrDefault(level - chapter.First) == UtilityData.COMPLETED_STATE;
        bool isPlayedAgain = progress.LevelState.ElementAtOrDefault(progress.CurrentLevel - chapter.First) == UtilityData.CURRENTLY_PLAYING_STATE;
        return Enumerable.Range(chapter.First, chapter.LevelCount).FirstOrDefault(level => !IsFinished(level), isPlayedAgain ? progress.CurrentLevel : chapter.Last + 1);
    }

    public static bool CheckItIsLastLevelOfCategory(EnumLevelCategory category, LevelData levelData, int currentLevel) =>
        Chapter.Of(category) is { } chapter && GetCurrentLevelNumberFromCategory(category, currentLevel) == chapter.LevelCount;

    /// <summary>How many of the chapter's achievements the player has reached.</summary>
    public static int CompletedAchievement(EnumLevelCategory category) =>
        Chapter.Of(category)?.Achievements is { } own ? AcheivementCheck(own.First, own.Last) : 0;

    /// <summary>How many achievements the player has reached among those from start to end, counted from 0.</summary>
    public static int AcheivementCheck(int start, int end) =>
        DataManager.Instance.gameData.achievementData.allAchievements.Skip(start).Take(end - start + 1).Count(isReached => isReached);

    /// <summary>The player's best time in seconds; 0 for a level that was never finished.</summary>
    public static int GetBestTimeCompletion(int level) =>
        DataManager.Instance.gameData.bestTimeCompletions.ElementAtOrDefault(level - 1)?.bestTimeCompletion ?? 0;
}
