using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>Leaving, and opening locked levels.</summary>
public sealed partial class PopUpPage
{
    private const int Halfway = 50; // Percent.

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
            data.appExit++; // See MainMenuPage.GoOn.
        Hub.LeaveLevel();
    }

    public void purchaseLevelUsingKey() => Unlock(Hub.DeductKeys(), StorePageID.Key);

    public void PurchaseNextLevelUsingKey() => purchaseLevelUsingKey();

    public void NextLevelUnlockPurchase() => Unlock(Hub.DeductCoin(), StorePageID.Coin);

    /// <summary>There was too little of something: the store opens where that is sold. A level opens it by itself, and holds still behind it.</summary>
    public void OpenStorePage()
    {
        Close();
        Hub.OpenStorePage?.Invoke();
        storePage?.OpenStorePage();
    }

    /// <summary>Who is more than halfway through is told so.</summary>
    private Node? PanelForLeavingLevel()
    {
        int progress = (int)SaveManager.LevelData.currentLevelProgress;
        if (progress < Halfway)
            return LevelQuitPanel;
        progressText?.Text = LocalizationManager.Localize("LevelQuit_Progress", 100 - progress);
        return ProgressLevelPanel;
    }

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
