// What single products of the store give. The store calls these methods in the save that also removes the order: see Orders.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string PackReason = "pack";
    private const int NoAdsDaysOfPack = 7; // Days without ads that come with some packs.

    /// <summary>Gives the golden pass, which the player has paid for. With it, packs of hints hold more from now on.</summary>
    public void PurchaseGoldenPass()
    {
        gameData.GoldenPass = 1;
        SaveAndShow();
    }

    /// <summary>
    /// Gives the gold of the smallest pack, which the player has paid for, and saves that they own it: the store sells it only once (<see cref="IsOwned"/>).
    /// </summary>
    public void LeastCoinPurchase()
    {
        gameData.LeastCoinPurchase = true;
        Change(ref gameData.GoldCoinCount, 60, PackReason);
        SaveGameData();
    }

    // VIP packs: a lot of gold or keys, some with days without ads. Each can be bought several times. The button to their page is hidden when the
    // player has bought all of them.
    public void PurchaseVIP1()
    {
        gameData.VIPPurchase1 = gameData.VIPPurchase3 = true;
        Change(ref gameData.GoldCoinCount, 700, PackReason);
        AfterSave(() => OnVIP1Purchase?.Invoke()); // Before the counters are updated: that of gold then waits for the coins that fly to it.
        _ = PurchaseNoAdsCoins(NoAdsDaysOfPack);
    }

    public void PurchaseVIP2()
    {
        gameData.VIPPurchase2 = true;
        Change(ref gameData.GoldCoinCount, 275, PackReason);
        SaveGameData();
        AfterSave(() => OnVIP2Purchase?.Invoke());
    }

    public void PurchaseVIP3() => PurchaseVIP1();

    public void PurchaseVIP4()
    {
        gameData.VIPPurchase4 = true;
        AddKeyCount(40, UpdatedByCaller, PackReason);
        InvokeOnKeyCollect(40);
        AfterSave(() => OnVIP4Purchase?.Invoke());
    }

    public void PurchaseVIP5()
    {
        gameData.VIPPurchase5 = true;
        AddGoldCoinCount(350, UpdatedByCaller, PackReason);
        InvokeOnGoldCoinCollect(350);
        AfterSave(() => OnVIP5Purchase?.Invoke());
    }

    public bool AllVIPBought() => gameData is { VIPPurchase1: true, VIPPurchase2: true, VIPPurchase3: true, VIPPurchase4: true, VIPPurchase5: true };

    // Packs that are offered on the page after a level. Their amounts are in UtilityData.newCoinKeyVakue.
    public void PurchaseLevelEnd1() => GiveAfterLevel(0, isGold: false);

    public void PurchaseLevelEnd2()
    {
        GiveAfterLevel(1, isGold: true);
        _ = PurchaseNoAdsCoins(NoAdsDaysOfPack);
    }

    public void PurchaseLevelEnd3() => GiveAfterLevel(2, isGold: false);

    public void PurchaseLevelEnd4() => GiveAfterLevel(3, isGold: true);

    public void PurchaseLevelEnd5() => GiveAfterLevel(4, isGold: false);

    public void PurchaseLevelEnd6() => GiveAfterLevel(5, isGold: true);

    /// <summary>
    /// Whether the store doesn't sell this product to the player again, because they own it or a better one of its kind. Gifts in drawers
    /// (<see cref="GiftDrawer"/>) and the offer for new players are also sold only once, but aren't known here: their pages hide them.
    /// </summary>
    /// <param name="product">The product's id in the store.</param>
    public bool IsOwned(string product) => product switch
    {
        MyIAPManager.ProductIDGoldenPass => gameData.GoldenPass == 1,
        MyIAPManager.ProductIDLeastCoin => gameData.LeastCoinPurchase,
        MyIAPManager.ProductIDGoldCoinDouble => gameData.WatchGoldCoinAds == 1,
        MyIAPManager.ProductIDHintDouble => gameData.WatchHintAds == 1,
        MyIAPManager.ProductIDSkipDouble => gameData.WatchSkipAds == 1,
        MyIAPManager.ProductIDVideoDouble => gameData.WatchVideoAds == 1,
        MyIAPManager.ProductSilverCoinRewardx2 => gameData is { SilverCoinRewardx2: true } or { SilverCoinRewardx3: true } or { SilverCoinRewardx4: true },
        MyIAPManager.ProductSilverCoinRewardx3 => gameData is { SilverCoinRewardx3: true } or { SilverCoinRewardx4: true },
        MyIAPManager.ProductSilverCoinRewardx4 => gameData.SilverCoinRewardx4,
        MyIAPManager.ProductIDSubcriptionRewardedAds2x => gameData is { SubcriptionType2x: true } or { SubcriptionType3x: true } or { SubcriptionType4x: true },
        MyIAPManager.ProductIDSubcriptionRewardedAds3x => gameData is { SubcriptionType3x: true } or { SubcriptionType4x: true },
        MyIAPManager.ProductIDSubcriptionRewardedAds4x => gameData.SubcriptionType4x,
        MyIAPManager.Product2XEarnedRewardP1 => gameData.memoryGameData is { EarnedCoins2X: true } or { EarnedCoins3X: true } or { EarnedCoins4X: true },
        MyIAPManager.Product3XEarnedRewardP1 => gameData.memoryGameData is { EarnedCoins3X: true } or { EarnedCoins4X: true },
        MyIAPManager.Product4XEarnedRewardP1 => gameData.memoryGameData.EarnedCoins4X,
        _ => false,
    };

    // Double what ads pay in hints, skips, walkthroughs or gold, for good.
    public void OnDoubleGoldCoinAd() => SetAndSave(ref gameData.WatchGoldCoinAds);

    public void OnDoubleHintAd() => SetAndSave(ref gameData.WatchHintAds);

    public void OnDoubleSkipAd() => SetAndSave(ref gameData.WatchSkipAds);

    public void OnDoubleVideoAd() => SetAndSave(ref gameData.WatchVideoAds);

    // Multiply the rewards that AdRewardMultiplier tells, for good.
    public void OnBuySilverCoinRewarAdx2() => SetAndSave(ref gameData.SilverCoinRewardx2);

    public void OnBuySilverCoinRewarAdx3() => SetAndSave(ref gameData.SilverCoinRewardx3);

    public void OnBuySilverCoinRewarAdx4() => SetAndSave(ref gameData.SilverCoinRewardx4);

    // Multiply the coins that small games pay, for good.
    public void EarnedCoinsPurchase2XP1() => SetAndSave(ref gameData.memoryGameData.EarnedCoins2X);

    public void EarnedCoinsPurchase3XP1() => SetAndSave(ref gameData.memoryGameData.EarnedCoins3X);

    public void EarnedCoinsPurchase4XP1() => SetAndSave(ref gameData.memoryGameData.EarnedCoins4X);

    public void FreeSpinBuy5Spins() => GiveFreeSpins(5);

    public void FreeSpinBuy10Spins() => GiveFreeSpins(10);

    // Set how long the small games can still be played, or how many lives are left in them. What was left before is replaced. Nothing
    // changes unless the small game that was opened last has such a limit. At present, none has.
    public void TimerPurchase_less() => SetPlayTime(UtilityData.timeDurationDefault_30min);

    public void TimerPurchase_more() => SetPlayTime(UtilityData.timeDurationInit_60M);

    public void TimerPurchase_more_plus() => SetPlayTime(UtilityData.timeDurationInit_90M);

    public void LifePurchase_less() => SetLives(UtilityData.LifeleftDefault_10);

    public void LifePurchase_more() => SetLives(UtilityData.LifeleftInit_20);

    public void LifePurchase_more_plus() => SetLives(UtilityData.LifeleftInit_30);

    // Count how often the player has bought a daily gift: the next price depends on that.
    public void DailyGiftPurchaseCoin() => CountPurchase(ref gameData.DailyGiftCoinPurchaseCount);

    public void DailyGiftPurchaseKey() => CountPurchase(ref gameData.DailyGiftKeyPurchaseCount);

    public void DailyGiftPurchaseTimer1() => CountPurchase(ref gameData.DailyGiftTimer1PurchaseCount);

    public void DailyGiftPurchaseTimer2() => CountPurchase(ref gameData.DailyGiftTimer2PurchaseCount);

    public void DailyGiftPurchaseLife() => CountPurchase(ref gameData.DailyGiftLifePurchaseCount);

    private void GiveAfterLevel(int offer, bool isGold)
    {
        int amount = UtilityData.newCoinKeyVakue[offer];
        if (isGold)
            AddGoldCoinCount(amount, 0, PackReason);
        else
            AddKeyCount(amount, 0, PackReason);
        AfterSave(() => onLevelEndComplete?.Invoke(isGold ? 1 : 0));
    }

    private void SetAndSave(ref bool flag)
    {
        flag = true;
        SaveAndShow();
    }

    private void SetAndSave(ref int flag)
    {
        flag = 1;
        SaveAndShow();
    }

    /// <summary>Adds free spins of the wheel of fortune. If the player has one left that an ad has earned, it is counted with these from now on.</summary>
    private void GiveFreeSpins(int spins)
    {
        gameData.achievementData.BoughtSpinWheel = true;
        Change(ref gameData.FreeSpinCount, spins + (gameData.FreeSpinBought ? 1 : 0), PackReason);
        gameData.FreeSpinBought = false;
        SaveAndShow();
        AchievementManager.Instance.Alive()?.CommonAchievements_45();
    }

    private void SetPlayTime(int seconds)
    {
        if (UtilityClass.IsInTimerState(UtilityData.dailyPuzzleState))
            gameData.easyMemoryGameTimeData.timeDuration = seconds;
        SaveGameData();
        AfterSave(() => timerPuchaseBtn?.Invoke());
    }

    private void SetLives(int lives)
    {
        if (UtilityClass.IsInLifeLeft(UtilityData.dailyPuzzleState))
            gameData.lifeLeftBallShooterGame.lifeleft = lives;
        SaveGameData();
        AfterSave(() => lifeLeftPuchaseBtn?.Invoke());
    }

    private void CountPurchase(ref int purchases)
    {
        purchases++;
        SaveGameData();
    }
}
