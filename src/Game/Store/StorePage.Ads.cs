// Rewards for watching ads in the store.
using Zeph;

namespace Korb_Mirel;

public sealed partial class StorePage
{
    public AdRewardPage? AdRewardPage;

    // These only set what the ad is watched for. In the scene, their buttons call ShowAd next.
    public void FreeHintWatchAd() => Hub.gameData.RewardedAdID = AdPurpose.Hint;

    public void FreeSkipWatchAd() => Hub.gameData.RewardedAdID = AdPurpose.Skip;

    public void FreeVideoWatchAd() => Hub.gameData.RewardedAdID = AdPurpose.Video;

    public void ShowAd()
    {
        GoldCoinCollectEffect?.Node.Hide(); // Bought coins that are still flying arrive at once. Otherwise they would seem to come from the ad.
        UtilityClass.AnalyticsRewardedBtnClicked();
        UtilityClass.ShowRewardedAds();
    }

    public void FreeGoldCoinWatchAd()
    {
        Hub.gameData.RewardedAdID = AdPurpose.Gold;
        ShowAd();
    }

    public void FreeSilverCoinWatchAd() => ShowStoreAd(AdPurpose.SilverCoins);

    public void FreeKeyWatchAd()
    {
        Hub.gameData.RewardedAdID = AdPurpose.Key;
        UtilityClass.AnalyticsRewardedKeyBtnClicked();
        RewardedAdManagerKeys.instance.ShowRewardedAdsCor();
    }

    public void ShowSilverCoinRewardedAdPanel() => AdRewardPage?.Open(AdPurpose.SilverCoins);

    public void ShowKeyDoubleRewardedAdPanel() => AdRewardPage?.Open(AdPurpose.DoubleKey);

    private void ShowGoldReward() => AdRewardPage?.Open(AdPurpose.Gold);

    private static void ShowStoreAd(int purpose)
    {
        Hub.gameData.RewardedAdID = purpose;
        UtilityClass.AnalyticsRewardedBtnClicked();
        RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForStore();
    }
}
