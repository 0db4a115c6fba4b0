// Which ads may be shown now, and showing them with the ad network that is switched on.
using Korb_Mirel;

namespace Zeph;

public static partial class UtilityClass
{
    private static GameData Player => DataManager.Instance.gameData;

    /// <summary>Whether an interstitial ad may be shown now: nothing forbids it, and some minutes have passed since the last one.</summary>
    public static bool CheckCanPlayInterstitialAd() => CheckCanPlayInterstitialAdLevelLoading() && IsAdTime;

    /// <summary>Whether an interstitial ad may be shown while a level loads. The time since the last one doesn't matter.</summary>
    public static bool CheckCanPlayInterstitialAdLevelLoading() => Player is { noAds: false, PackType6: false, PackType7: false };

    /// <summary>Whether an interstitial ad is loaded. If not, the ad network begins to load one.</summary>
    public static bool isIntertitialAdsAvailable() => !Player.noAds && (
        !UtilityData.DisableGoogleAds ? InterstitialAdManager.instance.IsInterstitialAdAvailable()
        : !UtilityData.DisableTamberAds ? IntertitialAdsTamber.Instance.IsAdLoaded
        : !UtilityData.DisableIronsourceAds && IronSourceInterstitialAdsManagerOld.instance.IsIntertitialAdsAvailable());

    /// <summary>Whether a rewarded ad is loaded. These are shown even to players who have bought days without ads.</summary>
    public static bool isRewardedAdsAvailable() =>
        !UtilityData.DisableGoogleAds ? RewardedAdManager.instance.IsRewardedAdAvailable()
        : !UtilityData.DisableTamberAds ? RewardedAdsTamber.Instance.IsAdLoaded
        : !UtilityData.DisableIronsourceAds && IronSourceRewardedAdsManager.instance.IsRewardedAvailable();

    /// <summary>Shows a rewarded ad. <see cref="GameData.RewardedAdID"/> must say what for: see <see cref="AdPurpose"/>.</summary>
    public static void ShowRewardedAds()
    {
        IronSourceRewardedAdsManager.instance.ShowRewarded();
        RewardedAdManager.instance.ShowRewardedAdsCor();
        RewardedAdsTamber.Instance.ShowAd();
    }

    /// <summary>Shows an interstitial ad, if some minutes have passed since the last one.</summary>
    public static void PlayInterstitialAdInLevel()
    {
        if (Player.noAds || !IsAdTime)
            return;
        ResetLastAdSeenTime();
        PlayIntertitialAd();
    }

    /// <summary>Shows an interstitial ad, however short ago the last one was.</summary>
    public static void PlayIntertitialAd()
    {
        if (Player.noAds)
            return;
        IronSourceInterstitialAdsManagerOld.instance.ShowInterstitialAds();
        InterstitialAdManager.instance.ShowIntertitialAdsCor();
        IntertitialAdsTamber.Instance.ShowInterstitialAd();
    }

    /// <summary>Restarts the minutes that must pass before the next interstitial ad.</summary>
    public static void ResetLastAdSeenTime()
    {
        UtilityData.IsAdShown = true;
        UtilityData.LastAdTime = Now;
    }

    /// <summary>How many whole days without ads the player has left. Days bought separately and days of packs don't add up: the longer time counts.</summary>
    public static float ReturnHowManyDaysLeftForNoAds(GameData data, DateTime now)
    {
        return data.noAds ? Math.Max(DaysLeft(data.quorTimeSpanNoAds, UtilityData.NOADSDAYS), DaysLeft(data.TimeSpanAdsFreeCoins, data.NumOfDaysCheckCoinsAdsFree)) : 0;

        int DaysLeft(QuorTimeSpanNoAds pass, int days) =>
            pass is { initialCheck: true, completed: false } && pass.StartTime is { } bought ? (int)(bought.AddDays(days) - now).TotalDays : 0;
    }

    private static bool IsAdTime =>
        !NoInterstitialAds.IsShown && (!UtilityData.IsAdShown || (Now - UtilityData.LastAdTime).TotalSeconds > UtilityData.AdIntervalTime);
}
