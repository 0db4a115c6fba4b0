// Which ads may be shown now, and showing them with the ad network that is switched on.
using Korb_Mirel;

namespace Zeph;

public static partial class UtilityClass
{
    private static GameData Player => DataManager.Instance.gameData;

    /// <summary>
    /// Whether an interstitial ad may be shown within a level now: the player has neither days without ads nor a pass of five or ten hours, which also stops
    /// ads; no <see cref="NoInterstitialAds"/> forbids it; and some minutes have passed since the last one.
    /// </summary>
    public static bool CheckCanPlayInterstitialAd() => CheckCanPlayInterstitialAdLevelLoading() && IsAdTime;

    /// <summary>
    /// Whether an interstitial ad may be shown while a level loads. Not if the player has days without ads, or a pass of five or ten hours, which also stops
    /// ads. It doesn't matter when the last ad was shown.
    /// </summary>
    public static bool CheckCanPlayInterstitialAdLevelLoading() => Player is { noAds: false, PackType6: false, PackType7: false };

    /// <summary>Whether an advert may be shown in a level: only one in each run of the game.</summary>
    public static bool CheckCanPlayLevelInterstitialAd() => CheckCanPlayInterstitialAdLevelLoading() && !UtilityData.IsAdShown;

    /// <summary>Whether an interstitial ad is loaded. If not, may begin to load one. Always false for players who have bought days without ads.</summary>
    public static bool isIntertitialAdsAvailable() => !Player.noAds && (
        !UtilityData.DisableGoogleAds ? InterstitialAdManager.instance.IsInterstitialAdAvailable()
        : !UtilityData.DisableTamberAds ? IntertitialAdsTamber.Instance.IsAdLoaded
        : !UtilityData.DisableIronsourceAds && IronSourceInterstitialAdsManagerOld.instance.IsIntertitialAdsAvailable());

    /// <summary>
    /// Whether a rewarded ad is loaded. If not, may begin to load one. Rewarded ads are shown even to players who have bought days without ads.
    /// </summary>
    public static bool isRewardedAdsAvailable() =>
        !UtilityData.DisableGoogleAds ? RewardedAdManager.instance.IsRewardedAdAvailable()
        : !UtilityData.DisableTamberAds ? RewardedAdsTamber.Instance.IsAdLoaded
        : !UtilityData.DisableIronsourceAds && IronSourceRewardedAdsManager.instance.IsRewardedAvailable();

    /// <summary>
    /// Shows a rewarded ad. When the player has watched it, they get the reward that <see cref="GameData.RewardedAdID"/> names: set that before, to one of the
    /// values in <see cref="AdPurpose"/>.
    /// </summary>
    public static void ShowRewardedAds()
    {
        IronSourceRewardedAdsManager.instance.ShowRewarded();
        RewardedAdManager.instance.ShowRewardedAdsCor();
        RewardedAdsTamber.Instance.ShowAd();
    }

    /// <summary>
    /// Shows an interstitial ad in a level. Does nothing if the player has bought days without ads, if the scene forbids ads, or if the last one was shown only
    /// some minutes ago. Ask <see cref="CheckCanPlayInterstitialAd"/> before, which also considers the passes that stop ads.
    /// </summary>
    public static void PlayInterstitialAdInLevel()
    {
        if (Player.noAds || !IsAdTime)
            return;
        ResetLastAdSeenTime();
        PlayIntertitialAd();
    }

    /// <summary>Shows an interstitial ad, however short ago the last one was. Does nothing if the player has bought days without ads.</summary>
    public static void PlayIntertitialAd()
    {
        if (Player.noAds)
            return;
        IronSourceInterstitialAdsManagerOld.instance.ShowInterstitialAds();
        InterstitialAdManager.instance.ShowIntertitialAdsCor();
        IntertitialAdsTamber.Instance.ShowInterstitialAd();
    }

    /// <summary>Restarts the time that must pass before the next interstitial ad in a level.</summary>
    public static void ResetLastAdSeenTime()
    {
        UtilityData.IsAdShown = true;
        UtilityData.LastAdTime = Now;
    }

    /// <summary>
    /// How many whole days without ads the player has left: 0 on the last day, and if there are none. Such days can be bought alone or come with packs of gold.
    /// They don't add up: the longer of both times counts.
    /// </summary>
    /// <param name="now">The server's time.</param>
    public static float ReturnHowManyDaysLeftForNoAds(GameData data, DateTime now)
    {
        return data.noAds ? Math.Max(DaysLeft(data.quorTimeSpanNoAds, UtilityData.NOADSDAYS), DaysLeft(data.TimeSpanAdsFreeCoins, data.NumOfDaysCheckCoinsAdsFree)) : 0;

        int DaysLeft(QuorTimeSpanNoAds pass, int days) =>
            pass is { initialCheck: true, completed: false } && pass.StartTime is { } bought ? (int)(bought.AddDays(days) - now).TotalDays : 0;
    }

    private static bool IsAdTime =>
        !NoInterstitialAds.IsShown && (!UtilityData.IsAdShown || (Now - UtilityData.LastAdTime).TotalSeconds > UtilityData.AdIntervalTime);
}
