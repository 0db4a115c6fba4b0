namespace Zeph;

public static partial class UtilityData
{
    // Switches for ads and their networks. Of the three networks, one is on.
    public static bool CanShowAds = true;
    public static bool CanShowRewardedAds = true;
    public static bool DisableIronsourceAds;
    public static bool DisableTamberAds = true;
    public static bool DisableGoogleAds = true;
    public static bool STOP_INTERTITIAL_ADS;
    public static bool NeedBannerAds; // Shows banners outside of mini-games, too.

    // The names of the ad units.
    public const string intertitialAdIdAndroid = "between-levels";
    public const string rewardedAdIdAndroid = "reward";
    public const string rewardedAdIdKeysAndroid = "reward-keys";
    public const string rewardedInterstitialAdIdKeysAndroid = "reward-between-levels";
    public const string AppOpenAdId = "app-open";
    public const string BannerAdsId = "banner";
    public const string RewardedAdIdYandex = "reward";
}
