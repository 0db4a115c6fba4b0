using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Shows rewarded ads for silver coins, keys, daily gifts and turns of the wheel of fortune, and those that give two keys in place of one for a completed
/// level.
/// </summary>
public sealed partial class RewardedIntertitialAds
{
    private readonly AdPlacement _placement = new(UtilityData.rewardedInterstitialAdIdKeysAndroid, onLoadEnd: ReportLoad);

    public static RewardedIntertitialAds instance { get; private set; } = new();

    private static DataManager Hub => DataManager.Instance;

    public void ShowRewardedIntertitialAdsCorForDouble() => Show(AdRewards.GiveDouble);

    /// <summary>
    /// Shows a rewarded ad. When the player has watched it, they get the reward that <see cref="GameData.RewardedAdID"/> names: set that before. If no ad can
    /// be loaded, a message says so in the store and in levels.
    /// </summary>
    public void ShowRewardedIntertitialAdsCorForStore()
    {
        if (Hub.gameData.isInRussia)
            YandexRewardedAds.instance.LoadAndShow();
        else
            Show(AdRewards.GiveStore);
    }

    private static void ReportLoad(bool isLoaded)
    {
        if (isLoaded)
            UtilityClass.AnalyticsRewardedInterstitialAdRequest();
        else
            UtilityClass.AnalyticsRewardedInterstitialFail();
    }

    private void Show(Action giveReward) => _placement.Show(
        () =>
        {
            UtilityClass.AnalyticsRewardedInterstitialAdSuccess();
            giveReward();
        },
        () =>
        {
            UtilityData.rewardedIntertitialAdsShowInLevelLoading = false;
            Hub.RewardedIntertitialAdsClosed?.Invoke();
        });
}
