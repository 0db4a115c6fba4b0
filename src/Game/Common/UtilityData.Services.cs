namespace Zeph;

public static partial class UtilityData
{
    // What is switched on. With these, adverts come from the one network that mediates between the others.
    public static bool CanShowAds = true;
    public static bool CanShowRewardedAds = true;
    public static bool DisableIronsourceAds;
    public static bool DisableTamberAds = true;
    public static bool DisableGoogleAds = true;
    public static bool DisableHuaweiAds = true;
    public static bool UseHuaweiPurchases;
    public static bool STOP_INTERTITIAL_ADS;
    public static bool NeedBannerAds;
    public static bool DEACTIVATE_BEHAVIOUR_OFFER = true;
    public static bool RussianApk = true;
    public static bool LeaderboardTesting;

    // The places where adverts are shown, as the networks know them.
    public const string intertitialAdIdAndroid = "between-levels";
    public const string rewardedAdIdAndroid = "reward";
    public const string rewardedAdIdKeysAndroid = "reward-keys";
    public const string rewardedInterstitialAdIdKeysAndroid = "reward-between-levels";
    public const string BannerAdsId = "banner";
    public const string RewardedAdIdYandex = "reward";
    public const string IntertitialAdIdYandex = "between-levels";
    public const string IronSourceAppKey = "adventure"; // Nine characters, as the network wants it.

    /// <summary>For the links that players send each other.</summary>
    public static string key = BuildSetting.Get("LinkKey");
    public static string iv = BuildSetting.Get("LinkVector");
}
