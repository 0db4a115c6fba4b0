using Quor_Common;
using Zeph;

namespace Korb_Mirel;

// Called by the buttons of dialogs that offer a help in a level. Each method closes the dialog and invokes an event; the level then takes the price and gives
// the help.
public sealed partial class PopUpPage
{
    public void OnClickClaimFreeOfferPackBeginner()
    {
        Close();
        Hub.OnClaimDifficultPackBeginner();
    }

    public void ConfirmationPanelHintYes()
    {
        Close();
        Hub.OnHint?.Invoke();
        ReportCoinsSpent();
    }

    /// <summary>
    /// Opens the page that shows how the level is solved, without taking its price. Called by the dialog for players who have paid before, or for whom it is
    /// free.
    /// </summary>
    public void WalkthroughPanelYes()
    {
        Close();
        Hub.ShowLevelWalkthrough?.Invoke();
        UtilityClass.AnalyticsWalkthrough(Hub.gameData.CurrentLevel);
    }

    /// <summary>
    /// Buys the page that shows how the level is solved: the level takes the price and opens the page, or tells the player that they have too little.
    /// </summary>
    public void WalkthroughPaidYes()
    {
        Close();
        Hub.OnWalkthrough?.Invoke();
        ReportCoinsSpent();
        UtilityClass.AnalyticsWalkthrough(Hub.gameData.CurrentLevel);
    }

    public void LevelSkipYes()
    {
        Close();
        Hub.ShowLevelSkip?.Invoke();
    }

    /// <summary>Closes a dialog that was opened from the level's menu, and opens the menu again.</summary>
    public void ReturnToMenu()
    {
        Close();
        Scenes.Find<MainContainerLevelManager>(Node)?.GameManager?.OpenSettingsPage();
    }

    /// <summary>
    /// Closes the dialog that says that the player has too little, or offers the free first hour. If the help was requested in the level's menu, then says what
    /// the player has too little of, or opens the menu again if that was said.
    /// </summary>
    public void DeclineOffer()
    {
        if (Scenes.Find<MainContainerLevelManager>(Node)?.GameManager is not { IsShortageFromMenu: true } helps)
            Close();
        else if (!helps.TellShortage())
            ReturnToMenu();
    }

    public void ConfirmationPanelPuzzlePaidHintYes()
    {
        Close();
        Hub.OnPuzzlePaidHintYes?.Invoke();
        ReportCoinsSpent();
    }

    public void PuzzleSkipYes()
    {
        Close();
        Hub.OnPuzzleSkipYes?.Invoke();
        ReportCoinsSpent();
    }

    public void PuzzleVideoYes()
    {
        Close();
        Hub.ShowPuzzleVideo?.Invoke();
    }

    public void PuzzleVideoPaidYes()
    {
        Close();
        Hub.OnPuzzleVideoPayYes?.Invoke();
        ReportCoinsSpent();
    }

    public void LevelSolvingYes()
    {
        Close();
        Hub.OnSolvingSkipYes?.Invoke();
    }

    public void MiniGamePaidHintYes()
    {
        Close();
        Hub.OnMiniGamePaidHintYes?.Invoke();
    }

    public void MiniGameSkipYes()
    {
        Close();
        Hub.OnMiniGameSkipYes?.Invoke();
        ReportCoinsSpent();
    }

    public void HiddenGameSkipYes()
    {
        Close();
        Hub.OnHiddenGameSkipYes?.Invoke();
    }

    public void HiddenGameHintYes()
    {
        Close();
        Hub.OnHiddenGameHintYes?.Invoke();
    }

    /// <summary>Sets whether the game gives hints without asking first. Before a paid hint in a mini-game, it always asks.</summary>
    /// <param name="isOn">Whether the player has ticked "Don't ask again".</param>
    public void ToggleCheckerForDontShowAgain(bool isOn)
    {
        Hub.gameData.noNeedHintConfirmation = isOn ? 1 : 0;
        Hub.SetNeedHintConfirmation(!isOn);
        Hub.OnToggleNeedHint?.Invoke(!isOn);
    }

    /// <summary>Reports to the analytics how much gold the player has spent in the current level.</summary>
    private static void ReportCoinsSpent()
    {
        int level = Hub.gameData.CurrentLevel;
        UtilityClass.AnalyticsCoinsSpent($"{Hub.levelData.GoldCoinsSpent.ElementAtOrDefault(level - 1)}", $"{level}");
    }
}
