using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Whether a level is on this machine, and in which form: those that come with the game keep their texts otherwise than those that are downloaded.
/// Whoever makes, looks for or loads a level asks here.
/// </summary>
public static class LevelContent
{
    /// <summary>Whether it can be entered. Others are announced.</summary>
    public static bool IsHere(int level) => App.Current.Scenes.Source?.Has(UtilityClass.GetCurrentSceneName(level)) == true;

    /// <summary>What the loading page is asked for.</summary>
    public static int LoadingId(int level) => ComesWithGame(level) ? UtilityData.LOADLEVELOFFLINEID : UtilityData.LOADLEVELONLINEID;

    /// <summary>Where its bundle has its texts.</summary>
    public static string PathOfTexts(int level) => ComesWithGame(level)
        ? LanguageData.PathOf(level.ToString(CultureInfo.InvariantCulture))
        : LocalizationAsset.PathOf(LocalizationAsset.NameOfLevel(level));

    public static byte[] WriteTexts(int level, LanguageData texts) => ComesWithGame(level) ? texts.Write() : LocalizationAsset.From(texts).Write();

    /// <returns>Null if it has none in this language.</returns>
    internal static Dictionary<string, string>? ReadTexts(int level, int language)
    {
        if (ComesWithGame(level))
            return LocalizationManager.LoadLanguageData(level.ToString(CultureInfo.InvariantCulture))?.GetLanguageData(language);
        using Stream? file = App.Current.Assets.Open(PathOfTexts(level));
        if (file == null)
            Log.Write($"There are no texts {PathOfTexts(level)}.");
        return file == null ? null : LocalizationAsset.Read(file).GetLanguageData(language.ToString(CultureInfo.InvariantCulture));
    }

    private static bool ComesWithGame(int level) => UtilityClass.CheckIsCurrentIsOfflineSendedData(level);
}
