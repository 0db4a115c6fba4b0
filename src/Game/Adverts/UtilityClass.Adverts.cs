using Korb_Mirel;

namespace Zeph;

/// <summary>Whether an advert may interrupt the player now. Passes keep them away, and between two there are some minutes.</summary>
public static partial class UtilityClass
{
    /// <summary>None belongs to this version of the game, so there are no adverts.</summary>
    public static IAdNetwork? AdNetwork;

    private static GameData Player => DataManager.Instance.gameData;

    public static bool CheckCanPlayInterstitialAd() => CheckCanPlayInterstitialAdLevelLoading() && IsAdTime;

    /// <summary>While a level loads, the time since the last one doesn't matter.</summary>
    public static bool CheckCanPlayInterstitialAdLevelLoading() => Player is { noAds: false, PackType6: false, PackType7: false };

    /// <summary>Only the first one of a run.</summary>
    public static bool CheckCanPlayLevelInterstitialAd() => CheckCanPlayInterstitialAdLevelLoading() && !UtilityData.IsAdShown;

    public static bool isIntertitialAdsAvailable() => !Player.noAds && AdNetwork is { HasInterstitial: true };

    public static bool isRewardedAdsAvailable() => !Player.noAds && AdNetwork is { HasRewarded: true };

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
        if (!Player.noAds)
            AdNetwork?.ShowInterstitial();
    }

    public static void ResetLastAdSeenTime()
    {
        UtilityData.IsAdShown = true;
        UtilityData.LastAdTime = Now;
    }

    /// <summary>Whole days until adverts come back.</summary>
    public static float ReturnHowManyDaysLeftForNoAds(GameData data, DateTime now)
    {
        QuorTimeSpanNoAds pass = data.quorTimeSpanNoAds;
        if (!data.noAds || !pass.initialCheck || pass.completed || pass.Moment is not { } bought)
            return 0;
        return (int)(bought.AddDays(UtilityData.NOADSDAYS) - now).TotalDays;
    }

    private static bool IsAdTime => !UtilityData.IsAdShown || (Now - UtilityData.LastAdTime).TotalSeconds > UtilityData.AdIntervalTime;
}
