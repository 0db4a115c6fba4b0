using Zeph;

namespace Korb_Mirel;

/// <summary>Cards that pay for silver coins, better keys, gifts and turns of the wheel, or double what a level has brought.</summary>
public sealed class RewardedIntertitialAds
{
    private readonly CardPlace _place = new(UtilityData.rewardedInterstitialAdIdKeysAndroid);

    public static RewardedIntertitialAds instance { get; private set; } = new();

    public bool IsLoadingAd => _place.IsLoading;
    public bool IsShowingAd => _place.IsShowing;

    private static DataManager Hub => DataManager.Instance;

    public void ShowRewardedIntertitialAdsCor() => Show(GiveReward);

    public void ShowRewardedIntertitialAdsCorForDouble() => Show(CardRewards.GiveDouble);

    public void ShowRewardedIntertitialAdsCorForStore()
    {
        if (Hub.gameData.isInRussia)
            YandexRewardedAds.instance.LoadAndShow();
        else
            Show(CardRewards.GiveStore);
    }

    public void LoadRewardedIntertialAdsCor() => _place.Load();

    public bool IsRewardedInterstitialAdAvailable() => _place.IsReady;

    /// <summary>Silver keys, within a level.</summary>
    public void GiveReward()
    {
        Hub.popUpExit?.Invoke();
        Hub.GiveRewardedIntertitialAds?.Invoke();
        Hub.AddWatchCount();
    }

    private void Show(Action give) => _place.Show(
        () =>
        {
            UtilityClass.AnalyticsRewardedInterstitialAdSuccess();
            give();
        },
        () =>
        {
            UtilityData.rewardedIntertitialAdsShowInLevelLoading = false;
            Hub.RewardedIntertitialAdsClosed?.Invoke();
        });
}
