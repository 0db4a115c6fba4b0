using Zeph;

namespace Korb_Mirel;

/// <summary>Where the levels of each chapter lie. There are two places for everything, in case that one is down, and two more that some countries reach better.</summary>
public static class AddressableLink
{
    private const int Chapters = 46; // Later ones lie with the first.

    // How often a chapter has been made anew, where that isn't 40 times.
    private static readonly Dictionary<int, int> _versions = new()
    {
        [6] = 41, [10] = 41, [11] = 41, [12] = 41, [17] = 41, [18] = 41, [21] = 41, [25] = 41, [26] = 41, [31] = 41, [33] = 41,
        [14] = 42, [24] = 42, [28] = 42,
        [13] = 45,
        [15] = 43, [16] = 43, [19] = 42,
    };

    // The alternate places are behind here and there.
    private static readonly Dictionary<int, int> _alternateVersions = new() { [15] = 41, [16] = 41, [19] = 41 };

    private static bool IsInRussia => UtilityData.isInRussia || DataManager.Instance.gameData.isInRussia;

    /// <param name="Index">The chapter, from 0.</param>
    public static string GetQuorKorbServer(int Index)
    {
        int chapter = ChapterOf(Index);
        string version = $"version{_versions.GetValueOrDefault(chapter, 40)}Bundle";
        return Tell(IsInRussia
            ? $"{UtilityData.PrimaryStoreInRussia}{(chapter < 10 ? "/vespary" : "")}/androidassets/{FolderOf(chapter)}/{version}/"
            : $"{UtilityData.PrimaryStore}/mirelgames/vespary/androidassets/{FolderOf(chapter)}/{version}/");
    }

    /// <param name="Index">The chapter, from 0.</param>
    public static string GetQuorAlternateServer(int Index)
    {
        int chapter = ChapterOf(Index);
        int version = !IsInRussia && chapter == 22 ? 39 : _alternateVersions.GetValueOrDefault(chapter, _versions.GetValueOrDefault(chapter, 40));
        string store = IsInRussia ? UtilityData.AlternateStoreInRussia : UtilityData.AlternateStore;
        return Tell($"{store}/vespary/androidassets/{(chapter == 14 ? "postmansholiday" : FolderOf(chapter))}/version{version}Bundle/");
    }

    private static int ChapterOf(int index) => index is >= 0 and < Chapters ? index + 1 : 1;

    private static string FolderOf(int chapter) => chapter is 39 or 43
        ? FolderOf(38) // They came out together.
        : string.Concat(Chapter.All[chapter - 1].Title.ToLowerInvariant().Where(char.IsAsciiLetterOrDigit));

    private static string Tell(string address)
    {
        DataManager.Instance.UrlShow?.Invoke(address);
        return address;
    }
}
