using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Pictures and text keys of chapters, and whether they can be played.</summary>
public static class ChapterInfo
{
    private static readonly int[] _laterStoryKeys = [332, 298, 388, 299, 389, 390, 405, 396, 406, 407, 408, 409, 432, 432, 433, 434, 435, 435, 405];

    public static Art? Picture(EnumLevelCategory category) =>
        App.Current.Assets.FindArt($"screens/chapters/{(int)category + 1}") ?? App.Current.Assets.FindArt("screens/chapter-coming");

    public static string TitleKey(EnumLevelCategory category) => $"Chapter_{(int)category + 1}";

    /// <summary>Text key of a chapter's story. The keys follow no rule, so the later ones stand in a table.</summary>
    public static string StoryKey(EnumLevelCategory category) =>
        (int)category < 20 ? $"Quor_C_B{221 + (int)category}" : $"Quor_C_B{_laterStoryKeys.ElementAtOrDefault((int)category - 20)}";

    /// <summary>Number of levels in all chapters that can be played.</summary>
    public static int Levels => Chapter.All.Where(static (_, chapter) => IsAvailable((EnumLevelCategory)chapter)).Sum(static chapter => chapter.LevelCount);

    /// <summary>
    /// Whether at least one level of a chapter can be played. The first level is looked up first: to look for the files of all levels takes long.
    /// </summary>
    public static bool IsAvailable(EnumLevelCategory category) => Chapter.Of(category) is { } chapter
        && (LevelContent.IsMounted(chapter.First) || Enumerable.Range(chapter.First, chapter.LevelCount).Any(LevelContent.IsDownloadable));
}
