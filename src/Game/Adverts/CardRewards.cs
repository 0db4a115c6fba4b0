using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Gives the reward for a rewarded ad and counts the ad, in one save. What is given depends on <see cref="GameData.RewardedAdID"/>;
/// each method serves one ad unit, with the purposes for which that is used.
/// </summary>
internal static class CardRewards
{
    private static DataManager Hub => DataManager.Instance;

    private static int Purpose => Hub.gameData.RewardedAdID;

    /// <summary>Gives the reward for an ad of <see cref="RewardedAdManager"/>, or of another network's manager.</summary>
    /// <param name="withoutMiniGames">Leaves out the reward of a mini-game: the caller gives it when the ad has closed.</param>
    public static void GiveMain(bool withoutMiniGames)
    {
        UtilityClass.AnalyticsRewardedAdSuccess();
        Hub.SaveTogether(() =>
        {
            switch (Purpose)
            {
                case CardPurpose.SilverCoins: Hub.OnSilverCoinAdWatched(); break;
                case CardPurpose.EarnedCoins when withoutMiniGames: break;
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

    /// <summary>Gives the reward for an ad of <see cref="RewardedIntertitialAds"/>.</summary>
    public static void GiveStore()
    {
        UtilityClass.AnalyticsRewardedAdSuccess();
        Hub.SaveTogether(() =>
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

    /// <summary>Gives the reward for an ad of <see cref="RewardedAdManagerKeys"/>. These ads aren't counted.</summary>
    public static void GiveKeys()
    {
        UtilityClass.AnalyticsRewardedAd_Key_Success();
        Hub.SaveTogether(() =>
        {
            if (Purpose == CardPurpose.EarnedCoins)
                Hub.OnDailyGiftAdWatched?.Invoke();
            else
                GiveCommon();
        });
        Hub.enableAdsBtn?.Invoke();
    }

    /// <summary>Doubles what a level has paid.</summary>
    public static void GiveDouble() => Hub.SaveTogether(() =>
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
            case CardPurpose.PuzzleMoves: Hub.AfterSave(() => Hub.OnPuzzleOutOfMovesWatchAds?.Invoke()); break;
            case CardPurpose.MiniGameMoves: Hub.AfterSave(() => Hub.OnMiniGameOutOfMovesWatchAds?.Invoke()); break;
            case >= CardPurpose.SkipPuzzle and <= CardPurpose.SkipSearch: Hub.OnWatchAdNeedSkipCount(Purpose - CardPurpose.SkipPuzzle); break;
        }
    }
}
