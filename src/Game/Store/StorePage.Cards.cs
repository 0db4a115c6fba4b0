using Zeph;

namespace Korb_Mirel;

/// <summary>Presents for watching a sponsor's card.</summary>
public sealed partial class StorePage
{
    public CardReward? CardReward;

    // These only name the purpose. In the scene, ShowCard follows.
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

    public void ShowSilverCoinRewardedAdPanel() => CardReward?.Open(CardPurpose.SilverCoins);

    public void ShowKeyDoubleRewardedAdPanel() => CardReward?.Open(CardPurpose.DoubleKey);

    private void ShowGoldReward() => CardReward?.Open(CardPurpose.Gold);

    private static void ShowStoreCard(int purpose)
    {
        Hub.gameData.RewardedAdID = purpose;
        UtilityClass.AnalyticsRewardedBtnClicked();
        RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForStore();
    }
}
