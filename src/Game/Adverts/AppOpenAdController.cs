using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// A line from a sponsor when the player comes: at the start, from the second run on, and when the window comes back. What has waited too long
/// isn't shown any more.
/// </summary>
public sealed class AppOpenAdController : Component
{
    private static readonly TimeSpan _timeout = TimeSpan.FromHours(4);

    private DateTime _expireTime;
    private IAdUnit? _appOpenAd;
    private bool _isInit, _firstTime;

    public static AppOpenAdController? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    public void Initialize()
    {
        if (_isInit)
            return;
        _isInit = true;
        LoadAd();
    }

    public void LoadAd()
    {
        if (Hub.gameData.noAds || IsFirstRun())
            return;
        DestroyAd();
        IAdUnit ad = CardHouse.UnitFor(UtilityData.AppOpenAdId);
        ad.Load(trouble =>
        {
            if (trouble != null)
            {
                Log.Write("App open ad failed to load an ad with error : " + trouble);
                return;
            }

            _appOpenAd = ad;
            _expireTime = Time.Today + _timeout;
            if (!_firstTime)
                ShowAdFirstTime();
        });
    }

    public void ShowAdFirstTime()
    {
        if (Hub.gameData.noAds || _appOpenAd is not { IsReady: true } ad)
            return;
        _firstTime = true;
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
        if (StayAlone(Instance))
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

    /// <summary>New players have enough to look at.</summary>
    private static bool IsFirstRun()
    {
        if (Hub.gameData.FirstTimeAdsShowAppOpen)
            return false;
        Hub.gameData.FirstTimeAdsShowAppOpen = true;
        Hub.SaveGameData();
        return true;
    }
}
