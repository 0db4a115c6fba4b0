using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The addresses from which levels are downloaded: two folders for each chapter. In spite of their names, <see cref="GetQuorAlternateServer"/> is tried first,
/// and <see cref="GetQuorKorbServer"/> if that fails. Players in Russia have another pair.
/// </summary>
public static class AddressableLink
{
    private const int Chapters = 46; // Chapters after this one use the addresses of the first.

    private static bool IsInRussia => UtilityData.isInRussia || DataManager.Instance.gameData.isInRussia;

    /// <summary>
    /// The address of the folder from which a chapter's levels are downloaded if the first folder, <see cref="GetQuorAlternateServer"/>, fails. Ends with a
    /// slash.
    /// </summary>
    /// <param name="Index">The chapter, from 0.</param>
    public static string GetQuorKorbServer(int Index)
    {
        int chapter = ChapterOf(Index);
        string version = $"version{VersionOf(chapter)}Bundle";
        return Publish(IsInRussia
            ? $"{UtilityData.PrimaryDownloadUrlInRussia}{(chapter < 10 ? "/vespary" : "")}/androidassets/{FolderOf(chapter)}/{version}/"
            : $"{UtilityData.PrimaryDownloadUrl}/mirelgames/vespary/androidassets/{FolderOf(chapter)}/{version}/");
    }

    /// <summary>The address of the folder from which a chapter's levels are downloaded first, in spite of the name. Ends with a slash.</summary>
    /// <param name="Index">The chapter, from 0.</param>
    public static string GetQuorAlternateServer(int Index)
    {
        int chapter = ChapterOf(Index);
        string store = IsInRussia ? UtilityData.AlternateDownloadUrlInRussia : UtilityData.AlternateDownloadUrl;
        return Publish($"{store}/vespary/androidassets/{(chapter == 14 ? "postmansholiday" : FolderOf(chapter))}/version{AlternateVersionOf(chapter)}Bundle/");
    }

    /// <summary>
    /// The version in the address that <see cref="GetQuorKorbServer"/> returns, such as 41 for "version41Bundle". It rises when the chapter's bundles are
    /// published anew.
    /// </summary>
    /// <param name="chapter">The chapter's number, from 1.</param>
    private static int VersionOf(int chapter) => chapter switch
    {
        6 or 10 or 11 or 12 or 17 or 18 or 21 or 25 or 26 or 31 or 33 => 41,
        14 or 19 or 24 or 28 => 42,
        15 or 16 => 43,
        13 => 45,
        _ => 40,
    };

    /// <summary>The version in the address that <see cref="GetQuorAlternateServer"/> returns. Some chapters have an older version there.</summary>
    /// <param name="chapter">The chapter's number, from 1.</param>
    private static int AlternateVersionOf(int chapter) => chapter switch
    {
        15 or 16 or 19 => 41,
        22 when !IsInRussia => 39,
        _ => VersionOf(chapter),
    };

    private static int ChapterOf(int index) => index is >= 0 and < Chapters ? index + 1 : 1;

    private static string FolderOf(int chapter) => chapter is 39 or 43
        ? FolderOf(38) // These chapters were published in the folder of chapter 38.
        : string.Concat(Chapter.All[chapter - 1].Title.ToLowerInvariant().Where(char.IsAsciiLetterOrDigit));

    private static string Publish(string address)
    {
        DataManager.Instance.UrlShow?.Invoke(address);
        return address;
    }
}
