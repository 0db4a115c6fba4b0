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
    /// Returns the number of the language that the player has chosen, counted from 1. If they haven't chosen one yet, returns that of the computer, or English
    /// if the game hasn't that language or no font for it.
    /// </summary>
    internal static int LanguageOf(GameData player, App app)
    {
        if (player.startLanguage != 0)
            return Math.Max(1, player.currentLanguage);
        int number = (int)SystemLanguage.FindSupported(app.Settings.Languages) + 1;
        return LanguagePage.CanWrite(number) ? number : (int)Languages.ENGLISH + 1;
    }

    /// <summary>Loads texts as soon as the game starts: the player has to accept the privacy policy before choosing a language.</summary>
    private void LoadFirstTexts()
    {
        App.Texts = new GameTexts();
        LocalizationManager.Language = gameData.currentLang;
        LoadTexts(LanguageOf(gameData, App));
    }
}
