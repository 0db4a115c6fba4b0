using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page on which the player chooses a language, at the first start and in the settings. A click only marks a language: the texts change when the player
/// confirms.
/// </summary>
public sealed partial class LanguagePage : Component
{
    public Label? LanguageText; // The page's title, in the marked language.
    public Label? ContinueText; // Label of the button that confirms, in the marked language.

    private int _chosen; // Number of the marked language, counted from 1.
    private int _before; // The language that was marked when the page opened.
    private bool _hasConfirmed;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Returns the name of a language as saved games contain it, such as "FRENCH"; "ENGLISH" if the number is unknown.</summary>
    /// <param name="number">The language's place in <see cref="Languages"/>, counted from 1.</param>
    public static string GetLanguageFromInt(int number) => Enum.GetName((Languages)(number - 1)) ?? nameof(Languages.ENGLISH);

    /// <summary>Marks the language that the player has clicked.</summary>
    public void HandleSlotManager(LanguageSlot slot) => Choose(slot.LanguageId);

    /// <summary>Confirms the choice in the settings: saves it, loads the texts in that language, and closes the page.</summary>
    public void Continue()
    {
        bool isOther = _chosen != Hub.GetCurrentLanguageIndex();
        SaveChoice();
        if (isOther)
            Hub.LoadLocalizationFromResources();
        Hub.InvokeUIUpdate();
        Node.Hide();
    }

    /// <summary>
    /// Confirms the choice at the first start: saves it and loads the texts. Then opens the menu, or closes the page if the player must still accept the
    /// privacy policy.
    /// </summary>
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

    /// <summary>
    /// Called by Escape at the first start. If the player has marked another language than the one with which the page has opened, marks that one again;
    /// otherwise confirms it, as <see cref="FirstContinue"/> does.
    /// </summary>
    public void FirstBack()
    {
        if (_chosen == _before)
            FirstContinue();
        else
            Choose(_before);
    }

    /// <summary>Closes the page. The language stays as it was.</summary>
    public void closeBtnFunc()
    {
        LocalizationManager.Language = Hub.gameData.currentLang;
        Node.Hide();
    }

    /// <summary>Whether this computer has fonts for a language. The page doesn't list languages that can't be shown.</summary>
    /// <param name="number">The language's place in <see cref="Languages"/>, counted from 1.</param>
    internal static bool CanWrite(int number) => App.CanWrite(WordsOf(number).Title);

    protected override void Enabled()
    {
        foreach (LanguageSlot slot in Node.FindAll<LanguageSlot>())
            slot.Node.IsOn = CanWrite(slot.LanguageId);
        _before = Hub.gameData.PrivacyPolicyAccepted ? Hub.GetCurrentLanguageIndex() : (int)LocalizationManager.Loaded + 1;
        Choose(_before);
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
