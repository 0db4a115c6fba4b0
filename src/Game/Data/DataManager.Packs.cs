using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What single products give. The shop calls these within the save that strikes off the order.</summary>
public sealed partial class DataManager
{
    private const string Pack = "pack";
    private const int NoAdsDaysOfPack = 7;

    public void PurchaseGoldenPass()
    {
        gameData.GoldenPass = 1;
        SaveAndShow();
    }

    /// <summary>The smallest pack of all, sold once.</summary>
    public void LeastCoinPurchase()
    {
        gameData.LeastCoinPurchase = true;
        Change(ref gameData.GoldCoinCount, 60, Pack);
        SaveGameData();
    }

    // The box at the theatre.
    public void PurchaseVIP1()
    {
        gameData.VIPPurchase1 = gameData.VIPPurchase3 = true;
        Change(ref gameData.GoldCoinCount, 700, Pack);
        _ = PurchaseNoAdsCoins(NoAdsDaysOfPack);
        Afterwards(() => OnVIP1Purchase?.Invoke());
    }

    public void PurchaseVIP2()
    {
        gameData.VIPPurchase2 = true;
        Change(ref gameData.GoldCoinCount, 275, Pack);
        SaveGameData();
        Afterwards(() => OnVIP2Purchase?.Invoke());
    }

    public void PurchaseVIP3() => PurchaseVIP1();

    public void PurchaseVIP4()
    {
        gameData.VIPPurchase4 = true;
        AddKeyCount(40, ShownByCaller, Pack);
        InvokeOnKeyCollect(40);
        Afterwards(() => OnVIP4Purchase?.Invoke());
    }

    public void PurchaseVIP5()
    {
        gameData.VIPPurchase5 = true;
        AddGoldCoinCount(350, ShownByCaller, Pack);
        InvokeOnGoldCoinCollect(350);
        Afterwards(() => OnVIP5Purchase?.Invoke());
    }

    public bool AllVIPBought() => gameData is { VIPPurchase1: true, VIPPurchase2: true, VIPPurchase3: true, VIPPurchase4: true, VIPPurchase5: true };

    // Offers after a level.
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

    /// <summary>What lasts for good is sold once. Who has the better one needs no lesser one.</summary>
    public bool HasForGood(string product) => product switch
    {
        MyIAPManager.ProductIDGoldenPass => gameData.GoldenPass == 1,
        MyIAPManager.ProductIDLeastCoin => gameData.LeastCoinPurchase,
        MyIAPManager.ProductIDGoldCoinDouble => gameData.WatchGoldCoinAds == 1,
        MyIAPManager.ProductIDHintDouble => gameData.WatchHintAds == 1,
        MyIAPManager.ProductIDSkipDouble => gameData.WatchSkipAds == 1,
        MyIAPManager.ProductIDVideoDouble => gameData.WatchVideoAds == 1,
        MyIAPManager.Product2XEarnedRewardP1 => gameData.memoryGameData is { EarnedCoins2X: true } or { EarnedCoins3X: true } or { EarnedCoins4X: true },
        MyIAPManager.Product3XEarnedRewardP1 => gameData.memoryGameData is { EarnedCoins3X: true } or { EarnedCoins4X: true },
        MyIAPManager.Product4XEarnedRewardP1 => gameData.memoryGameData.EarnedCoins4X,
        _ => false,
    };

    // Cards for one thing pay twice as much from now on.
    public void OnDoubleGoldCoinAd() => SetForGood(ref gameData.WatchGoldCoinAds);

    public void OnDoubleHintAd() => SetForGood(ref gameData.WatchHintAds);

    public void OnDoubleSkipAd() => SetForGood(ref gameData.WatchSkipAds);

    public void OnDoubleVideoAd() => SetForGood(ref gameData.WatchVideoAds);

    // All cards pay more, for good.
    public void OnBuySilverCoinRewarAdx2() => SetForGood(ref gameData.SilverCoinRewardx2);

    public void OnBuySilverCoinRewarAdx3() => SetForGood(ref gameData.SilverCoinRewardx3);

    public void OnBuySilverCoinRewarAdx4() => SetForGood(ref gameData.SilverCoinRewardx4);

    // Mini-games pay more.
    public void EarnedCoinsPurchase2XP1() => SetForGood(ref gameData.memoryGameData.EarnedCoins2X);

    public void EarnedCoinsPurchase3XP1() => SetForGood(ref gameData.memoryGameData.EarnedCoins3X);

    public void EarnedCoinsPurchase4XP1() => SetForGood(ref gameData.memoryGameData.EarnedCoins4X);

    public void FreeSpinBuy5Spins() => GiveFreeSpins(5);

    public void FreeSpinBuy10Spins() => GiveFreeSpins(10);

    // Time and lives for the mini-game that is being played.
    public void TimerPurchase_less() => SetPlayTime(UtilityData.timeDurationDefault_30min);

    public void TimerPurchase_more() => SetPlayTime(UtilityData.timeDurationInit_60M);

    public void TimerPurchase_more_plus() => SetPlayTime(UtilityData.timeDurationInit_90M);

    public void LifePurchase_less() => SetLives(UtilityData.LifeleftDefault_10);

    public void LifePurchase_more() => SetLives(UtilityData.LifeleftInit_20);

    public void LifePurchase_more_plus() => SetLives(UtilityData.LifeleftInit_30);

    // How often the daily gift's better half was bought: it decides the next price.
    public void DailyGiftPurchaseCoin() => CountGift(ref gameData.DailyGiftCoinPurchaseCount);

    public void DailyGiftPurchaseKey() => CountGift(ref gameData.DailyGiftKeyPurchaseCount);

    public void DailyGiftPurchaseTimer1() => CountGift(ref gameData.DailyGiftTimer1PurchaseCount);

    public void DailyGiftPurchaseTimer2() => CountGift(ref gameData.DailyGiftTimer2PurchaseCount);

    public void DailyGiftPurchaseLife() => CountGift(ref gameData.DailyGiftLifePurchaseCount);

    private void GiveAfterLevel(int offer, bool isGold)
    {
        int amount = UtilityData.newCoinKeyVakue[offer];
        if (isGold)
            AddGoldCoinCount(amount, 0, Pack);
        else
            AddKeyCount(amount, 0, Pack);
        Afterwards(() => onLevelEndComplete?.Invoke(isGold ? 1 : 0));
    }

    private void SetForGood(ref bool flag)
    {
        flag = true;
        SaveAndShow();
    }

    private void SetForGood(ref int flag)
    {
        flag = 1;
        SaveAndShow();
    }

    /// <summary>A turn that a card has paid for comes along.</summary>
    private void GiveFreeSpins(int spins)
    {
        gameData.achievementData.BoughtSpinWheel = true;
        Change(ref gameData.FreeSpinCount, spins + (gameData.FreeSpinBought ? 1 : 0), Pack);
        gameData.FreeSpinBought = false;
        SaveAndShow();
        AchievementManager.Instance.Alive()?.CommonAchievements_45();
    }

    private void SetPlayTime(int seconds)
    {
        if (UtilityClass.IsInTimerState(UtilityData.dailyPuzzleState))
            gameData.easyMemoryGameTimeData.timeDuration = seconds;
        SaveGameData();
        Afterwards(() => timerPuchaseBtn?.Invoke());
    }

    private void SetLives(int lives)
    {
        if (UtilityClass.IsInLifeLeft(UtilityData.dailyPuzzleState))
            gameData.lifeLeftBallShooterGame.lifeleft = lives;
        SaveGameData();
        Afterwards(() => lifeLeftPuchaseBtn?.Invoke());
    }

    private void CountGift(ref int purchases)
    {
        purchases++;
        SaveGameData();
    }
}
