using Korb_Mirel;
using Zeph;

namespace Quor_Common;

// Prices of helps in a level: hints, ways to skip something, and walkthroughs ("videos"), which are pages that show how it is solved. The player pays with
// hints, skips or walkthroughs that they own, or with gold.
public static partial class BaseQuorCommonClass
{
    // Prices in hints, skips or walkthroughs.
    public const int LEVEL_HINT_COUNT = 1;
    public const int LEVEL_PUZZLE_HINT_COUNT = 2;
    public const int LEVEL_SOLVING_HINT_COUNT = 1;
    public const int LEVEL_HIDDEN_GAME_HINT_COUNT = 1;
    public const int LEVEL_MINI_GAME_HINT_COUNT = 2;
    public const int LEVEL_PUZZLE_OUT_OF_MOVES_USE_HINT_COUNT = 5;
    public const int LEVEL_MINI_GAME_OUT_OF_MOVES_USE_HINT_COUNT = 5;
    public const int LEVEL_SKIP_COUNT = 5;
    public const int LEVEL_PUZZLE_SKIP_COUNT = 5;
    public const int LEVEL_MINI_GAME_SKIP_COUNT = 2;
    public const int LEVEL_SOLVING_SKIP_COUNT = 2;
    public const int LEVEL_HIDDEN_GAME_SKIP_COUNT = 2;
    public const int LEVEL_VIDEO_COUNT = 15;
    public const int LEVEL_PUZZLE_VIDEO_COUNT = 1;

    // Prices of the same helps in gold.
    public const int LEVEL_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_SOLVING_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_MINI_GAME_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_PUZZLE_OUT_OF_MOVES_USE_GOLD_COIN_COUNT = 5;
    public const int LEVEL_MINI_GAME_OUT_OF_MOVES_USE_GOLD_COIN_COUNT = 5;
    public const int LEVEL_SKIP_GOLD_COIN_COUNT = 25;
    public const int LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT = 10;
    public const int LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT = 10;
    public const int LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT = 5;
    public const int LEVEL_HIDDEN_GAME_SKIP_GOLD_COIN_COUNT = 10;
    public const int LEVEL_VIDEO_GOLD_COIN_COUNT = 10;
    public const int LEVEL_PUZZLE_VIDEO_GOLD_COIN_COUNT = 5;

    /// <summary>
    /// The price of a help in gold, for players who have completed at most four levels. <see cref="GoldPrice"/> gives the price for all players.
    /// </summary>
    public static int BaseGoldPrice(DeductGoldCoinCountID help) => help switch
    {
        DeductGoldCoinCountID.LEVEL_HINT => LEVEL_HINT_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.PUZZLE_HINT => LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.SOLVING_HINT => LEVEL_SOLVING_HINT_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.HIDDEN_GAME_HINT => LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.MINI_GAME_HINT => LEVEL_MINI_GAME_HINT_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS => LEVEL_PUZZLE_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.MINI_GAME_OUT_OF_MOVES_USE_COINS => LEVEL_MINI_GAME_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.LEVEL_VIDEO => LEVEL_VIDEO_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.PUZZLE_VIDEO => LEVEL_PUZZLE_VIDEO_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.LEVEL_SKIP => LEVEL_SKIP_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.PUZZLE_SKIP => LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.MINI_GAME_SKIP => LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.SOLVING_SKIP => LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT,
        DeductGoldCoinCountID.HIDDEN_GAME_SKIP => LEVEL_HIDDEN_GAME_SKIP_GOLD_COIN_COUNT,
        _ => throw new ArgumentOutOfRangeException(nameof(help)),
    };

    /// <summary>The price of a help in gold. For players who have completed five or more levels, some helps cost twice or four times as much.</summary>
    /// <param name="completedLevels">How many levels the player has completed in the whole game.</param>
    public static int GoldPrice(int completedLevels, DeductGoldCoinCountID help) => BaseGoldPrice(help) * (help switch
    {
        DeductGoldCoinCountID.PUZZLE_HINT => IsLate(completedLevels) ? UtilityData.TWO : 1,
        DeductGoldCoinCountID.LEVEL_VIDEO or DeductGoldCoinCountID.PUZZLE_VIDEO
            or DeductGoldCoinCountID.PUZZLE_SKIP or DeductGoldCoinCountID.SOLVING_SKIP => PriceFactor(completedLevels),
        _ => 1,
    });

    /// <summary>The price of a help in hints. 0 for switching a puzzle to an easier mode, which is free.</summary>
    public static int PriceOf(DeductHintCountID help) => help switch
    {
        DeductHintCountID.SHOW_HINT => LEVEL_HINT_COUNT,
        DeductHintCountID.SHOW_PUZZLE_HINT => LEVEL_PUZZLE_HINT_COUNT,
        DeductHintCountID.SHOW_SOLVING_HINT => LEVEL_SOLVING_HINT_COUNT,
        DeductHintCountID.SHOW_HIDDEN_GAME_HINT => LEVEL_HIDDEN_GAME_HINT_COUNT,
        DeductHintCountID.SHOW_MINI_GAME_HINT => LEVEL_MINI_GAME_HINT_COUNT,
        DeductHintCountID.SHOW_PUZZLE_OUT_OF_MOVES_USE_HINT => LEVEL_PUZZLE_OUT_OF_MOVES_USE_HINT_COUNT,
        DeductHintCountID.SHOW_MINI_GAME_OUT_OF_MOVES_USE_HINT => LEVEL_MINI_GAME_OUT_OF_MOVES_USE_HINT_COUNT,
        _ => 0,
    };

    /// <summary>How many skips the player pays for skipping a level or a part of it.</summary>
    public static int PriceOf(DeductSkipCountID help) => help switch
    {
        DeductSkipCountID.SHOW_SKIP => LEVEL_SKIP_COUNT,
        DeductSkipCountID.SHOW_PUZZLE_SKIP => LEVEL_PUZZLE_SKIP_COUNT,
        DeductSkipCountID.SHOW_MINI_GAME_SKIP => LEVEL_MINI_GAME_SKIP_COUNT,
        DeductSkipCountID.SHOW_SOLVING_SKIP => LEVEL_SOLVING_SKIP_COUNT,
        DeductSkipCountID.SHOW_HIDDEN_GAME_SKIP => LEVEL_HIDDEN_GAME_SKIP_COUNT,
        _ => 0,
    };

    /// <summary>
    /// By what the price in gold of walkthroughs, and of skipping a puzzle or lock, is multiplied: 1 for players with up to four completed levels, 2 with up
    /// to nine, and 4 with more.
    /// </summary>
    private static int PriceFactor(int completedLevels) => IsLate(completedLevels) ? UtilityData.FOUR
        : completedLevels > UtilityData.DoubleTheCoinDeductAfterLevels ? UtilityData.TWO
        : 1;

    private static bool IsLate(int completedLevels) => completedLevels > UtilityData.QuadrupleTheCoinDeductAfterLevels;
}
