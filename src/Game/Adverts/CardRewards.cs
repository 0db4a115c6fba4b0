using Zeph;

namespace Korb_Mirel;

/// <summary>What a card was watched for is given here, in one save with the count of cards. Each unit gives a little more or less than the others.</summary>
internal static class CardRewards
{
    private static DataManager Hub => DataManager.Instance;

    private static int Purpose => Hub.gameData.RewardedAdID;

    /// <param name="isLate">What mini-games pay comes when the card is gone.</param>
    public static void GiveMain(bool isLate)
    {
        UtilityClass.AnalyticsRewardedAdSuccess();
        Hub.Together(() =>
        {
            switch (Purpose)
            {
                case CardPurpose.SilverCoins: Hub.OnSilverCoinAdWatched(); break;
                case CardPurpose.EarnedCoins when isLate: break;
                case CardPurpose.EarnedCoins: Hub.GiveEarnedCoinsRewardWatchAds?.Invoke(); break;
                case CardPurpose.DailyGift: Hub.OnDailyGiftAdWatched?.Invoke(); break;
                case CardPurpose.Spin: Hub.GiveSpinWheelReward(); break;
                case CardPurpose.DoubleReward: Hub.RewardedIntertitialAdsDoubleEvent?.Invoke(); break;
                default: GiveCommon(); break;
            }

            Hub.AddWatchCount();
        });
        Hub.enableAdsBtn?.Invoke();
    }

    public static void GiveStore()
    {
        UtilityClass.AnalyticsRewardedAdSuccess();
        Hub.Together(() =>
        {
            switch (Purpose)
            {
                case CardPurpose.SilverCoins: Hub.OnSilverCoinAdWatched(); break;
                case CardPurpose.DoubleKey: Hub.OnKeyDoubleAdWatched(); break;
                case CardPurpose.EarnedCoins: Hub.GiveEarnedCoinsRewardWatchAds?.Invoke(); break;
                case CardPurpose.DailyGift: Hub.OnDailyGiftAdWatched?.Invoke(); break;
                case CardPurpose.Spin: Hub.GiveSpinWheelReward(); break;
                default: GiveCommon(); break;
            }

            Hub.AddWatchCount();
        });
        Hub.enableAdsBtn?.Invoke();
    }

    /// <summary>These aren't counted.</summary>
    public static void GiveKeys()
    {
        UtilityClass.AnalyticsRewardedAd_Key_Success();
        Hub.Together(() =>
        {
            if (Purpose == CardPurpose.EarnedCoins)
                Hub.OnDailyGiftAdWatched?.Invoke();
            else
                GiveCommon();
        });
        Hub.enableAdsBtn?.Invoke();
    }

    public static void GiveDouble() => Hub.Together(() =>
    {
        Hub.RewardedIntertitialAdsDoubleEvent?.Invoke();
        Hub.AddWatchCount();
    });

    private static void GiveCommon()
    {
        switch (Purpose)
        {
            case CardPurpose.Hint: Hub.OnHintAdWatched(); break;
            case CardPurpose.Skip: Hub.OnSkipAdWatched(); break;
            case CardPurpose.Film: Hub.OnVideoAdWatched(); break;
            case CardPurpose.Key: Hub.OnKeyAdWatched(); break;
            case CardPurpose.Gold: Hub.OnGoldCoinAdWatched(); break;
            case CardPurpose.PuzzleMoves: Hub.Afterwards(() => Hub.OnPuzzleOutOfMovesWatchAds?.Invoke()); break;
            case CardPurpose.MiniGameMoves: Hub.Afterwards(() => Hub.OnMiniGameOutOfMovesWatchAds?.Invoke()); break;
            case >= CardPurpose.SkipPuzzle and <= CardPurpose.SkipSearch: Hub.OnWatchAdNeedSkipCount(Purpose - CardPurpose.SkipPuzzle); break;
        }
    }
}
