namespace Korb_Mirel;

public sealed partial class RewardedIntertitialAds
{
    public bool IsLoadingAd => _place.IsLoading;
    public bool IsShowingAd => _place.IsShowing;

    public void ShowRewardedIntertitialAdsCor() => Show(GiveReward);

    public void LoadRewardedIntertialAdsCor() => _place.Load();

    public bool IsRewardedInterstitialAdAvailable() => _place.IsReady;

    /// <summary>Silver keys, within a level.</summary>
    public void GiveReward()
    {
        Hub.popUpExit?.Invoke();
        Hub.GiveRewardedIntertitialAds?.Invoke();
        Hub.AddWatchCount();
    }
}
