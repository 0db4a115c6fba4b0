using Zeph;

namespace Korb_Mirel;

/// <summary>Cards that pay for silver coins, better keys, gifts and turns of the wheel, or double what a level has brought.</summary>
public sealed partial class RewardedIntertitialAds
{
    private readonly CardPlace _place = new(UtilityData.rewardedInterstitialAdIdKeysAndroid, loaded: Tell);

    public static RewardedIntertitialAds instance { get; private set; } = new();

    private static DataManager Hub => DataManager.Instance;

    public void ShowRewardedIntertitialAdsCorForDouble() => Show(CardRewards.GiveDouble);

    public void ShowRewardedIntertitialAdsCorForStore()
    {
        if (Hub.gameData.isInRussia)
            YandexRewardedAds.instance.LoadAndShow();
        else
            Show(CardRewards.GiveStore);
    }

    private static void Tell(bool isHere)
    {
        if (isHere)
            UtilityClass.AnalyticsRewardedInterstitialAdRequest();
        else
            UtilityClass.AnalyticsRewardedInterstitialFail();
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
