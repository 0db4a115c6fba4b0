using Zeph;

namespace Korb_Mirel;

public sealed partial class RewardedAdManager
{
    public bool IsShowingAd => _placement.IsShowing;

    public void ShowRewardedAdsCorDouble() => ShowRewardedAdsCor();

    public void ShowRewardedAdsCorLevels() => ShowRewardedAdsCor();

    public void LoadRewardedAdsCor()
    {
        if (!UtilityData.DisableGoogleAds)
            _placement.Load();
    }

    public void GiveRewardDouble() => AdRewards.GiveDouble();
}
