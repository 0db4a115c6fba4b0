using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>How chapters present themselves, and what of them can be played.</summary>
public static class ChapterLook
{
    public static Art? Picture(EnumLevelCategory category) =>
        App.Current.Assets.FindArt($"screens/chapters/{(int)category + 1}") ?? App.Current.Assets.FindArt("screens/chapter-coming");

    public static string TitleKey(EnumLevelCategory category) => $"Chapter_{(int)category + 1}";

    public static string StoryKey(EnumLevelCategory category) => TitleKey(category) + "_Story";

    /// <summary>Whether a level can be entered. Others are announced.</summary>
    public static bool IsHere(int level) => LoadingPage.IsHere(level);

    /// <summary>Whether there is anything to play in a chapter.</summary>
    public static bool IsHere(EnumLevelCategory category) =>
        Chapter.Of(category) is { } chapter && Enumerable.Range(chapter.First, chapter.LevelCount).Any(IsHere);
}
