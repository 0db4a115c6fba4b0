using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Shows an ad in the menu when the game has started, except for the first time, and when its window is restored after it was minimised. An ad that was loaded
/// more than four hours ago isn't shown any more, and no other one is loaded until the game starts again.
/// </summary>
public sealed class AppOpenAdController : Component
{
    private static readonly TimeSpan _lifetime = TimeSpan.FromHours(4);

    private DateTime _expireTime;
    private IAdUnit? _appOpenAd;
    private bool _isInit, _wasShown;

    public static AppOpenAdController? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    public void Initialize()
    {
        if (_isInit)
            return;
        _isInit = true;
        LoadAd();
    }

    /// <summary>
    /// Loads an ad, and shows it if none was shown since the game has started. Does nothing at the game's first start, and for players who have bought days
    /// without ads.
    /// </summary>
    public void LoadAd()
    {
        if (Hub.gameData.noAds || IsFirstRun())
            return;
        DestroyAd();
        IAdUnit ad = AdProvider.UnitFor(UtilityData.AppOpenAdId);
        ad.Load(trouble =>
        {
            if (trouble != null)
            {
                Log.Write("App open ad failed to load an ad with error : " + trouble);
                return;
            }

            _appOpenAd = ad;
            _expireTime = Time.Today + _lifetime;
            if (!_wasShown)
                ShowAdFirstTime();
        });
    }

    public void ShowAdFirstTime()
    {
        if (Hub.gameData.noAds || _appOpenAd is not { IsReady: true } ad)
            return;
        _wasShown = true;
        ad.Show(() => { }, LoadAd, trouble => Log.Write("App open ad failed to open full screen content with error : " + trouble));
    }

    public void ShowAd()
    {
        if (!IsFirstRun() && Time.Today < _expireTime)
            ShowAdFirstTime();
    }

    public void DestroyAd()
    {
        _appOpenAd?.Hide();
        _appOpenAd = null;
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    protected override void Started()
    {
        if (Instance == this && UtilityData.CanShowAds)
            Initialize();
    }

    protected override void PauseChanged(bool isPaused)
    {
        if (_isInit && !isPaused)
            ShowAd();
    }

    /// <summary>
    /// Whether the game was started for the first time; then no app-open ad is shown. Saves that it was started, so the next call returns false.
    /// </summary>
    private static bool IsFirstRun()
    {
        if (Hub.gameData.FirstTimeAdsShowAppOpen)
            return false;
        Hub.gameData.FirstTimeAdsShowAppOpen = true;
        Hub.SaveGameData();
        return true;
    }
}
