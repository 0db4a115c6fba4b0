using Zeph;

namespace Korb_Mirel;

/// <summary>Cards between two steps from the first network, which is switched off.</summary>
public sealed class InterstitialAdManager
{
    private readonly CardPlace _place = new(UtilityData.intertitialAdIdAndroid, loaded: static isHere =>
    {
        if (isHere)
            UtilityClass.AnalyticsInterstitialAdRequest();
    });

    public static InterstitialAdManager instance { get; private set; } = new();

    private static DataManager Hub => DataManager.Instance;

    private static bool IsOn => !UtilityData.DisableGoogleAds && !UtilityData.STOP_INTERTITIAL_ADS;

    public void LoadIntertialAdsCor()
    {
        if (IsOn && !Hub.gameData.noAds)
            _place.Load();
    }

    public void ShowIntertitialAdsCor()
    {
        if (!IsOn)
            return;
        if (!_place.IsReady)
        {
            LoadIntertialAdsCor();
            return;
        }

        Hub.AdsBlockPanelInvoke?.Invoke(0);
        UtilityClass.AnalyticsInterstitialAdSuccess();
        _place.Show(null, FullScreenContentClosedFunc);
    }

    public bool IsInterstitialAdAvailable()
    {
        LoadIntertialAdsCor();
        return IsOn && _place.IsReady;
    }

    private static void FullScreenContentClosedFunc()
    {
        Hub.AdsBlockPanelInvoke?.Invoke(1);
        Hub.TaskAdsReward?.Invoke();
        Hub.popUpExit?.Invoke();
        UtilityClass.ResetLastAdSeenTime();
    }
}
