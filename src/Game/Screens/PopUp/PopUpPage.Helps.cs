using Zeph;

namespace Korb_Mirel;

// Answers to the dialogs that offer a help. Each closes the dialog and raises an event, on which the level charges for the help and gives it.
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

    /// <summary>Shows the level's film, which was paid for before.</summary>
    public void WalkthroughPanelYes()
    {
        Close();
        Hub.ShowLevelWalkthrough?.Invoke();
        UtilityClass.AnalyticsWalkthrough(Hub.gameData.CurrentLevel);
    }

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

    /// <summary>Sets whether hints are given without asking first.</summary>
    public void ToggleCheckerForDontShowAgain(bool isOn)
    {
        Hub.gameData.noNeedHintConfirmation = isOn ? 1 : 0;
        Hub.SetNeedHintConfirmation(!isOn);
        Hub.OnToggleNeedHint?.Invoke(!isOn);
    }

    private static void ReportCoinsSpent()
    {
        int level = Hub.gameData.CurrentLevel;
        UtilityClass.AnalyticsCoinsSpent($"{Hub.levelData.GoldCoinsSpent.ElementAtOrDefault(level - 1)}", $"{level}");
    }
}
