using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The list of languages, shown at the first start and from the settings. A tap only marks a language; the game changes its texts when the player confirms.
/// </summary>
public sealed partial class LanguagePage : Component
{
    public Label? LanguageText;
    public Label? ContinueText;

    private int _chosen;
    private bool _hasConfirmed;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>The language's name in saved games; English for an unknown number.</summary>
    /// <param name="number">The language's number, counted from 1.</param>
    public static string GetLanguageFromInt(int number) => Enum.GetName((Languages)(number - 1)) ?? nameof(Languages.ENGLISH);

    /// <summary>Marks the language that the player has tapped.</summary>
    public void HandleSlotManager(LanguageSlot slot) => Choose(slot.LanguageId);

    /// <summary>Confirms the choice in the settings.</summary>
    public void Continue()
    {
        bool isOther = _chosen != Hub.GetCurrentLanguageIndex();
        SaveChoice();
        if (isOther)
            Hub.LoadLocalizationFromResources();
        Hub.InvokeUIUpdate();
        Node.Hide();
    }

    /// <summary>Confirms the choice at the first start. Then the menu comes, or the privacy policy if the player hasn't accepted it yet.</summary>
    public void FirstContinue()
    {
        if (_hasConfirmed)
            return;
        Hub.gameData.startLanguage = 1; // Set only here, so that a player who quits before is asked again.
        SaveChoice();
        Hub.LoadLocalizationFromResources();
        _hasConfirmed = Hub.gameData.PrivacyPolicyAccepted;
        if (_hasConfirmed)
            Scenes.Load(UtilityData.newMainMenuSceneName);
        else
            Node.Hide();
    }

    /// <summary>Closes the page without changing the language.</summary>
    public void closeBtnFunc()
    {
        LocalizationManager.Language = Hub.gameData.currentLang;
        Node.Hide();
    }

    /// <summary>Whether this computer has fonts for a language. Languages without any aren't listed.</summary>
    internal static bool CanWrite(int number) => App.CanWrite(WordsOf(number).Title);

    protected override void Enabled()
    {
        foreach (LanguageSlot slot in Node.FindAll<LanguageSlot>())
            slot.Node.IsOn = CanWrite(slot.LanguageId);
        Choose(Hub.gameData.PrivacyPolicyAccepted ? Hub.GetCurrentLanguageIndex() : (int)LocalizationManager.Loaded + 1);
    }

    private void Choose(int number)
    {
        _chosen = number;
        (string title, string button) = WordsOf(number);
        LanguageText?.Text = title;
        ContinueText?.Text = button;
        LocalizationManager.Language = GetLanguageFromInt(number);
        foreach (LanguageSlot slot in Node.FindAll<LanguageSlot>())
            slot.IsChosen = slot.LanguageId == number;
    }

    private void SaveChoice()
    {
        Hub.gameData.currentLanguage = _chosen;
        Hub.gameData.currentLang = GetLanguageFromInt(_chosen);
        Hub.SaveGameData();
        UtilityClass.AnalyticsLanguage(Hub.gameData.currentLang);
    }
}
