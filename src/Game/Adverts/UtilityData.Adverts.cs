namespace Zeph;

public static partial class UtilityData
{
    // What is switched on. With these, cards come from the one network that mediates between the others.
    public static bool CanShowAds = true;
    public static bool CanShowRewardedAds = true;
    public static bool DisableIronsourceAds;
    public static bool DisableTamberAds = true;
    public static bool DisableGoogleAds = true;
    public static bool STOP_INTERTITIAL_ADS;
    public static bool NeedBannerAds; // Also outside small games.

    // The places where cards are shown, as the networks know them.
    public const string intertitialAdIdAndroid = "between-levels";
    public const string rewardedAdIdAndroid = "reward";
    public const string rewardedAdIdKeysAndroid = "reward-keys";
    public const string rewardedInterstitialAdIdKeysAndroid = "reward-between-levels";
    public const string AppOpenAdId = "app-open";
    public const string BannerAdsId = "banner";
    public const string RewardedAdIdYandex = "reward";
}
