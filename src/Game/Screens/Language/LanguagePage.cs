using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// All languages, each under its own name. A tap only marks one; the game changes its texts when the player confirms. It is shown
/// at the first start and from the settings.
/// </summary>
public sealed partial class LanguagePage : Component
{
    public Label? LanguageText;
    public Label? ContinueText;

    private int _chosen;
    private bool _hasConfirmed;

    private static DataManager Hub => DataManager.Instance;

    /// <param name="number">Counted from 1.</param>
    public static string GetLanguageFromInt(int number) => Enum.GetName((Languages)(number - 1)) ?? nameof(Languages.ENGLISH);

    public void HandleSlotManager(LanguageSlot slot) => Choose(slot.LanguageId);

    /// <summary>Confirms the choice in the settings.</summary>
    public void Continue()
    {
        bool isOther = _chosen != Hub.GetCurrentLanguageIndex();
        Keep();
        if (isOther)
            Hub.LoadLocalizationFromResources();
        Hub.InvokeUIUpdate();
        Node.Hide();
    }

    /// <summary>Confirms the choice at the first start. Whoever has made it before they agreed goes back to what there is to agree to.</summary>
    public void FirstContinue()
    {
        if (_hasConfirmed)
            return;
        Hub.gameData.startLanguage = 1; // Whoever leaves before that is asked again.
        Keep();
        Hub.LoadLocalizationFromResources();
        _hasConfirmed = Hub.gameData.PrivacyPolicyAccepted;
        if (_hasConfirmed)
            Scenes.Load(UtilityData.newMainMenuSceneName);
        else
            Node.Hide();
    }

    /// <summary>Leaves the language as it was.</summary>
    public void closeBtnFunc()
    {
        LocalizationManager.Language = Hub.gameData.currentLang;
        Node.Hide();
    }

    /// <summary>Without fonts for it, a language would leave every page empty.</summary>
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

    private void Keep()
    {
        Hub.gameData.currentLanguage = _chosen;
        Hub.gameData.currentLang = GetLanguageFromInt(_chosen);
        Hub.SaveGameData();
        UtilityClass.AnalyticsLanguage(Hub.gameData.currentLang);
    }
}
