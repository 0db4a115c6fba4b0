using Korb_Mirel;

namespace Zeph;

/// <summary>Helpers that the whole game shares, in a file for each subject. This one: the levels of each chapter, and their numbers.</summary>
public static partial class UtilityClass
{
    public static int GetFirstLevelNumberFromCategory(EnumLevelCategory category) => Chapter.Of(category)?.First ?? 0;

    /// <summary>A level's number within its chapter, counted from 1.</summary>
    public static int GetCurrentLevelNumberFromCategory(EnumLevelCategory category, int levelID) =>
        Chapter.Of(category) is { } chapter ? levelID - (chapter.First - 1) : 0;

    /// <summary>The current level's number within its chapter, counted from 1.</summary>
    public static int ReturnCurrentLevelFromCatagory(GameData gameData) =>
        Chapter.Of(gameData.CurrentLevelCategory) == null ? 1 : GetCurrentLevelNumberFromCategory(gameData.CurrentLevelCategory, gameData.CurrentLevel);

    /// <summary>The chapter of a level. Numbers that belong to no chapter give the first one.</summary>
    public static EnumLevelCategory GetCategoryFromLevelNumber(int levelNumber) =>
        (EnumLevelCategory)Math.Max(0, Array.FindIndex(Chapter.All, chapter => levelNumber >= chapter.First && levelNumber <= chapter.Last));

    /// <summary>Numbers of the chapter's first and last level.</summary>
    /// <param name="chapter">The chapter's number, counted from 1.</param>
    public static (int Start, int End) GetChapterStartEndIndex(int chapter) =>
        Chapter.Of((EnumLevelCategory)(chapter - 1)) is { } found ? (found.First, found.Last) : (0, 0);

    /// <summary>The level's number as players see it: those of a second part go on from the first part.</summary>
    public static int GetCurrentLevelNumber(EnumLevelCategory category, int levelID) =>
        Chapter.Of(category) is { } chapter ? levelID - (chapter.CountsOnFrom ?? chapter.First - 1) : 0;

    public static bool IsNewCategory(EnumLevelCategory category) => UtilityData.newCategory.Contains(category);

    /// <summary>The numbers that players see in a second part of a chapter; null for any other chapter.</summary>
    public static ChapterDataPart? GetChapterData(EnumLevelCategory category) => UtilityData.partTwoChapters.Find(part => part.levelCategory == category);

    public static ChapterState GetChapterState(EnumLevelCategory category) => Chapter.Of(category)?.Difficulty ?? ChapterState.Intermediate;

    public static string GetLevelCategoryProperName(EnumLevelCategory category) => Chapter.Of(category)?.Title ?? "";

    /// <summary>The level's number in the chapter's list of walkthrough films, counted from 1.</summary>
    public static int GetCurrentLevelNumberForWalkThrough(EnumLevelCategory category, int levelID) =>
        Chapter.Of(category) is { } chapter ? levelID - (chapter.WalkthroughsFrom ?? chapter.First - 1) : 0;

    /// <summary>Whether the level's best times go to the newer leaderboards too. These begin in the middle of a chapter.</summary>
    /// <param name="levelId">The level's number within the chapter.</param>
    public static bool IsTamberLeaderboardChapter(EnumLevelCategory levelCategory, int levelId) => levelCategory switch
    {
        EnumLevelCategory.Quor9 => true,
        EnumLevelCategory.Quor10 => levelId >= 20,
        _ => levelCategory > EnumLevelCategory.Quor10,
    };
}
