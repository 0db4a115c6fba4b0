using Zeph;

namespace Korb_Mirel;

/// <summary>Shows rewarded ads of the only ad network that is on. <see cref="UtilityData.DisableIronsourceAds"/> can switch it off.</summary>
public sealed class IronSourceRewardedAdsManager
{
    private readonly AdPlacement _placement = new(UtilityData.rewardedAdIdAndroid, static () => UtilityClass.AnalyticsAdNetwork("HOUSE"));

    public static IronSourceRewardedAdsManager instance { get; private set; } = new();

    public bool isAdLoading => _placement.IsLoading;

    public void LoadRewarded()
    {
        if (!UtilityData.DisableIronsourceAds)
            _placement.Load();
    }

    public void ShowRewarded()
    {
        if (!UtilityData.DisableIronsourceAds && !isAdLoading)
            _placement.Show(RewardedAdManager.instance.GiveReward);
    }

    public bool IsRewardedAvailable()
    {
        LoadRewarded();
        return _placement.IsReady;
    }
}

/// <summary>Shows interstitial ads of the only ad network that is on. <see cref="UtilityData.DisableIronsourceAds"/> can switch it off.</summary>
public sealed partial class IronSourceInterstitialAdsManagerOld
{
    private readonly AdPlacement _placement = new(UtilityData.intertitialAdIdAndroid);

    public static IronSourceInterstitialAdsManagerOld instance { get; private set; } = new();

    public void LoadInterstitialAds()
    {
        if (!UtilityData.DisableIronsourceAds)
            _placement.Load();
    }

    public void ShowInterstitialAds()
    {
        if (UtilityData.DisableIronsourceAds)
            return;
        if (_placement.IsReady)
            UtilityClass.ResetLastAdSeenTime();
        _placement.Show(null);
    }

    public bool IsIntertitialAdsAvailable()
    {
        LoadInterstitialAds();
        return _placement.IsReady;
    }
}
