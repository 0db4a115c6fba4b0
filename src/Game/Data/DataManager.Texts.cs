using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The common texts of the player's language.</summary>
public sealed partial class DataManager
{
    /// <summary>Puts them in place of all texts that were there. A level adds its own when it is entered.</summary>
    public void LoadLocalizationFromResources()
    {
        using Stream? file = App.Assets.Open(LocalizationAsset.PathOf(UtilityData.maincontainerCsv));
        if (file == null)
        {
            Log.Write("The game's common texts are missing.");
            return;
        }

        int language = Math.Max(1, gameData.currentLanguage); // 0 until the player has chosen one.
        Dictionary<string, string>? texts = LocalizationAsset.Read(file).GetLanguageData(language.ToString(CultureInfo.InvariantCulture));
        if (texts == null)
            Log.Write($"There are no common texts for the language {language}.");
        LocalizationManager.Replace(texts, language);
    }

    /// <summary>Before anything else of the first scene, so that no page has to wait for its words.</summary>
    private void BeginTexts()
    {
        App.Texts = new GameTexts();
        LocalizationManager.Language = gameData.currentLang;
        LoadLocalizationFromResources();
    }
}
