using Korb_Mirel;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

/// <summary>What questions say a help costs: exactly what a yes will take.</summary>
public sealed partial class QuorGameManager
{
    public int ShowWalkthroughPayCoinValue() => CostOf(DeductGoldCoinCountID.LEVEL_VIDEO, Price.LEVEL_VIDEO_COUNT);

    public int ShowPuzzleSkipCoinValue() => CostOf(DeductGoldCoinCountID.PUZZLE_SKIP, Price.LEVEL_PUZZLE_SKIP_COUNT);

    public int ShowPuzzlePaidHintCoinValue() => CostOf(DeductGoldCoinCountID.PUZZLE_HINT, Price.LEVEL_PUZZLE_HINT_COUNT);

    public int ShowPuzzleVideoPayCoinValue() => CostOf(DeductGoldCoinCountID.PUZZLE_VIDEO, Price.LEVEL_PUZZLE_VIDEO_COUNT);

    public int ShowSolvingSkipCoinValue() => CostOf(DeductGoldCoinCountID.SOLVING_SKIP, Price.LEVEL_SOLVING_SKIP_COUNT);

    public int ShowMiniGamePaidHintCoinValue() => CostOf(DeductGoldCoinCountID.MINI_GAME_HINT, Price.LEVEL_MINI_GAME_HINT_COUNT);

    public int ShowMiniGameSkipCoinValue() => CostOf(DeductGoldCoinCountID.MINI_GAME_SKIP, Price.LEVEL_MINI_GAME_SKIP_COUNT);

    public int ShowHiddenGameSkipCoinValue() => CostOf(DeductGoldCoinCountID.HIDDEN_GAME_SKIP, Price.LEVEL_HIDDEN_GAME_SKIP_COUNT);

    public int ShowLevelSkipCoinValue() => Price.LEVEL_SKIP_COUNT;

    private int CostOf(DeductGoldCoinCountID gold, int count) => UseOnlyCoins ? QuorDataManager.GetPrice(gold) : count;
}
