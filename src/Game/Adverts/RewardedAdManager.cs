using Zeph;

namespace Korb_Mirel;

/// <summary>Cards that pay, from the first network, and the switch that gives what any network's cards pay for.</summary>
public sealed partial class RewardedAdManager
{
    private readonly CardPlace _place = new(UtilityData.rewardedAdIdAndroid, UtilityClass.AnalyticsRewardedAdOpen);

    public static RewardedAdManager instance { get; private set; } = new();

    /// <summary>Mini-games pay when the card is gone.</summary>
    public bool giveEarnedCoinsReward { get; private set; }

    public bool IsLoadingAd => _place.IsLoading;

    private static bool IsOn => !UtilityData.DisableGoogleAds && UtilityData.CanShowRewardedAds;

    private static bool IsOnlyNetwork => UtilityData.DisableIronsourceAds && UtilityData.DisableTamberAds && !UtilityData.DisableGoogleAds;

    public void ShowRewardedAdsCor()
    {
        if (IsOn && !IsLoadingAd)
            _place.Show(GiveReward, GiveEarnedCoins);
    }

    public bool IsRewardedAdAvailable() => _place.IsReady;

    public void GiveReward()
    {
        giveEarnedCoinsReward = IsOnlyNetwork && DataManager.Instance.gameData.RewardedAdID == CardPurpose.EarnedCoins;
        CardRewards.GiveMain(giveEarnedCoinsReward);
    }

    private void GiveEarnedCoins()
    {
        if (!giveEarnedCoinsReward)
            return;
        giveEarnedCoinsReward = false;
        DataManager.Instance.GiveEarnedCoinsRewardWatchAds?.Invoke();
    }
}

/// <summary>Cards that pay a key, from a unit of their own. No switch turns them off.</summary>
public sealed partial class RewardedAdManagerKeys
{
    private readonly CardPlace _place = new(UtilityData.rewardedAdIdKeysAndroid, UtilityClass.AnalyticsRewardedAdKeyOpen);

    public static RewardedAdManagerKeys instance { get; private set; } = new();

    public void ShowRewardedAdsCor() => _place.Show(CardRewards.GiveKeys, () => DataManager.Instance.enableAdsKeysBtn?.Invoke());
}
