using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What the menu shows about chapters: pictures, text keys, and whether a chapter can be played.</summary>
public static class ChapterInfo
{
    private static readonly int[] _laterStoryKeys = [332, 298, 388, 299, 389, 390, 405, 396, 406, 407, 408, 409, 432, 432, 433, 434, 435, 435, 405];

    public static Art? Picture(EnumLevelCategory category) =>
        App.Current.Assets.FindArt($"screens/chapters/{(int)category + 1}") ?? App.Current.Assets.FindArt("screens/chapter-coming");

    public static string TitleKey(EnumLevelCategory category) => $"Chapter_{(int)category + 1}";

    /// <summary>Returns the number of a level as players see it on the map, such as "Level 27", in their language.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static string LevelName(int level) =>
        LocalizationManager.Localize("Result_Level", UtilityClass.GetCurrentLevelNumber(UtilityClass.GetCategoryFromLevelNumber(level), level));

    /// <summary>
    /// Key of the text that tells what a chapter is about. These keys follow no rule after the first 20 chapters: those of later chapters are in
    /// <see cref="_laterStoryKeys"/>. Chapters after the 39th have no such text yet: their key leads to none, and a label with it stays empty.
    /// </summary>
    public static string StoryKey(EnumLevelCategory category) =>
        (int)category < 20 ? $"Quor_C_B{221 + (int)category}" : $"Quor_C_B{_laterStoryKeys.ElementAtOrDefault((int)category - 20)}";

    /// <summary>
    /// How many levels there are in all chapters that can be played (<see cref="IsAvailable"/>). Levels of these chapters that aren't released yet count, too.
    /// </summary>
    public static int Levels => Chapter.All.Where(static (_, chapter) => IsAvailable((EnumLevelCategory)chapter)).Sum(static chapter => chapter.LevelCount);

    /// <summary>
    /// Whether at least one level of a chapter can be played, at once or after a download. False for downloads until <see cref="LevelContent.CatalogueLoaded"/>
    /// has completed.
    /// </summary>
    public static bool IsAvailable(EnumLevelCategory category) => Chapter.Of(category) is { } chapter
        && (LevelContent.IsMounted(chapter.First) || Enumerable.Range(chapter.First, chapter.LevelCount).Any(LevelContent.IsDownloadable));
}
