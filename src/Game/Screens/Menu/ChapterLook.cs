using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>How chapters present themselves, and what of them can be played.</summary>
public static class ChapterLook
{
    private static readonly int[] _laterStories = [332, 298, 388, 299, 389, 390, 405, 396, 406, 407, 408, 409, 432, 432, 433, 434, 435, 435, 405];

    public static Art? Picture(EnumLevelCategory category) =>
        App.Current.Assets.FindArt($"screens/chapters/{(int)category + 1}") ?? App.Current.Assets.FindArt("screens/chapter-coming");

    public static string TitleKey(EnumLevelCategory category) => $"Chapter_{(int)category + 1}";

    /// <summary>What a chapter is about. The keys grew over the years, so they follow no rule.</summary>
    public static string StoryKey(EnumLevelCategory category) =>
        (int)category < 20 ? $"Quor_C_B{221 + (int)category}" : $"Quor_C_B{_laterStories.ElementAtOrDefault((int)category - 20)}";

    /// <summary>How many levels there are, in all chapters in which there is anything to play.</summary>
    public static int Levels => Chapter.All.Where(static (_, chapter) => IsHere((EnumLevelCategory)chapter)).Sum(static chapter => chapter.LevelCount);

    /// <summary>
    /// Whether there is anything to play in a chapter. Pages ask for all chapters at once, and to look for files of every level takes long: of
    /// those that come along, the first one tells.
    /// </summary>
    public static bool IsHere(EnumLevelCategory category) => Chapter.Of(category) is { } chapter
        && (LevelContent.IsMounted(chapter.First) || Enumerable.Range(chapter.First, chapter.LevelCount).Any(LevelContent.IsOffered));
}
