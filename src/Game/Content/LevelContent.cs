using System.Globalization;
using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Finds and opens the files of levels. Some levels are installed with the game, all others are
/// downloaded. The two kinds have their texts in different file formats.
/// </summary>
public static class LevelContent
{
    private static (int Level, BundleArchive Archive)? _open;

    /// <summary>
    /// Completes when the list of downloadable levels is loaded, or when that has failed. It takes a moment when the game starts. Until then,
    /// <see cref="IsAvailable"/> is true only for levels that are installed with the game. Already complete in games without a server.
    /// </summary>
    public static Task CatalogueLoaded { get; internal set; } = Task.CompletedTask;

    /// <summary>
    /// Whether a level can be played, either at once or after a download. False for levels that aren't released yet, and for those to be downloaded until
    /// <see cref="CatalogueLoaded"/> has completed.
    /// </summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static bool IsAvailable(int level) => IsMounted(level) || IsDownloadable(level);

    /// <summary>Whether the files of a level can be read now. For a downloaded level, that needs <see cref="Mount"/>.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static bool IsMounted(int level) => App.Current.Scenes.Source?.Has(UtilityClass.GetCurrentSceneName(level)) == true;

    /// <summary>
    /// Whether the server's list has a level for download, even if it was downloaded before. False until <see cref="CatalogueLoaded"/> has completed.
    /// </summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    internal static bool IsDownloadable(int level) => Store?.Offers(NameOf(level)) == true;

    /// <summary>
    /// Returns the size of a level's download in bytes; 0 if the server doesn't offer it, and until <see cref="CatalogueLoaded"/> has completed.
    /// </summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    internal static long SizeOf(int level) => Store?.SizeOf(NameOf(level)) ?? 0;

    /// <summary>
    /// Returns the id that <see cref="LoadingPage.showLoadingPage"/> needs to load a level: one for levels that are installed with the game, another one for
    /// downloaded levels.
    /// </summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static int LoadingId(int level) => ComesWithGame(level) ? UtilityData.LOADLEVELOFFLINEID : UtilityData.LOADLEVELONLINEID;

    /// <summary>Returns the path of a level's texts among the game's files, as <see cref="Assets.Open"/> needs it.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static string PathOfTexts(int level) => ComesWithGame(level)
        ? LanguageData.PathOf(level.ToString(CultureInfo.InvariantCulture))
        : LocalizationAsset.PathOf(LocalizationAsset.NameOfLevel(level));

    /// <summary>Writes the texts of a level in the file format that the game expects for this level. The build calls it.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static byte[] WriteTexts(int level, LanguageData texts) => ComesWithGame(level) ? texts.Write() : LocalizationAsset.From(texts).Write();

    /// <summary>Returns the name by which <see cref="DataManager.Content"/> knows a level: its number as text, such as "717".</summary>
    internal static string NameOf(int level) => level.ToString(CultureInfo.InvariantCulture);

    /// <summary>Opens the file of a downloaded level, so that the game can read what is in it. It is closed when the player leaves the level.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    /// <returns>Whether the level's files can be read now. False if it wasn't downloaded, or if its file is damaged.</returns>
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

    /// <summary>Closes the file of a downloaded level. Does nothing if it isn't open.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    internal static void Close(int level)
    {
        if (_open is not { } open || open.Level != level)
            return;
        _open = null;
        App.Current.Scenes.Loaded -= CloseWhenLeft;
        App.Current.Assets.Unmount(open.Archive);
        open.Archive.Dispose();
    }

    /// <summary>Reads the texts of a level. Its files must be readable (<see cref="IsMounted"/>).</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    /// <param name="language">The language's number, counted from 1.</param>
    /// <returns>The texts by their keys; null if the level has none in this language.</returns>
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

    /// <summary>
    /// Called when a scene has opened. Closes the level's file, unless the scene is the level itself, or a dialog that lies on top of other scenes.
    /// </summary>
    private static void CloseWhenLeft(Scene scene)
    {
        if (_open is { } open && scene == App.Current.Scenes.Active && scene.Name != UtilityClass.GetCurrentSceneName(open.Level))
            Close(open.Level);
    }
}
