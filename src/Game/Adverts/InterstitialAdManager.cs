using Zeph;

namespace Korb_Mirel;

/// <summary>Shows interstitial ads of the ad network that <see cref="UtilityData.DisableGoogleAds"/> switches off. Of the three networks, one is on.</summary>
public sealed class InterstitialAdManager
{
    private readonly AdPlacement _placement = new(UtilityData.intertitialAdIdAndroid, onLoadEnd: static isLoaded =>
    {
        if (isLoaded)
            UtilityClass.AnalyticsInterstitialAdRequest();
    });

    public static InterstitialAdManager instance { get; private set; } = new();

    private static DataManager Hub => DataManager.Instance;

    private static bool IsOn => !UtilityData.DisableGoogleAds && !UtilityData.STOP_INTERTITIAL_ADS;

    public void LoadIntertialAdsCor()
    {
        if (IsOn && !Hub.gameData.noAds)
            _placement.Load();
    }

    public void ShowIntertitialAdsCor()
    {
        if (!IsOn)
            return;
        if (!_placement.IsReady)
        {
            LoadIntertialAdsCor();
            return;
        }

        Hub.AdsBlockPanelInvoke?.Invoke(0);
        UtilityClass.AnalyticsInterstitialAdSuccess();
        _placement.Show(null, FullScreenContentClosedFunc);
    }

    public bool IsInterstitialAdAvailable()
    {
        LoadIntertialAdsCor();
        return IsOn && _placement.IsReady;
    }

    private static void FullScreenContentClosedFunc()
    {
        Hub.AdsBlockPanelInvoke?.Invoke(1);
        Hub.TaskAdsReward?.Invoke();
        Hub.popUpExit?.Invoke();
        UtilityClass.ResetLastAdSeenTime();
    }
}
