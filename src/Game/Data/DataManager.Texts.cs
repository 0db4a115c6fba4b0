// The texts that all scenes use, in the player's language.
using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Loads the texts that all scenes use, in the player's language, and removes all others. A level adds its own texts when it is entered.</summary>
    public void LoadLocalizationFromResources() => LoadTexts(Math.Max(1, gameData.currentLanguage)); // 0 while the game starts for the first time.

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

    /// <summary>
    /// Loads the first texts at the start, before any page needs them. If the player hasn't chosen a language yet, that of the computer is used, or
    /// English if the game hasn't that language or no font for it.
    /// </summary>
    private void LoadFirstTexts()
    {
        App.Texts = new GameTexts();
        LocalizationManager.Language = gameData.currentLang;
        if (gameData.startLanguage == 0)
        {
            // The player is asked to accept the privacy policy before choosing a language.
            int number = (int)SystemLanguage.FindSupported(App.Settings.Languages) + 1;
            LoadTexts(LanguagePage.CanWrite(number) ? number : (int)Languages.ENGLISH + 1);
        }
        else
            LoadLocalizationFromResources();
    }
}
