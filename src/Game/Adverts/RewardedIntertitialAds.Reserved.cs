namespace Korb_Mirel;

public sealed partial class RewardedIntertitialAds
{
    public bool IsLoadingAd => _placement.IsLoading;
    public bool IsShowingAd => _placement.IsShowing;

    public void ShowRewardedIntertitialAdsCor() => Show(GiveReward);

    public void LoadRewardedIntertialAdsCor() => _placement.Load();

    public bool IsRewardedInterstitialAdAvailable() => _placement.IsReady;

    /// <summary>Gives the player the silver keys for an ad that was watched within a level.</summary>
    public void GiveReward()
    {
        Hub.popUpExit?.Invoke();
        Hub.GiveRewardedIntertitialAds?.Invoke();
        Hub.AddWatchCount();
    }
}
