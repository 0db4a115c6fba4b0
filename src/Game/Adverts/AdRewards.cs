using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Gives the reward for a watched ad, in one save. The class that has shown the ad calls the method for its ads. The page that opened the ad has set
/// <see cref="GameData.RewardedAdID"/>, which says what the reward is.
/// </summary>
internal static class AdRewards
{
    private static DataManager Hub => DataManager.Instance;

    private static int Purpose => Hub.gameData.RewardedAdID;

    /// <summary>Gives the reward that <see cref="GameData.RewardedAdID"/> names, for an ad of <see cref="RewardedAdManager"/> or another ad network.</summary>
    /// <param name="withoutMiniGames">Whether to leave out the reward of a mini-game, because the caller gives it when the ad has closed.</param>
    public static void GiveMain(bool withoutMiniGames)
    {
        UtilityClass.AnalyticsRewardedAdSuccess();
        Hub.SaveTogether(() =>
        {
            switch (Purpose)
            {
                case AdPurpose.SilverCoins: Hub.OnSilverCoinAdWatched(); break;
                case AdPurpose.EarnedCoins when withoutMiniGames: break;
                case AdPurpose.EarnedCoins: Hub.GiveEarnedCoinsRewardWatchAds?.Invoke(); break;
                case AdPurpose.DailyGift: Hub.OnDailyGiftAdWatched?.Invoke(); break;
                case AdPurpose.Spin: Hub.GiveSpinWheelReward(); break;
                case AdPurpose.DoubleReward: Hub.RewardedIntertitialAdsDoubleEvent?.Invoke(); break;
                default: GiveCommon(); break;
            }

            Hub.AddWatchCount();
        });
        Hub.enableAdsBtn?.Invoke();
    }

    /// <summary>Gives the reward that <see cref="GameData.RewardedAdID"/> names, for an ad of <see cref="RewardedIntertitialAds"/>.</summary>
    public static void GiveStore()
    {
        UtilityClass.AnalyticsRewardedAdSuccess();
        Hub.SaveTogether(() =>
        {
            switch (Purpose)
            {
                case AdPurpose.SilverCoins: Hub.OnSilverCoinAdWatched(); break;
                case AdPurpose.DoubleKey: Hub.OnKeyDoubleAdWatched(); break;
                case AdPurpose.EarnedCoins: Hub.GiveEarnedCoinsRewardWatchAds?.Invoke(); break;
                case AdPurpose.DailyGift: Hub.OnDailyGiftAdWatched?.Invoke(); break;
                case AdPurpose.Spin: Hub.GiveSpinWheelReward(); break;
                default: GiveCommon(); break;
            }

            Hub.AddWatchCount();
        });
        Hub.enableAdsBtn?.Invoke();
    }

    /// <summary>
    /// Gives the reward for an ad of <see cref="RewardedAdManagerKeys"/>, usually keys: the page that opened the ad has set <see cref="GameData.RewardedAdID"/>
    /// to it. Unlike other rewarded ads, these don't count for <see cref="DataManager.AddWatchCount"/>.
    /// </summary>
    public static void GiveKeys()
    {
        UtilityClass.AnalyticsRewardedAd_Key_Success();
        Hub.SaveTogether(() =>
        {
            if (Purpose == AdPurpose.EarnedCoins)
                Hub.OnDailyGiftAdWatched?.Invoke();
            else
                GiveCommon();
        });
        Hub.enableAdsBtn?.Invoke();
    }

    /// <summary>
    /// Gives the player two keys in place of one for the level that they have just completed. The open result page adds them; without it, the player gets none.
    /// </summary>
    public static void GiveDouble() => Hub.SaveTogether(() =>
    {
        Hub.RewardedIntertitialAdsDoubleEvent?.Invoke();
        Hub.AddWatchCount();
    });

    private static void GiveCommon()
    {
        switch (Purpose)
        {
            case AdPurpose.Hint: Hub.OnHintAdWatched(); break;
            case AdPurpose.Skip: Hub.OnSkipAdWatched(); break;
            case AdPurpose.Video: Hub.OnVideoAdWatched(); break;
            case AdPurpose.Key: Hub.OnKeyAdWatched(); break;
            case AdPurpose.Gold: Hub.OnGoldCoinAdWatched(); break;
            case AdPurpose.PuzzleMoves: Hub.AfterSave(() => Hub.OnPuzzleOutOfMovesWatchAds?.Invoke()); break;
            case AdPurpose.MiniGameMoves: Hub.AfterSave(() => Hub.OnMiniGameOutOfMovesWatchAds?.Invoke()); break;
            case >= AdPurpose.SkipPuzzle and <= AdPurpose.SkipSearch: Hub.OnWatchAdNeedSkipCount(Purpose - AdPurpose.SkipPuzzle); break;
        }
    }
}
