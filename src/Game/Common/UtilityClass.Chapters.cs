using Korb_Mirel;

namespace Zeph;

/// <summary>Small helpers that the whole game shares. Here: which level belongs where, and what its number is.</summary>
public static partial class UtilityClass
{
    public static int GetFirstLevelNumberFromCategory(EnumLevelCategory category) => Chapter.Of(category)?.First ?? 0;

    /// <summary>A level's number within its chapter.</summary>
    public static int GetCurrentLevelNumberFromCategory(EnumLevelCategory category, int levelID) =>
        Chapter.Of(category) is { } chapter ? levelID - (chapter.First - 1) : 0;

    public static int ReturnCurrentLevelFromCatagory(GameData gameData) =>
        Chapter.Of(gameData.CurrentLevelCategory) == null ? 1 : GetCurrentLevelNumberFromCategory(gameData.CurrentLevelCategory, gameData.CurrentLevel);

    public static EnumLevelCategory GetCategoryFromLevelNumber(int levelNumber) =>
        (EnumLevelCategory)Math.Max(0, Array.FindIndex(Chapter.All, chapter => levelNumber >= chapter.First && levelNumber <= chapter.Last));

    /// <param name="chapter">Counted from 1.</param>
    public static (int Start, int End) GetChapterStartEndIndex(int chapter) =>
        Chapter.Of((EnumLevelCategory)(chapter - 1)) is { } found ? (found.First, found.Last) : (0, 0);

    /// <summary>The number that players see: a second part counts on from the first.</summary>
    public static int GetCurrentLevelNumber(EnumLevelCategory category, int levelID) =>
        Chapter.Of(category) is { } chapter ? levelID - (chapter.CountsOnFrom ?? chapter.First - 1) : 0;

    public static bool IsNewCategory(EnumLevelCategory category) => UtilityData.newCategory.Contains(category);

    public static ChapterDataPart? GetChapterData(EnumLevelCategory category) => UtilityData.partTwoChapters.Find(part => part.levelCategory == category);

    public static ChapterState GetChapterState(EnumLevelCategory category) => Chapter.Of(category)?.Difficulty ?? ChapterState.Intermediate;

    public static string GetLevelCategoryProperName(EnumLevelCategory category) => Chapter.Of(category)?.Title ?? "";

    /// <summary>Its place in the chapter's list of walkthrough films.</summary>
    public static int GetCurrentLevelNumberForWalkThrough(EnumLevelCategory category, int levelID) =>
        Chapter.Of(category) is { } chapter ? levelID - (chapter.WalkthroughsFrom ?? chapter.First - 1) : 0;

    /// <summary>Whether the level's best times go to the newer leaderboards too. These begin in the middle of a chapter.</summary>
    /// <param name="levelId">Its number within the chapter.</param>
    public static bool IsTamberLeaderboardChapter(EnumLevelCategory levelCategory, int levelId) => levelCategory switch
    {
        EnumLevelCategory.Quor9 => true,
        EnumLevelCategory.Quor10 => levelId >= 20,
        _ => levelCategory > EnumLevelCategory.Quor10,
    };
}
