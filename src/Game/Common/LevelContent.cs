using System.Globalization;
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Whether a level is on this machine, and in which form: those that come with the game keep their texts otherwise than those that are downloaded.
/// Whoever makes, looks for or loads a level asks here.
/// </summary>
public static class LevelContent
{
    private static (int Level, BundleArchive Archive)? _open;

    /// <summary>Over when <see cref="IsHere"/> knows all levels. The game's own server starts with the first picture, and some players are faster.</summary>
    public static Task Known => HomeServer.ShelfKnown;

    /// <summary>Whether it can be entered, be it after a download. Others are announced.</summary>
    public static bool IsHere(int level) => IsMounted(level) || IsOffered(level);

    /// <summary>Whether it can be read now.</summary>
    public static bool IsMounted(int level) => App.Current.Scenes.Source?.Has(UtilityClass.GetCurrentSceneName(level)) == true;

    /// <summary>Whether it can be downloaded.</summary>
    internal static bool IsOffered(int level) => Store?.Offers(NameOf(level)) == true;

    /// <returns>In bytes, as it is downloaded.</returns>
    internal static long SizeOf(int level) => Store?.SizeOf(NameOf(level)) ?? 0;

    /// <summary>What the loading page is asked for.</summary>
    public static int LoadingId(int level) => ComesWithGame(level) ? UtilityData.LOADLEVELOFFLINEID : UtilityData.LOADLEVELONLINEID;

    /// <summary>Where its bundle has its texts.</summary>
    public static string PathOfTexts(int level) => ComesWithGame(level)
        ? LanguageData.PathOf(level.ToString(CultureInfo.InvariantCulture))
        : LocalizationAsset.PathOf(LocalizationAsset.NameOfLevel(level));

    public static byte[] WriteTexts(int level, LanguageData texts) => ComesWithGame(level) ? texts.Write() : LocalizationAsset.From(texts).Write();

    /// <summary>How the store calls it.</summary>
    internal static string NameOf(int level) => level.ToString(CultureInfo.InvariantCulture);

    /// <summary>Opens a level that was downloaded, for as long as the player is in it.</summary>
    /// <returns>Whether it can be read now.</returns>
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

    internal static void Close(int level)
    {
        if (_open is not { } open || open.Level != level)
            return;
        _open = null;
        App.Current.Scenes.Loaded -= CloseWhenLeft;
        App.Current.Assets.Unmount(open.Archive);
        open.Archive.Dispose();
    }

    /// <returns>Null if it has none in this language.</returns>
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
