using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

// Answers to the dialogs that leave the game or a level, or unlock a level.
public sealed partial class PopUpPage
{
    private const int HalfProgress = 50; // Percent.

    public Label? progressText;
    public StorePage? storePage;

    public void QuitButtonYes() => App.Quit();

    public void LevelQuitYes()
    {
        Close();
        GameData data = Hub.gameData;
        UtilityClass.AnalyticsLevelExitToLevelQuitEvent(
            (int)data.CurrentLevelCategory, UtilityClass.ReturnCurrentLevelFromCatagory(data), (int)SaveManager.LevelData.currentLevelProgress);
        if (data.newPromotionScenarioCompleted is UtilityData.NewlastPromotionIndex - 1 or UtilityData.NewlastPromotionIndex)
            data.appExit++; // MainMenuPage.AdvancePromotion counts levels that were left.
        Hub.LeaveLevel();
    }

    /// <summary>Unlocks the chosen level for keys.</summary>
    public void purchaseLevelUsingKey() => Unlock(Hub.DeductKeys(), StorePageID.Key);

    public void PurchaseNextLevelUsingKey() => purchaseLevelUsingKey();

    /// <summary>Unlocks the chosen level for gold.</summary>
    public void NextLevelUnlockPurchase() => Unlock(Hub.DeductCoin(), StorePageID.Coin);

    /// <summary>Closes the dialog and opens the store. In a level, the subscriber of Hub.OpenStorePage opens it and pauses the level.</summary>
    public void OpenStorePage()
    {
        Close();
        Hub.OpenStorePage?.Invoke();
        storePage?.OpenStorePage();
    }

    /// <summary>The dialog that asks whether to leave the level. From half of the level on, it also tells how many percent are left.</summary>
    private Node? PanelForLeavingLevel()
    {
        int progress = (int)SaveManager.LevelData.currentLevelProgress;
        if (progress < HalfProgress)
            return LevelQuitPanel;
        progressText?.Text = LocalizationManager.Localize("LevelQuit_Progress", 100 - progress);
        return ProgressLevelPanel;
    }

    /// <summary>Unlocks the level if it was paid. Else tells what the player has too little of, with a button to the store.</summary>
    private void Unlock(bool isPaid, StorePageID purse)
    {
        if (isPaid)
        {
            Close();
            Hub.EnableLevel();
            return;
        }

        UtilityData.StorePageID = purse;
        SetRefillPopUpText();
        CustomShowPopup(PopPageID.NOT_ENOUGH_COINS);
    }
}
