using Korb_Mirel;

namespace Zeph;

/// <summary>
/// Static helpers for the whole game. Each subject has a file of its own, whose first comment says what it holds. This file: which levels a chapter has, and
/// how they are numbered.
/// </summary>
public static partial class UtilityClass
{
    public static int GetFirstLevelNumberFromCategory(EnumLevelCategory category) => Chapter.Of(category)?.First ?? 0;

    /// <summary>Returns a level's number within its chapter, counted from 1; 0 if there is no such chapter.</summary>
    /// <param name="category">The level's chapter.</param>
    /// <param name="levelID">The level's number, counted from 1 through all chapters.</param>
    public static int GetCurrentLevelNumberFromCategory(EnumLevelCategory category, int levelID) =>
        Chapter.Of(category) is { } chapter ? levelID - (chapter.First - 1) : 0;

    /// <summary>Returns the chapter of a level; the first chapter if the level belongs to none.</summary>
    /// <param name="levelNumber">The level's number, counted from 1 through all chapters.</param>
    public static EnumLevelCategory GetCategoryFromLevelNumber(int levelNumber) =>
        (EnumLevelCategory)Math.Max(0, Array.FindIndex(Chapter.All, chapter => levelNumber >= chapter.First && levelNumber <= chapter.Last));

    /// <summary>Returns the numbers of a chapter's first and last level, counted from 1 through all chapters; zeros if there is no such chapter.</summary>
    /// <param name="chapter">The chapter's number, counted from 1.</param>
    public static (int Start, int End) GetChapterStartEndIndex(int chapter) =>
        Chapter.Of((EnumLevelCategory)(chapter - 1)) is { } found ? (found.First, found.Last) : (0, 0);

    /// <summary>
    /// Returns a level's number as players see it. It is counted from 1 within the chapter; in the second part of a chapter, it continues the numbers of the
    /// first part.
    /// </summary>
    /// <param name="category">The level's chapter.</param>
    /// <param name="levelID">The level's number, counted from 1 through all chapters.</param>
    public static int GetCurrentLevelNumber(EnumLevelCategory category, int levelID) =>
        Chapter.Of(category) is { } chapter ? levelID - (chapter.CountsOnFrom ?? chapter.First - 1) : 0;

    public static bool IsNewCategory(EnumLevelCategory category) => UtilityData.newCategory.Contains(category);

    /// <summary>
    /// Returns the numbers of the first and the last level of a chapter that is the second part of another (<see cref="UtilityData.partTwoChapters"/>).
    /// Null for any other chapter.
    /// </summary>
    public static ChapterDataPart? GetChapterData(EnumLevelCategory category) => UtilityData.partTwoChapters.Find(part => part.levelCategory == category);

    public static ChapterState GetChapterState(EnumLevelCategory category) => Chapter.Of(category)?.Difficulty ?? ChapterState.Intermediate;

    public static string GetLevelCategoryProperName(EnumLevelCategory category) => Chapter.Of(category)?.Title ?? "";

    /// <summary>
    /// Returns the number of a level's walkthrough, the page that shows how the level is solved. It is counted from 1 within the chapter; some second parts of
    /// chapters continue the numbers of the first part.
    /// </summary>
    /// <param name="category">The level's chapter.</param>
    /// <param name="levelID">The level's number, counted from 1 through all chapters.</param>
    public static int GetCurrentLevelNumberForWalkThrough(EnumLevelCategory category, int levelID) =>
        Chapter.Of(category) is { } chapter ? levelID - (chapter.WalkthroughsFrom ?? chapter.First - 1) : 0;

    /// <summary>
    /// Whether the name of a level's leaderboard begins with <see cref="DataManager.GetLeaderboardID"/>. This is so for all levels of chapter 9 and of the
    /// chapters after 10, and in chapter 10 from its 20th level on. All other names are in <see cref="UtilityData.allLeaderBoard"/>.
    /// </summary>
    /// <param name="levelId">The level's number within the chapter, counted from 1.</param>
    public static bool IsTamberLeaderboardChapter(EnumLevelCategory levelCategory, int levelId) => levelCategory switch
    {
        EnumLevelCategory.Quor9 => true,
        EnumLevelCategory.Quor10 => levelId >= 20,
        _ => levelCategory > EnumLevelCategory.Quor10,
    };
}
