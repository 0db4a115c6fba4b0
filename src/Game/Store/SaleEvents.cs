using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Logs purchases for analytics. The prices here are only labels for the log; players see and pay those of <see cref="MyIAPManager.Products"/>.
/// </summary>
internal static class SaleEvents
{
    private static readonly Dictionary<string, string> _prices = List(
        ("0.12", "goldcoin_10 dailygift_coin_10 dailygift_key_10 dailygift_timer_10 dailygift_life_10"),
        ("0.24", "dailygift_coin_20 dailygift_key_20 dailygift_timer_20 dailygift_life_20"),
        ("0.36", "dailygift_coin_30 dailygift_key_30 dailygift_timer_30 dailygift_life_30"),
        ("0.48", "dailygift_coin_40 dailygift_key_40 dailygift_timer_40 dailygift_life_40"),
        ("0.99", "goldcoin_50 goldcoin_60 goldcoin_65 key_10 freespinbuy_5 freespinupgrade_1 product2xearnedrewardp1 timerpurchase1 lifepurchase1"),
        ("1.99", "goldcoin_110 goldcoin_130 goldcoin_135 key_22 freespinbuy_10 freespinupgrade_2 product3xearnedrewardp1 timerpurchase2 lifepurchase2"),
        ("2.99", "goldcoin_165 goldcoin_195 goldcoin_205 key_35 up_1hr2 freespinupgrade_3 product4xearnedrewardp1 timerpurchase3 lifepurchase3"),
        ("4.99", "goldcoin_300 goldcoin_350 goldcoin_365 key_63 up_2hr pack_2 offer_1"),
        ("5.99", "keys_72 key_100"),
        ("9.99", "goldcoin_650 goldcoin_750 goldcoin_775 keys_130 keys_160 pack_3_new"),
        ("11.99", "keys_160_recommended"),
        ("12.99", "keys_221 wup_1hr"),
        ("19.99", "goldcoin_1400 goldcoin_1600 goldcoin_1650 wup_2hr"),
        ("29.99", "goldcoin_2250 goldcoin_2550 goldcoin_2625"),
        ("49.99", "goldcoin_4375 goldcoin_5470"),
        ("99.99", "goldcoin_10000 goldcoin_12500"),
        ("2.99$", "one_hr_special_offer"),
        ("4.99$", "two_hr_special_offer dailyrewardsubscription1"),
        ("9.99$", "dailyrewardsubscription2"),
        ("85rs", "key_15_b_offer"),
        ("170rs", "key_30_b_offer"),
        ("180rs", "goldcoin_140_b_offer"),
        ("240rs", "vippack_40keys"),
        ("250rs", "key_45_b_offer"),
        ("270rs", "goldcoin_210_b_offer"),
        ("410rs", "key_75_b_offer vippack_350coins"),
        ("490rs", "goldcoin_375_b_offer"),
        ("590rs", "keys_105_offer"),
        ("850rs", "five_hr_offer five_hr_special_offer"),
        ("950rs", "goldcoin_785_b_offer"),
        ("1000rs", "goldcoin_1000_offer"),
        ("1600rs", "ten_hr_offer"),
        ("1900rs", "goldcoin_1660_b_offer"),
        ("2900rs", "goldcoin_2635_b_offer"),
        ("5500rs", "goldcoin_5480_b_offer"),
        ("12000rs", "goldcoin_12525_b_offer"));

    public static void Report(string productId)
    {
        switch (productId)
        {
            case MyIAPManager.ProductIDLeastCoin: UtilityClass.AnalyticsLeastGoldCoin(); break;
            case MyIAPManager.ProductIDCoins_NoAds: UtilityClass.AnalyticsNoADsBuy(); break;
            case MyIAPManager.ProductIDGoldCoinDouble: UtilityClass.AnalyticsGoldCoinSuperDeal(); break;
            case MyIAPManager.ProductIDGoldenPass: UtilityClass.AnalyticsGoldenPass(); break;
            case MyIAPManager.ProductIDFreeSpinFirstUpgrade: UtilityClass.AnalyticsFreeSpinFirstUpgrade(); break;
            case MyIAPManager.ProductIDFreeSpinSecondUpgrade: UtilityClass.AnalyticsFreeSpinSecondUpgrade(); break;
            case MyIAPManager.ProductIDFreeSpinThirdUpgrade: UtilityClass.AnalyticsFreeSpinThirdUpgrade(); break;
            case MyIAPManager.ProductIDFreeSpinBuySpins5: UtilityClass.AnalyticsFreeSpinBuy5(); break;
            case MyIAPManager.ProductIDFreeSpinBuySpins10: UtilityClass.AnalyticsFreeSpinBuy10(); break;
        }

        if (_prices.TryGetValue(productId, out string? price))
            UtilityClass.AnalyticsLogSpendCurrencyEvent(productId, price);
    }

    private static Dictionary<string, string> List(params ReadOnlySpan<(string Price, string Products)> rows)
    {
        var prices = new Dictionary<string, string>();
        foreach ((string price, string products) in rows)
        {
            foreach (string product in products.Split(' '))
                prices.Add(product, price);
        }

        return prices;
    }
}
