using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Shows a banner ad at the edge of mini-games that leave room for it. Players who have bought time without ads see none.</summary>
public sealed class BannerAdsManager : Component
{
    private const float PauseSeconds = 0.5f;

    private IAdUnit? _banner;

    public static BannerAdsManager? Instance { get; private set; }

    private static bool IsWanted => (UtilityData.NeedBannerAds || UtilityData.InMinigame) && UtilityClass.CheckCanPlayInterstitialAdLevelLoading();

    public void ShowBannerAd(MiniGameBannerPos position)
    {
        if (UtilityData.DisableIronsourceAds || position is not (MiniGameBannerPos.Top or MiniGameBannerPos.Bottom))
            return;
        DestroyBannerAd();
        Run(LoadAt(position));
    }

    public void HideBannerAd()
    {
        if (UtilityData.DisableIronsourceAds)
            return;
        StopRoutines();
        _banner?.Hide();
    }

    public void DestroyBannerAd()
    {
        StopRoutines();
        _banner?.Hide();
        _banner = null;
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    private IEnumerator<Wait?> LoadAt(MiniGameBannerPos position)
    {
        yield return Wait.Seconds(PauseSeconds);
        AdProvider.Instance.Alive()?.Banner?.IsAtTop = position == MiniGameBannerPos.Top;
        IAdUnit banner = _banner = AdProvider.UnitFor(UtilityData.BannerAdsId);
        string? trouble = "";
        banner.Load(answer => trouble = answer);
        yield return Wait.Until(() => trouble != "");
        yield return Wait.Seconds(PauseSeconds);
        if (trouble == null && IsWanted)
            banner.Show(() => { }, () => { }, Log.Write);
    }
}
