using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Shows rewarded ads of the ad network that <see cref="UtilityData.DisableGoogleAds"/> switches off. Other managers use <see cref="GiveReward"/>, too.
/// </summary>
public sealed partial class RewardedAdManager
{
    private readonly AdPlacement _placement = new(UtilityData.rewardedAdIdAndroid, UtilityClass.AnalyticsRewardedAdOpen);

    public static RewardedAdManager instance { get; private set; } = new();

    /// <summary>Whether the player has earned a mini-game's reward by the ad that is still open. It is given when the ad has closed.</summary>
    public bool giveEarnedCoinsReward { get; private set; }

    public bool IsLoadingAd => _placement.IsLoading;

    private static bool IsOn => !UtilityData.DisableGoogleAds && UtilityData.CanShowRewardedAds;

    private static bool IsOnlyNetwork => UtilityData.DisableIronsourceAds && UtilityData.DisableTamberAds && !UtilityData.DisableGoogleAds;

    public void ShowRewardedAdsCor()
    {
        if (IsOn && !IsLoadingAd)
            _placement.Show(GiveReward, GiveEarnedCoins);
    }

    public bool IsRewardedAdAvailable() => _placement.IsReady;

    /// <summary>
    /// Gives the reward that <see cref="GameData.RewardedAdID"/> names, when the player has watched an ad. If this class's ad network is the only one that is
    /// on, the reward of a mini-game waits until the ad has closed.
    /// </summary>
    public void GiveReward()
    {
        giveEarnedCoinsReward = IsOnlyNetwork && DataManager.Instance.gameData.RewardedAdID == AdPurpose.EarnedCoins;
        AdRewards.GiveMain(giveEarnedCoinsReward);
    }

    private void GiveEarnedCoins()
    {
        if (!giveEarnedCoinsReward)
            return;
        giveEarnedCoinsReward = false;
        DataManager.Instance.GiveEarnedCoinsRewardWatchAds?.Invoke();
    }
}

/// <summary>
/// Shows rewarded ads for keys. They have an ad unit of their own, and are shown even while <see cref="UtilityData"/> disables all ad networks.
/// </summary>
public sealed partial class RewardedAdManagerKeys
{
    private readonly AdPlacement _placement = new(UtilityData.rewardedAdIdKeysAndroid, UtilityClass.AnalyticsRewardedAdKeyOpen);

    public static RewardedAdManagerKeys instance { get; private set; } = new();

    public void ShowRewardedAdsCor() => _placement.Show(AdRewards.GiveKeys, () => DataManager.Instance.enableAdsKeysBtn?.Invoke());
}
