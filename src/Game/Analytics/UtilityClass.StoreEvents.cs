namespace Zeph;

/// <summary>Sales, and sponsors' cards that were watched.</summary>
public static partial class UtilityClass
{
    public static void AnalyticsEarnedCoinPuzzleBtn() => Tell("EARNEDCOINGAMEBTN", "EARNEDCOINGAME_BTN");

    public static void AnalyticsRewardedAdOpen() => Tell("REWARDED_AD_OPEN", "REWARDED_AD_OPEN");

    public static void AnalyticsRewardedBtnClicked() => Tell("REWARDED_AD_CLICKED", "REWARDED_AD_CLICKED");

    public static void AnalyticsRewardedAdKeyOpen() => Tell("REWARDED_AD_OPEN_KEY", "REWARDED_AD_OPEN_KEY");

    public static void AnalyticsRewardedKeyBtnClicked() => Tell("REWARDED_AD_CLICKED_KEY", "REWARDED_AD_CLICKED_KEY");

    public static void AnalyticsInterstitialAdRequest() => Tell("INTERSTITIAL_AD_REQUEST", ("INTERSTITIAL_AD_REQUEST", "INTERSTITIAL_AD"));

    public static void AnalyticsInterstitialAdSuccess() => Tell("INTERSTITIAL_AD_SUCCESS", ("INTERSTITIAL_AD_SUCCESS", "INTERSTITIAL_AD"));

    public static void AnalyticsRewardedAdSuccess() => Tell("REWARDED_AD_SUCCESS", ("REWARD_AD_SUCCESS", "REWARDED_AD"));

    public static void AnalyticsRewardedAd_Key_Success() => Tell("REWARDED_AD_SUCCESS_KEY", ("REWARD_AD_SUCCESS_KEY", "REWARDED_AD"));

    public static void AnalyticsRewardedInterstitialAdRequest() =>
        Tell("REWARDED_INTERSTITIAL_AD_REQUEST", ("REWARDED_INTERSTITIAL_AD_REQUEST", "REWARDED_INTERSTITIAL_AD"));

    public static void AnalyticsRewardedInterstitialFail() =>
        Tell("REWARDED_INTERSTITIAL_AD_FAIL", ("REWARDED_INTERSTITIAL_AD_FAIL", "REWARDED_INTERSTITIAL_AD"));

    public static void AnalyticsRewardedInterstitialAdSuccess() =>
        Tell("REWARDED_INTERSTITIAL_AD_SUCCESS", ("REWARDED_INTERSTITIAL_AD_SUCCESS", "REWARDED_INTERSTITIAL_AD"));

    public static void AnalyticsAdNetwork(string adnetwork) => Tell("ADNETWORK", ("ADNETWORK", $"ADNETWORK_{adnetwork}"));

    public static void AnalyticsGoldCoinSuperDeal() => Tell("GOLD_COIN_SUPER_DEAL_BUY", ("GOLD_COIN_SUPER_DEAL_BUY", "GOLD_COIN_SUPER_DEAL"));

    public static void AnalyticsGoldenPass() => Tell("GOLDEN_PASS_BUY", ("GOLDEN_PASS_BUY", "GOLDEN_PASS"));

    public static void AnalyticsLeastGoldCoin() =>
        Tell("LEAST_GOLD_COIN", ("LEAST_GOLD_COIN_PLACE", UtilityData.LeastGoldCoinClickPlace == 0 ? "Main Menu" : "Store"));

    public static void AnalyticsFreeSpinFirstUpgrade() => Tell("FREE_SPIN_FIRST_UPGRADE", ("FREE_SPIN_FIRST_UPGRADE", "FREE_SPIN_FIRST_UPGRADE"));

    public static void AnalyticsFreeSpinSecondUpgrade() => Tell("FREE_SPIN_SECOND_UPGRADE", ("FREE_SPIN_SECOND_UPGRADE", "FREE_SPIN_SECOND_UPGRADE"));

    public static void AnalyticsFreeSpinThirdUpgrade() => Tell("FREE_SPIN_THIRD_UPGRADE", ("FREE_SPIN_THIRD_UPGRADE", "FREE_SPIN_THIRD_UPGRADE"));

    public static void AnalyticsFreeSpinBuy5() => Tell("FREE_SPIN_BUY_5", ("FREE_SPIN_BUY_5", "FREE_SPIN_BUY_5"));

    public static void AnalyticsFreeSpinBuy10() => Tell("FREE_SPIN_BUY_10", ("FREE_SPIN_BUY_10", "FREE_SPIN_BUY_10"));

    public static void AnalyticsLogSpendCurrencyEvent(string item, string price) =>
        Tell("spend_virtual_currency", ("currency", "USD"), ("item_name", item), ("item_price", price));
}
