using Korb_Mirel;
using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

/// <summary>What helps cost at present. Labels, questions and the purse all ask here.</summary>
public partial class QuorDataManager
{
    /// <summary>Some helps get dearer the more levels the player has completed.</summary>
    public int GetPrice(DeductGoldCoinCountID goldCoinCountID) => goldCoinCountID switch
    {
        DeductGoldCoinCountID.LEVEL_HINT => Price.LEVEL_HINT_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.PUZZLE_HINT => DoubledLate(Price.LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT),
        DeductGoldCoinCountID.HIDDEN_GAME_HINT => Price.LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.MINI_GAME_HINT => Price.LEVEL_MINI_GAME_HINT_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS => Price.LEVEL_PUZZLE_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.MINI_GAME_OUT_OF_MOVES_USE_COINS => Price.LEVEL_MINI_GAME_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.LEVEL_VIDEO => Stepped(Price.LEVEL_VIDEO_GOLD_COIN_COUNT),
        DeductGoldCoinCountID.PUZZLE_VIDEO => Stepped(Price.LEVEL_PUZZLE_VIDEO_GOLD_COIN_COUNT),
        DeductGoldCoinCountID.PUZZLE_SKIP => Stepped(Price.LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT),
        DeductGoldCoinCountID.MINI_GAME_SKIP => Price.LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.SOLVING_SKIP => Stepped(Price.LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT),
        DeductGoldCoinCountID.HIDDEN_GAME_SKIP => Price.LEVEL_HIDDEN_GAME_SKIP_GOLD_COIN_COUNT,
        _ => 0, // Solving hints go through the level's hint; a level is skipped with skips.
    };

    /// <returns>Whether there was enough. If not, nothing has changed.</returns>
    public bool DeductGoldCoinCount(DeductGoldCoinCountID goldCoinCountID)
    {
        if (goldCoinCountID == DeductGoldCoinCountID.LEVEL_HINT)
            UtilityClass.AnalyticsHintCash();
        return Charge(QuorGameData.GoldCoinCount, GetPrice(goldCoinCountID), RemoveGoldCoinCount);
    }

    public bool DeductHintCount(DeductHintCountID hintCountID)
    {
        int count = Price.CountFor(hintCountID);
        if (!Charge(QuorGameData.HintCount, count, RemoveHintCount))
            return false;
        if (hintCountID is DeductHintCountID.SHOW_HINT or DeductHintCountID.SHOW_PUZZLE_HINT)
            OnHintCountUsed?.Invoke(count, hintCountID == DeductHintCountID.SHOW_HINT ? 0 : 1);
        return true;
    }

    public bool DeductVideoCount(DeductVideoCountID videoCountID)
    {
        (int count, int kind) = videoCountID switch
        {
            DeductVideoCountID.SHOW_VIDEO => (Price.LEVEL_VIDEO_COUNT, 0),
            DeductVideoCountID.SHOW_PUZZLE_VIDEO => (Price.LEVEL_PUZZLE_VIDEO_COUNT, 1),
            _ => (0, -1),
        };
        if (!Charge(QuorGameData.VideoCount, count, RemoveVideoCount))
            return false;
        OnVideoCountUsed?.Invoke(count, kind);
        return true;
    }

    public bool DeductSkipCount(DeductSkipCountID skipCountID)
    {
        int count = Price.CountFor(skipCountID);
        if (!Charge(QuorGameData.SkipCount, count, RemoveSkipCount))
            return false;
        if (skipCountID == DeductSkipCountID.SHOW_PUZZLE_SKIP)
            OnSkipCountUsed?.Invoke(count, 1);
        return true;
    }

    /// <summary>How many skips the player still lacks.</summary>
    public int GetNeededSkipCount(DeductSkipCountID skipCountID) => Price.CountFor(skipCountID) - QuorGameData.SkipCount;

    public int GetNeededGoldCoinSkipCount(DeductGoldCoinCountID goldCoinCountID) => GetPriceOfSkip(goldCoinCountID) - QuorGameData.GoldCoinCount;

    private static int GetPriceOfSkip(DeductGoldCoinCountID skip) => skip switch
    {
        DeductGoldCoinCountID.PUZZLE_SKIP => Price.LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.MINI_GAME_SKIP => Price.LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.SOLVING_SKIP => Price.LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.HIDDEN_GAME_SKIP => Price.LEVEL_HIDDEN_GAME_SKIP_GOLD_COIN_COUNT,
        _ => 0,
    };

    private static int Stepped(int price) => Completed > UtilityData.QuadrupleTheCoinDeductAfterLevels ? price * UtilityData.FOUR
        : Completed > UtilityData.DoubleTheCoinDeductAfterLevels ? price * UtilityData.TWO
        : price;

    private static int DoubledLate(int price) => Completed > UtilityData.QuadrupleTheCoinDeductAfterLevels ? price * UtilityData.TWO : price;

    private static int Completed => DataManager.Instance.GetTotalLevelsCompletedOnyEscapeGame();

    private static bool Charge(int balance, int price, Action<int, int> remove)
    {
        if (balance < price)
            return false;
        remove(price, 1);
        return true;
    }
}
