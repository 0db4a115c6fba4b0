using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Shows rewarded ads of the ad network that <see cref="UtilityData.DisableTamberAds"/> switches off. Unlike rewarded ads of the other networks, they delay the
/// next interstitial ad.
/// </summary>
public sealed partial class RewardedAdsTamber
{
    private readonly AdPlacement _placement = new(UtilityData.rewardedAdIdAndroid);

    public static RewardedAdsTamber Instance { get; private set; } = new();

    public bool IsAdLoaded => _placement.IsReady;

    /// <param name="done">Called when the ad has closed, or if there is none. Never called while the network is switched off.</param>
    public void ShowAd(Action? done = null)
    {
        if (UtilityData.DisableTamberAds)
            return;
        UtilityClass.ResetLastAdSeenTime();
        _placement.Show(RewardedAdManager.instance.GiveReward, done);
    }
}

/// <summary>Shows interstitial ads of the ad network that <see cref="UtilityData.DisableTamberAds"/> switches off.</summary>
public sealed partial class IntertitialAdsTamber
{
    private readonly AdPlacement _placement = new(UtilityData.intertitialAdIdAndroid);

    public static IntertitialAdsTamber Instance { get; private set; } = new();

    public bool IsAdLoaded => _placement.IsReady;

    public void ShowInterstitialAd(Action? done = null)
    {
        if (UtilityData.DisableTamberAds)
            return;
        UtilityClass.ResetLastAdSeenTime();
        _placement.Show(null, done);
    }
}
