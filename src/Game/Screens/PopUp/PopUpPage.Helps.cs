using Zeph;

namespace Korb_Mirel;

/// <summary>The player said yes to a help. The level charges for it and gives it.</summary>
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
        CountCoins();
    }

    /// <summary>This one was paid for before.</summary>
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
        CountCoins();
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
        CountCoins();
    }

    public void PuzzleSkipYes()
    {
        Close();
        Hub.OnPuzzleSkipYes?.Invoke();
        CountCoins();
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
        CountCoins();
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
        CountCoins();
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

    /// <summary>The player doesn't want to be asked before each hint, or does again.</summary>
    public void ToggleCheckerForDontShowAgain(bool isOn)
    {
        Hub.gameData.noNeedHintConfirmation = isOn ? 1 : 0;
        Hub.SetNeedHintConfirmation(!isOn);
        Hub.OnToggleNeedHint?.Invoke(!isOn);
    }

    private static void CountCoins()
    {
        int level = Hub.gameData.CurrentLevel;
        UtilityClass.AnalyticsCoinsSpent($"{Hub.levelData.GoldCoinsSpent.ElementAtOrDefault(level - 1)}", $"{level}");
    }
}
