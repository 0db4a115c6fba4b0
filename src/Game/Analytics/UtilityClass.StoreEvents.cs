namespace Zeph;

// Events of purchases and adverts.
public static partial class UtilityClass
{
    public static void AnalyticsEarnedCoinPuzzleBtn() => LogEvent("EARNEDCOINGAMEBTN", "EARNEDCOINGAME_BTN");

    public static void AnalyticsRewardedAdOpen() => LogEvent("REWARDED_AD_OPEN", "REWARDED_AD_OPEN");

    public static void AnalyticsRewardedBtnClicked() => LogEvent("REWARDED_AD_CLICKED", "REWARDED_AD_CLICKED");

    public static void AnalyticsRewardedAdKeyOpen() => LogEvent("REWARDED_AD_OPEN_KEY", "REWARDED_AD_OPEN_KEY");

    public static void AnalyticsRewardedKeyBtnClicked() => LogEvent("REWARDED_AD_CLICKED_KEY", "REWARDED_AD_CLICKED_KEY");

    public static void AnalyticsInterstitialAdRequest() => LogEvent("INTERSTITIAL_AD_REQUEST", ("INTERSTITIAL_AD_REQUEST", "INTERSTITIAL_AD"));

    public static void AnalyticsInterstitialAdSuccess() => LogEvent("INTERSTITIAL_AD_SUCCESS", ("INTERSTITIAL_AD_SUCCESS", "INTERSTITIAL_AD"));

    public static void AnalyticsRewardedAdSuccess() => LogEvent("REWARDED_AD_SUCCESS", ("REWARD_AD_SUCCESS", "REWARDED_AD"));

    public static void AnalyticsRewardedAd_Key_Success() => LogEvent("REWARDED_AD_SUCCESS_KEY", ("REWARD_AD_SUCCESS_KEY", "REWARDED_AD"));

    public static void AnalyticsRewardedInterstitialAdRequest() =>
        LogEvent("REWARDED_INTERSTITIAL_AD_REQUEST", ("REWARDED_INTERSTITIAL_AD_REQUEST", "REWARDED_INTERSTITIAL_AD"));

    public static void AnalyticsRewardedInterstitialFail() =>
        LogEvent("REWARDED_INTERSTITIAL_AD_FAIL", ("REWARDED_INTERSTITIAL_AD_FAIL", "REWARDED_INTERSTITIAL_AD"));

    public static void AnalyticsRewardedInterstitialAdSuccess() =>
        LogEvent("REWARDED_INTERSTITIAL_AD_SUCCESS", ("REWARDED_INTERSTITIAL_AD_SUCCESS", "REWARDED_INTERSTITIAL_AD"));

    public static void AnalyticsAdNetwork(string adnetwork) => LogEvent("ADNETWORK", ("ADNETWORK", $"ADNETWORK_{adnetwork}"));

    public static void AnalyticsNoADsBuy() => LogEvent("NO_ADS_BUY", ("NO_ADS_BUY", "NO_ADS"));

    public static void AnalyticsGoldCoinSuperDeal() => LogEvent("GOLD_COIN_SUPER_DEAL_BUY", ("GOLD_COIN_SUPER_DEAL_BUY", "GOLD_COIN_SUPER_DEAL"));

    public static void AnalyticsGoldenPass() => LogEvent("GOLDEN_PASS_BUY", ("GOLDEN_PASS_BUY", "GOLDEN_PASS"));

    public static void AnalyticsLeastGoldCoin() =>
        LogEvent("LEAST_GOLD_COIN", ("LEAST_GOLD_COIN_PLACE", UtilityData.LeastGoldCoinClickPlace == 0 ? "Main Menu" : "Store"));

    public static void AnalyticsFreeSpinFirstUpgrade() => LogEvent("FREE_SPIN_FIRST_UPGRADE", ("FREE_SPIN_FIRST_UPGRADE", "FREE_SPIN_FIRST_UPGRADE"));

    public static void AnalyticsFreeSpinSecondUpgrade() => LogEvent("FREE_SPIN_SECOND_UPGRADE", ("FREE_SPIN_SECOND_UPGRADE", "FREE_SPIN_SECOND_UPGRADE"));

    public static void AnalyticsFreeSpinThirdUpgrade() => LogEvent("FREE_SPIN_THIRD_UPGRADE", ("FREE_SPIN_THIRD_UPGRADE", "FREE_SPIN_THIRD_UPGRADE"));

    public static void AnalyticsFreeSpinBuy5() => LogEvent("FREE_SPIN_BUY_5", ("FREE_SPIN_BUY_5", "FREE_SPIN_BUY_5"));

    public static void AnalyticsFreeSpinBuy10() => LogEvent("FREE_SPIN_BUY_10", ("FREE_SPIN_BUY_10", "FREE_SPIN_BUY_10"));

    public static void AnalyticsLogSpendCurrencyEvent(string item, string price) =>
        LogEvent("spend_virtual_currency", ("currency", "USD"), ("item_name", item), ("item_price", price));
}
