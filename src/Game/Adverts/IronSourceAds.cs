using Zeph;

namespace Korb_Mirel;

/// <summary>The network that is switched on: cards that pay.</summary>
public sealed class IronSourceRewardedAdsManager
{
    private readonly CardPlace _place = new(UtilityData.rewardedAdIdAndroid, static () => UtilityClass.AnalyticsAdNetwork("HOUSE"));

    public static IronSourceRewardedAdsManager instance { get; private set; } = new();

    public bool isAdLoading => _place.IsLoading;

    public void LoadRewarded()
    {
        if (!UtilityData.DisableIronsourceAds)
            _place.Load();
    }

    public void ShowRewarded()
    {
        if (!UtilityData.DisableIronsourceAds && !isAdLoading)
            _place.Show(RewardedAdManager.instance.GiveReward);
    }

    public bool IsRewardedAvailable()
    {
        LoadRewarded();
        return _place.IsReady;
    }
}

/// <summary>The same network: cards between two steps, which pay nothing.</summary>
public sealed partial class IronSourceInterstitialAdsManagerOld
{
    private readonly CardPlace _place = new(UtilityData.intertitialAdIdAndroid);

    public static IronSourceInterstitialAdsManagerOld instance { get; private set; } = new();

    public void LoadInterstitialAds()
    {
        if (!UtilityData.DisableIronsourceAds)
            _place.Load();
    }

    public void ShowInterstitialAds()
    {
        if (UtilityData.DisableIronsourceAds)
            return;
        if (_place.IsReady)
            UtilityClass.ResetLastAdSeenTime();
        _place.Show(null);
    }

    public bool IsIntertitialAdsAvailable()
    {
        LoadInterstitialAds();
        return _place.IsReady;
    }
}
