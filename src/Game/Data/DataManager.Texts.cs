using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The common texts of the player's language.</summary>
public sealed partial class DataManager
{
    private const string FirstLanguage = "1";

    /// <param name="languageCode">The language's number; 0 as long as the player has chosen none.</param>
    public IEnumerator<Wait?> LoadLocalizationFromResources(string languageCode)
    {
        LoadCommonTexts(languageCode == "0" ? FirstLanguage : languageCode);
        yield return null;
    }

    /// <summary>At once, so that the first page that opens has its words.</summary>
    partial void LoadTexts()
    {
        App.Texts = new GameTexts();
        LoadCommonTexts(gameData.currentLanguage == 0 ? FirstLanguage : gameData.currentLanguage.ToString(CultureInfo.InvariantCulture));
    }

    partial void LoadFirstTexts() => Run(LoadLocalizationFromResources(FirstLanguage));

    private void LoadCommonTexts(string languageCode)
    {
        using Stream? file = App.Assets.Open(LocalizationAsset.PathOf(UtilityData.maincontainerCsv));
        if (file == null)
        {
            Log.Write("The game's common texts are missing.");
            return;
        }

        Dictionary<string, string>? texts = LocalizationAsset.Read(file).GetLanguageData(languageCode);
        if (texts == null)
            Log.Write($"There are no common texts for the language {languageCode}.");
        LocalizationManager.Replace(texts, int.Parse(languageCode, CultureInfo.InvariantCulture));
    }
}
