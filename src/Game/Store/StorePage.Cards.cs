// Rewards for watching ads in the store.
using Zeph;

namespace Korb_Mirel;

public sealed partial class StorePage
{
    public CardRewardPage? CardRewardPage;

    // These only set what the ad is watched for. In the scene, their buttons call ShowCard next.
    public void FreeHintWatchAd() => Hub.gameData.RewardedAdID = CardPurpose.Hint;

    public void FreeSkipWatchAd() => Hub.gameData.RewardedAdID = CardPurpose.Skip;

    public void FreeVideoWatchAd() => Hub.gameData.RewardedAdID = CardPurpose.Film;

    public void ShowCard()
    {
        UtilityClass.AnalyticsRewardedBtnClicked();
        UtilityClass.ShowRewardedAds();
    }

    public void FreeGoldCoinWatchAd()
    {
        Hub.gameData.RewardedAdID = CardPurpose.Gold;
        ShowCard();
    }

    public void FreeSilverCoinWatchAd() => ShowStoreCard(CardPurpose.SilverCoins);

    public void FreeKeyWatchAd()
    {
        Hub.gameData.RewardedAdID = CardPurpose.Key;
        UtilityClass.AnalyticsRewardedKeyBtnClicked();
        RewardedAdManagerKeys.instance.ShowRewardedAdsCor();
    }

    public void ShowSilverCoinRewardedAdPanel() => CardRewardPage?.Open(CardPurpose.SilverCoins);

    public void ShowKeyDoubleRewardedAdPanel() => CardRewardPage?.Open(CardPurpose.DoubleKey);

    private void ShowGoldReward() => CardRewardPage?.Open(CardPurpose.Gold);

    private static void ShowStoreCard(int purpose)
    {
        Hub.gameData.RewardedAdID = purpose;
        UtilityClass.AnalyticsRewardedBtnClicked();
        RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForStore();
    }
}
