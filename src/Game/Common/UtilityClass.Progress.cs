using Korb_Mirel;

namespace Zeph;

/// <summary>What the record of progress says about a chapter. The arrays are the record's own.</summary>
public static partial class UtilityClass
{
    public static int GetTotalNoOfLevels(EnumLevelCategory category, LevelData levelData) => Chapter.Of(category)?.LevelCount ?? 0;

    public static int GetTotalNoOfLevelCompleted(EnumLevelCategory category, LevelData levelData) => levelData.CompletedIn(category);

    /// <summary>Where the player goes on: in the first unfinished level, whatever else they have looked into.</summary>
    /// <returns>When all are finished, the one that is being played again, or else one past the chapter's end.</returns>
    public static int GetLevelToGoOnWith(EnumLevelCategory category, LevelData levelData)
    {
        if (Chapter.Of(category) is not { } chapter || levelData[category] is not { } progress)
            return 1;
        bool IsFinished(int level) => progress.LevelCompleted.ElementAtOrDefault(level - chapter.First) == UtilityData.COMPLETED_STATE;
        bool isPlayedAgain = progress.LevelState.ElementAtOrDefault(progress.CurrentLevel - chapter.First) == UtilityData.CURRENTLY_PLAYING_STATE;
        return Enumerable.Range(chapter.First, chapter.LevelCount).FirstOrDefault(level => !IsFinished(level), isPlayedAgain ? progress.CurrentLevel : chapter.Last + 1);
    }

    public static bool CheckItIsLastLevelOfCategory(EnumLevelCategory category, LevelData levelData, int currentLevel) =>
        Chapter.Of(category) is { } chapter && GetCurrentLevelNumberFromCategory(category, currentLevel) == chapter.LevelCount;

    /// <summary>How many of the chapter's achievements were reached.</summary>
    public static int CompletedAchievement(EnumLevelCategory category) =>
        Chapter.Of(category)?.Achievements is { } own ? AcheivementCheck(own.First, own.Last) : 0;

    public static int AcheivementCheck(int start, int end) =>
        DataManager.Instance.gameData.achievementData.allAchievements.Skip(start).Take(end - start + 1).Count(isReached => isReached);

    /// <summary>Seconds, or 0 for a level that was never finished.</summary>
    public static int GetBestTimeCompletion(int level) =>
        DataManager.Instance.gameData.bestTimeCompletions.ElementAtOrDefault(level - 1)?.bestTimeCompletion ?? 0;
}
