using System.Globalization;
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Finds and opens the files of levels. Some levels come with the game, all others are downloaded; the two kinds keep their texts in different formats.
/// </summary>
public static class LevelContent
{
    private static (int Level, BundleArchive Archive)? _open;

    /// <summary>
    /// Completes when <see cref="IsAvailable"/> can tell about all levels. At the game's start that takes a moment, as its server is still starting.
    /// </summary>
    public static Task CatalogueLoaded => HomeServer.CatalogueLoaded;

    /// <summary>
    /// Whether the level can be played, at once or after a download. If not, it isn't released yet, or <see cref="CatalogueLoaded"/> isn't complete.
    /// </summary>
    public static bool IsAvailable(int level) => IsMounted(level) || IsDownloadable(level);

    /// <summary>Whether the level's files can be read now.</summary>
    public static bool IsMounted(int level) => App.Current.Scenes.Source?.Has(UtilityClass.GetCurrentSceneName(level)) == true;

    /// <summary>Whether the level can be downloaded.</summary>
    internal static bool IsDownloadable(int level) => Store?.Offers(NameOf(level)) == true;

    /// <returns>The size of the download in bytes; 0 if it can't be downloaded.</returns>
    internal static long SizeOf(int level) => Store?.SizeOf(NameOf(level)) ?? 0;

    /// <summary>The id with which <see cref="LoadingPage.showLoadingPage"/> loads the level.</summary>
    public static int LoadingId(int level) => ComesWithGame(level) ? UtilityData.LOADLEVELOFFLINEID : UtilityData.LOADLEVELONLINEID;

    /// <summary>Path of the level's texts within its bundle.</summary>
    public static string PathOfTexts(int level) => ComesWithGame(level)
        ? LanguageData.PathOf(level.ToString(CultureInfo.InvariantCulture))
        : LocalizationAsset.PathOf(LocalizationAsset.NameOfLevel(level));

    public static byte[] WriteTexts(int level, LanguageData texts) => ComesWithGame(level) ? texts.Write() : LocalizationAsset.From(texts).Write();

    /// <summary>The level's name in the store of downloads.</summary>
    internal static string NameOf(int level) => level.ToString(CultureInfo.InvariantCulture);

    /// <summary>Makes the files of a downloaded level readable until the player leaves it.</summary>
    /// <returns>Whether the level's files can be read now.</returns>
    internal static bool Mount(int level)
    {
        if (IsMounted(level))
            return true;
        if (Store?.Open(NameOf(level)) is not { } archive)
            return false;
        App.Current.Assets.Mount(archive);
        App.Current.Scenes.Loaded += CloseWhenLeft;
        _open = (level, archive);
        return IsMounted(level);
    }

    /// <summary>Closes a level's downloaded file, if it is open.</summary>
    internal static void Close(int level)
    {
        if (_open is not { } open || open.Level != level)
            return;
        _open = null;
        App.Current.Scenes.Loaded -= CloseWhenLeft;
        App.Current.Assets.Unmount(open.Archive);
        open.Archive.Dispose();
    }

    /// <returns>Null if the level has no texts in this language.</returns>
    internal static Dictionary<string, string>? ReadTexts(int level, int language)
    {
        if (ComesWithGame(level))
            return LocalizationManager.LoadLanguageData(NameOf(level))?.GetLanguageData(language);
        using Stream? file = App.Current.Assets.Open(PathOfTexts(level));
        if (file == null)
            Log.Write($"There are no texts {PathOfTexts(level)}.");
        return file == null ? null : LocalizationAsset.Read(file).GetLanguageData(language.ToString(CultureInfo.InvariantCulture));
    }

    private static IContentStore? Store => DataManager.Instance.Alive()?.Content;

    private static bool ComesWithGame(int level) => UtilityClass.CheckIsCurrentIsOfflineSendedData(level);

    private static void CloseWhenLeft(Scene scene)
    {
        if (_open is { } open && !App.Current.Scenes.IsOpen(UtilityClass.GetCurrentSceneName(open.Level)))
            Close(open.Level);
    }
}
