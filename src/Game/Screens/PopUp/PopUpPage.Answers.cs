using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

// Called by the buttons of dialogs that ask whether to leave the game or a level, or to unlock a level.
public sealed partial class PopUpPage
{
    private const int HalfProgress = 50; // Percent.

    public Label? progressText;
    public StorePage? storePage;

    public void QuitButtonYes() => App.Quit();

    /// <summary>Leaves the level and opens the menu. If the level is a friend's challenge, the player gives it up by that.</summary>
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

    /// <summary>
    /// Pays keys to unlock the level that the player has clicked, <see cref="GameData.currentLevelForPurchase"/>. If they have too few, offers to buy some.
    /// </summary>
    public void purchaseLevelUsingKey() => Unlock(Hub.DeductKeys(), StorePageID.Key);

    public void PurchaseNextLevelUsingKey() => purchaseLevelUsingKey();

    /// <summary>
    /// Pays gold to unlock the level that the player has clicked, <see cref="GameData.currentLevelForPurchase"/>. If they have too little, offers to buy some.
    /// </summary>
    public void NextLevelUnlockPurchase() => Unlock(Hub.DeductCoin(), StorePageID.Coin);

    /// <summary>
    /// Closes the dialog and opens the store. Works in levels, too: there it raises <see cref="BaseDataManager.OpenStorePage"/>, because the level must be
    /// paused first.
    /// </summary>
    public void OpenStorePage() => OpenStorePage(UtilityData.StorePageID);

    /// <summary>Closes the dialog and opens the store with its exchange, where silver coins and keys become gold.</summary>
    public void OpenSilverCoinConvertPage() => OpenStorePage(StorePageID.SilverCoin);

    /// <param name="page">The part of the store that it opens with.</param>
    private void OpenStorePage(StorePageID page)
    {
        Close(); // Resets the store's first page, as when the player says no.
        UtilityData.StorePageID = page;
        Hub.OpenStorePage?.Invoke();
        storePage?.OpenStorePage();
    }

    /// <summary>
    /// Returns the dialog that asks whether to leave the level: for players who have completed at least half of it, the one that says how many percent are
    /// left. During the last cut-scene, nothing is left. Null if the scene has no such dialog.
    /// </summary>
    private Node? PanelForLeavingLevel()
    {
        int progress = (int)SaveManager.LevelData.currentLevelProgress;
        if (progress is < HalfProgress or >= 100)
            return LevelQuitPanel;
        progressText?.Text = LocalizationManager.Localize("LevelQuit_Progress", 100 - progress);
        return ProgressLevelPanel;
    }

    /// <summary>
    /// Unlocks the level that the player has clicked, if they have paid for it. Otherwise opens a dialog that says what they have too little of, and leads to
    /// the store.
    /// </summary>
    /// <param name="purse">The store's page that sells what the level costs: keys or gold.</param>
    /// <param name="isPaid">Whether the caller has taken the price from the player.</param>
    private void Unlock(bool isPaid, StorePageID purse)
    {
        if (isPaid)
        {
            Close();
            Hub.EnableLevel();
            return;
        }

        UtilityData.StorePageID = purse;
        CustomShowPopup(PopPageID.NOT_ENOUGH_COINS);
    }
}
