using Engine;

namespace Korb_Mirel;

/// <summary>Gives the player what a bought product contains.</summary>
internal static class ProductGrants
{
    private const string Reason = "bought";

    private static readonly Dictionary<string, Action> _all = List();

    private static DataManager Hub => DataManager.Instance;

    /// <summary>
    /// Gives the player what a product contains. Does nothing for an unknown id. Call it within <see cref="DataManager.SaveTogether"/>, which saves, so that
    /// the player gets all of it or nothing.
    /// </summary>
    public static void Give(string productId)
    {
        int gold = Hub.gameData.GoldCoinCount;
        _all.GetValueOrDefault(productId)?.Invoke();
        if (Hub.gameData.GoldCoinCount > gold)
            AchievementManager.Instance.Alive()?.CommonAchievements_48();
    }

    private static Dictionary<string, Action> List()
    {
        var all = new Dictionary<string, Action>();
        AddGold(all);
        AddKeys(all);
        AddHelps(all);
        AddPasses(all);
        AddPacks(all);
        AddSpinsAndMultipliers(all);
        AddForMiniGames(all);
        return all;
    }

    private static void AddGold(Dictionary<string, Action> all)
    {
        foreach (int amount in (ReadOnlySpan<int>)[50, 65, 110, 135, 165, 205, 300, 365])
            all[$"goldcoin_{amount}"] = () => GiveGoldOfStore(amount);
        foreach (int amount in (ReadOnlySpan<int>)[60, 130, 195, 350, 750, 1600, 2550])
            all[$"goldcoin_{amount}"] = () => GiveGold(amount);
        foreach ((int amount, int days) in (ReadOnlySpan<(int, int)>)
            [(650, 7), (775, 7), (1400, 14), (1650, 14), (2250, 21), (2625, 21), (4375, 30), (5470, 30), (10000, 90), (12500, 90)])
        {
            all[$"goldcoin_{amount}"] = () =>
            {
                GiveGoldOfStore(amount);
                _ = Hub.PurchaseNoAdsCoins(days);
            };
        }

        foreach (int amount in (ReadOnlySpan<int>)[140, 210, 375, 785, 1660, 2635, 5480, 12525])
        {
            all[$"goldcoin_{amount}_b_offer"] = () =>
            {
                GiveGold(amount);
                Hub.ActivateOfferForOfferPurchaseCoin(amount);
            };
        }

        all[MyIAPManager.ProductIDGoldCoin1000Offer] = () => GiveGold(1000);
        all[MyIAPManager.ProductIDLeastCoin] = () =>
        {
            Hub.LeastCoinPurchase();
            Hub.InvokeOnGoldCoinCollect(60);
        };
        all[MyIAPManager.ProductIDGoldCoinDouble] = () =>
        {
            Hub.OnDoubleGoldCoinAd();
            AchievementManager.Instance.Alive()?.CommonAchievements_48();
        };
    }

    /// <summary>
    /// Adds the packs of hints, skips of puzzles, and walkthroughs, whose ids end with the amount, and the products that double what ads give of these. Owners
    /// of the golden pass get more hints with most packs.
    /// </summary>
    private static void AddHelps(Dictionary<string, Action> all)
    {
        foreach ((int amount, int withPass) in (ReadOnlySpan<(int, int)>)[(10, 12), (28, 28), (39, 55), (65, 101), (140, 156), (320, 336), (540, 540), (925, 990)])
            all[$"hint_{amount}"] = () => Hub.GiveHints(Hub.gameData.GoldenPass == 1 ? withPass : amount, Reason);
        foreach (int amount in (ReadOnlySpan<int>)[10, 28, 39, 65, 140, 320, 540])
            all[$"skip_{amount}"] = () => Hub.GiveSkips(amount, Reason);
        foreach (int amount in (ReadOnlySpan<int>)[3, 28, 39, 65, 140])
            all[$"video_{amount}"] = () => Hub.GiveVideos(amount, Reason);
        all[MyIAPManager.ProductIDHintDouble] = () => Hub.OnDoubleHintAd();
        all[MyIAPManager.ProductIDSkipDouble] = () => Hub.OnDoubleSkipAd();
        all[MyIAPManager.ProductIDVideoDouble] = () => Hub.OnDoubleVideoAd();
    }

    private static void AddKeys(Dictionary<string, Action> all)
    {
        foreach ((string product, int amount) in (ReadOnlySpan<(string, int)>)
            [
                ("key_10", 10), ("key_22", 22), ("key_35", 35), ("key_63", 63), ("key_100", 100),
                ("keys_72", 72), ("keys_130", 130), ("keys_160", 160), ("keys_221", 221), ("keys_160_recommended", 160),
            ])
        {
            all[product] = () =>
            {
                GiveKeys(amount);
                Hub.ActivateActionBasedKey(amount);
                AchievementManager.Instance.Alive()?.CommonAchievements_49();
            };
        }

        foreach (int amount in (ReadOnlySpan<int>)[15, 30, 45, 75])
        {
            all[$"key_{amount}_b_offer"] = () =>
            {
                GiveKeys(amount);
                Hub.ActivateOfferForOfferPurchaseKey(amount);
            };
        }

        all[MyIAPManager.ProductIDKeys105Offer] = () =>
        {
            GiveKeys(105);
            Hub.ActivateActionBasedKey(105);
        };
    }

    private static void AddPasses(Dictionary<string, Action> all)
    {
        foreach ((string product, Action begin) in (ReadOnlySpan<(string, Action)>)
            [
                (MyIAPManager.ProductIDOffer1, () => Hub.PurchaseOffer1()),
                (MyIAPManager.ProductIDOffer2, () => Hub.PurchaseOffer2()),
                (MyIAPManager.ProductIDOffer3, () => Hub.PurchaseOffer3()),
                (MyIAPManager.ProductIDOffer4, () => Hub.PurchaseOffer4()),
                (MyIAPManager.ProductIDOffer5, () => Hub.PurchaseOffer5()),
                (MyIAPManager.FivehrOffer, () => Hub.PurchaseOffer5Hr()),
                (MyIAPManager.TenhrOffer, () => Hub.PurchaseOffer10Hr()),
                (MyIAPManager.One_hr_special_offer, () => GiveAfterLevel(Hub.PurchaseOffer1)),
                (MyIAPManager.Two_hr_special_offer, () => GiveAfterLevel(Hub.PurchaseOffer2)),
                (MyIAPManager.Five_hr_special_offer, () => GiveAfterLevel(Hub.PurchaseOffer5Hr)),
            ])
        {
            all[product] = () =>
            {
                begin();
                AchievementManager.Instance.Alive()?.CommonAchievements_53();
            };
        }

        all[MyIAPManager.ProductIDOneMonthFree] = () => Hub.PurchaseUnlimitedOffer();
        all[MyIAPManager.ProductIDCoins_NoAds] = () => _ = Hub.PurchaseNoAds();
        all[MyIAPManager.ProductIDCoins_Keys_Offer] = () =>
        {
            GiveGold(300);
            _ = Hub.PurchaseNoAds();
            Hub.PurchaseOneDayOffer();
            Hub.AfterSave(() => MyIAPManager.GetInstance.oneDayOfferCollected?.Invoke());
            AchievementManager.Instance.Alive()?.CommonAchievements_50();
        };
    }

    private static void AddPacks(Dictionary<string, Action> all)
    {
        all[MyIAPManager.ProductIDGoldenPass] = () => Hub.PurchaseGoldenPass();
        all[MyIAPManager.ProductIDOfferLevelEnd1] = () => Hub.PurchaseLevelEnd1();
        all[MyIAPManager.ProductIDOfferLevelEnd2_780Coins] = () => Hub.PurchaseLevelEnd2();
        all[MyIAPManager.ProductIDOfferLevelEnd3] = () => Hub.PurchaseLevelEnd3();
        all[MyIAPManager.ProductIDOfferLevelEnd4_360Coins] = () => Hub.PurchaseLevelEnd4();
        all[MyIAPManager.ProductIDOfferLevelEnd5] = () => Hub.PurchaseLevelEnd5();
        all[MyIAPManager.ProductIDOfferLevelEnd6_200Coins] = () => Hub.PurchaseLevelEnd6();
        all[MyIAPManager.ProductIDVip1] = () => Hub.PurchaseVIP1();
        all[MyIAPManager.ProductIDVip2] = () => Hub.PurchaseVIP2();
        all[MyIAPManager.ProductIDVip3] = () => Hub.PurchaseVIP3();
        all[MyIAPManager.ProductIDvipPack40Keys] = () => Hub.PurchaseVIP4();
        all[MyIAPManager.ProductIDvipPack350Coins] = () => Hub.PurchaseVIP5();
        all[MyIAPManager.ProductIDdailyrewardsubscription1] = () => _ = Hub.DailyGiftSubscription_1();
        all[MyIAPManager.ProductIDdailyrewardsubscription2] = () => _ = Hub.DailyGiftSubscription_2();
        foreach ((int drawer, string product) in (ReadOnlySpan<(int, string)>)
            [
                (1, MyIAPManager.ProductIDPB1), (2, MyIAPManager.ProductIDPB2), (3, MyIAPManager.ProductIDPB3),
                (4, MyIAPManager.ProductIDPB4), (5, MyIAPManager.ProductIDPB5), (6, MyIAPManager.ProductIDPB6),
            ])
        {
            all[product] = () => Hub.PiggyBankPaidRewardCollect(drawer);
        }

        foreach (int price in (ReadOnlySpan<int>)[10, 20, 30, 40])
        {
            all[$"dailygift_coin_{price}"] = () => GiveDailyGift(() => GiveGold(30));
            all[$"dailygift_key_{price}"] = () => GiveDailyGift(() => GiveKeys(6));
            all[$"dailygift_timer_{price}"] = () => GiveDailyGift(() =>
            {
                Hub.AddTimerCount(900, DataManager.UpdatedByCaller);
                Hub.InvokeOnTimerCollect(15); // Minutes.
            });
            all[$"dailygift_life_{price}"] = () => GiveDailyGift(() =>
            {
                Hub.AddLifeCount(6, DataManager.UpdatedByCaller, Reason);
                Hub.InvokeOnLifeCollect(6);
            });
        }
    }

    private static void AddSpinsAndMultipliers(Dictionary<string, Action> all)
    {
        all[MyIAPManager.ProductIDSubcriptionRewardedAds2x] = () => _ = Hub.OnBuySilverCoinRewarAd2xSubscription();
        all[MyIAPManager.ProductIDSubcriptionRewardedAds3x] = () => _ = Hub.OnBuySilverCoinRewarAd3xSubscription();
        all[MyIAPManager.ProductIDSubcriptionRewardedAds4x] = () => _ = Hub.OnBuySilverCoinRewarAd4xSubscription();
        all[MyIAPManager.ProductSilverCoinRewardx2] = () => Hub.OnBuySilverCoinRewarAdx2();
        all[MyIAPManager.ProductSilverCoinRewardx3] = () => Hub.OnBuySilverCoinRewarAdx3();
        all[MyIAPManager.ProductSilverCoinRewardx4] = () => Hub.OnBuySilverCoinRewarAdx4();
        all[MyIAPManager.ProductIDFreeSpinFirstUpgrade] = () => _ = Hub.FreeSpinWheelFirstUpgrade();
        all[MyIAPManager.ProductIDFreeSpinSecondUpgrade] = () => _ = Hub.FreeSpinWheelSecondUpgrade();
        all[MyIAPManager.ProductIDFreeSpinThirdUpgrade] = () => _ = Hub.FreeSpinWheelThirdUpgrade();
        all[MyIAPManager.ProductIDFreeSpinBuySpins5] = () => Hub.FreeSpinBuy5Spins();
        all[MyIAPManager.ProductIDFreeSpinBuySpins10] = () => Hub.FreeSpinBuy10Spins();
        all[MyIAPManager.ProductIDGet2Spin] = () => Hub.PurchaseSpin();
        all[MyIAPManager.ProductIDSpin12] = () => Hub.GiveHints(16, Reason);
        all[MyIAPManager.ProductIDSpin38] = () => Hub.GiveHints(48, Reason);
    }

    private static void AddForMiniGames(Dictionary<string, Action> all)
    {
        all[MyIAPManager.Product2XEarnedRewardP1] = () => Hub.EarnedCoinsPurchase2XP1();
        all[MyIAPManager.Product3XEarnedRewardP1] = () => Hub.EarnedCoinsPurchase3XP1();
        all[MyIAPManager.Product4XEarnedRewardP1] = () => Hub.EarnedCoinsPurchase4XP1();
        all[MyIAPManager.ProductLifePurchase1] = () => Hub.LifePurchase_less();
        all[MyIAPManager.ProductLifePurchase2] = () => Hub.LifePurchase_more();
        all[MyIAPManager.ProductLifePurchase3] = () => Hub.LifePurchase_more_plus();
        all[MyIAPManager.ProductTimerPurchase1] = () => Hub.TimerPurchase_less();
        all[MyIAPManager.ProductTimerPurchase2] = () => Hub.TimerPurchase_more();
        all[MyIAPManager.ProductTimerPurchase3] = () => Hub.TimerPurchase_more_plus();
        all[MyIAPManager.ProductIdEarnedCoins10Hint] = () => GiveInMiniGame(MyIAPManager.ProductIdEarnedCoins10Hint, MyIAPManager.GetInstance.EarnedCoinsHint);

        // The running mini-game gives these itself, but within this save: otherwise, a crash in between would lose them.
        foreach (string product in (ReadOnlySpan<string>)
            [
                MyIAPManager.DotConnect_Hint1, MyIAPManager.DotConnect_Hint2, MyIAPManager.DotConnect_Hint3,
                MyIAPManager.bubbleshooterproduct_1, MyIAPManager.bubbleshooterproduct_2, MyIAPManager.bubbleshooterproduct_3, MyIAPManager.bubbleshooterproduct_4,
                MyIAPManager.ballshooterbeginnerpack_250coins,
                MyIAPManager.tabtoblast_500coins, MyIAPManager.tabtoblast_1100coins, MyIAPManager.tabtoblast_1800coins,
                MyIAPManager.tabtoblast_2400coins, MyIAPManager.tabtoblast_3000coins, MyIAPManager.tabtoblast_smallpack,
                MyIAPManager.tabtoblast_normalpack, MyIAPManager.tabtoblast_excitingpack, MyIAPManager.tabtoblast_coolpack, MyIAPManager.tabtoblast_bigpack,
            ])
        {
            all[product] = () => GiveInMiniGame(product, MyIAPManager.GetInstance.EarnedCoinsPurchased is { } give ? () => give(product) : null);
        }
    }

    /// <summary>
    /// Lets the running mini-game give the player a product that only it knows. If none is running any more, saves the product for the next one that opens.
    /// </summary>
    /// <param name="give">The method of the mini-game that gives the product; null if none is running.</param>
    private static void GiveInMiniGame(string product, Action? give)
    {
        if (give != null)
            give();
        else
            Hub.gameData.OwedToSmallGames.Add(product);
    }

    private static void GiveGold(int amount)
    {
        Hub.AddGoldCoinCount(amount, DataManager.UpdatedByCaller, Reason);
        Hub.InvokeOnGoldCoinCollect(amount);
    }

    /// <summary>Gives gold, and saves how much was bought, because later offers are chosen by it.</summary>
    private static void GiveGoldOfStore(int amount)
    {
        GiveGold(amount);
        Hub.ActivateActionBasedCoin(amount);
    }

    private static void GiveKeys(int amount)
    {
        Hub.AddKeyCount(amount, DataManager.UpdatedByCaller, Reason);
        Hub.InvokeOnKeyCollect(amount);
    }

    private static void GiveAfterLevel(Action begin)
    {
        begin();
        Hub.AfterSave(() => Hub.onLevelEndComplete?.Invoke(2));
    }

    private static void GiveDailyGift(Action give)
    {
        give();
        Hub.OnDailyGiftAdWatched?.Invoke(); // Also for bought gifts: DailyGiftPage marks them as taken, in the same save.
    }
}
