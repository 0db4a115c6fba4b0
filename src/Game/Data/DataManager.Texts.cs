using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The common texts of the player's language.</summary>
public sealed partial class DataManager
{
    /// <summary>Puts them in place of all texts that were there. A level adds its own when it is entered.</summary>
    public void LoadLocalizationFromResources() => LoadTexts(Math.Max(1, gameData.currentLanguage)); // 0 until the player has chosen one.

    private void LoadTexts(int language)
    {
        using Stream? file = App.Assets.Open(LocalizationAsset.PathOf(UtilityData.maincontainerCsv));
        if (file == null)
        {
            Log.Write("The game's common texts are missing.");
            return;
        }

        Dictionary<string, string>? texts = LocalizationAsset.Read(file).GetLanguageData(language.ToString(CultureInfo.InvariantCulture));
        if (texts == null)
            Log.Write($"There are no common texts for the language {language}.");
        LocalizationManager.Replace(texts, language);
        App.Title = LocalizationManager.DictionaryList.GetValueOrDefault("Chapter_37", App.Settings.Title);
    }

    /// <summary>Before anything else of the first scene, so that no page has to wait for its words.</summary>
    private void BeginTexts()
    {
        App.Texts = new GameTexts();
        LocalizationManager.Language = gameData.currentLang;
        if (gameData.startLanguage == 0)
        {
            int number = (int)SystemLanguage.Among(App.Settings.Languages) + 1; // There is something to agree to before a language can be chosen.
            LoadTexts(LanguagePage.CanWrite(number) ? number : (int)Languages.ENGLISH + 1);
        }
        else
            LoadLocalizationFromResources();
    }
}
