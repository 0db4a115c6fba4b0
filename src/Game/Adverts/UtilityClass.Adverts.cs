using Korb_Mirel;

namespace Zeph;

/// <summary>Whether an advert may interrupt the player now. Passes keep them away, and between two there are some minutes.</summary>
public static partial class UtilityClass
{
    private static GameData Player => DataManager.Instance.gameData;

    public static bool CheckCanPlayInterstitialAd() => CheckCanPlayInterstitialAdLevelLoading() && IsAdTime;

    /// <summary>While a level loads, the time since the last one doesn't matter.</summary>
    public static bool CheckCanPlayInterstitialAdLevelLoading() => Player is { noAds: false, PackType6: false, PackType7: false };

    /// <summary>Of the networks, the first that is switched on answers. Asking makes it fetch one for the next time.</summary>
    public static bool isIntertitialAdsAvailable() => !Player.noAds && (
        !UtilityData.DisableGoogleAds ? InterstitialAdManager.instance.IsInterstitialAdAvailable()
        : !UtilityData.DisableTamberAds ? IntertitialAdsTamber.Instance.IsAdLoaded
        : !UtilityData.DisableIronsourceAds && IronSourceInterstitialAdsManagerOld.instance.IsIntertitialAdsAvailable());

    /// <summary>Also with a pass against adverts: these are presents.</summary>
    public static bool isRewardedAdsAvailable() =>
        !UtilityData.DisableGoogleAds ? RewardedAdManager.instance.IsRewardedAdAvailable()
        : !UtilityData.DisableTamberAds ? RewardedAdsTamber.Instance.IsAdLoaded
        : !UtilityData.DisableIronsourceAds && IronSourceRewardedAdsManager.instance.IsRewardedAvailable();

    /// <summary>Each network that is switched on tries; the first card that is shown keeps off the others.</summary>
    public static void ShowRewardedAds()
    {
        IronSourceRewardedAdsManager.instance.ShowRewarded();
        RewardedAdManager.instance.ShowRewardedAdsCor();
        RewardedAdsTamber.Instance.ShowAd();
    }

    public static void PlayInterstitialAdInLevel()
    {
        if (Player.noAds || !IsAdTime)
            return;
        ResetLastAdSeenTime();
        PlayIntertitialAd();
    }

    /// <summary>At once, whatever was shown before.</summary>
    public static void PlayIntertitialAd()
    {
        if (Player.noAds)
            return;
        IronSourceInterstitialAdsManagerOld.instance.ShowInterstitialAds();
        InterstitialAdManager.instance.ShowIntertitialAdsCor();
        IntertitialAdsTamber.Instance.ShowInterstitialAd();
    }

    public static void ResetLastAdSeenTime()
    {
        UtilityData.IsAdShown = true;
        UtilityData.LastAdTime = Now;
    }

    /// <summary>Whole days until adverts come back. Of what was bought for itself and what came with a pack, the later end counts.</summary>
    public static float ReturnHowManyDaysLeftForNoAds(GameData data, DateTime now)
    {
        return data.noAds ? Math.Max(DaysLeft(data.quorTimeSpanNoAds, UtilityData.NOADSDAYS), DaysLeft(data.TimeSpanAdsFreeCoins, data.NumOfDaysCheckCoinsAdsFree)) : 0;

        int DaysLeft(QuorTimeSpanNoAds pass, int days) =>
            pass is { initialCheck: true, completed: false } && pass.Moment is { } bought ? (int)(bought.AddDays(days) - now).TotalDays : 0;
    }

    private static bool IsAdTime =>
        !NoSponsors.IsShown && (!UtilityData.IsAdShown || (Now - UtilityData.LastAdTime).TotalSeconds > UtilityData.AdIntervalTime);
}
