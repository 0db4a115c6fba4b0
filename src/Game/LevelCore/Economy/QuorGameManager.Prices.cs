using Korb_Mirel;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

// What each help costs the player now. Buttons and dialogs show it, and exactly that is charged.
public sealed partial class QuorGameManager
{
    public int ShowWalkthroughPayCoinValue() => IsFree || IsWalkthroughPaid ? 0
        : UseOnlyCoins ? QuorDataManager.GetPrice(DeductGoldCoinCountID.LEVEL_VIDEO)
        : Price.LEVEL_VIDEO_COUNT;

    public int ShowPuzzleSkipCoinValue() => CostOf(PaidHelp.PuzzleSkip, _playingPuzzleID);

    public int ShowPuzzlePaidHintCoinValue() => CostOf(PaidHelp.PuzzleHint, _playingPuzzleID);

    public int ShowPuzzleVideoPayCoinValue() => CostOf(PaidHelp.PuzzleVideo, _playingPuzzleID);

    public int ShowSolvingSkipCoinValue() => CostOf(PaidHelp.SolvingSkip, _playingSolvingID);

    public int ShowMiniGamePaidHintCoinValue() => CostOf(PaidHelp.MiniGameHint, _playingMiniGameID);

    public int ShowMiniGameSkipCoinValue() => CostOf(PaidHelp.MiniGameSkip, _playingMiniGameID);

    public int ShowHiddenGameSkipCoinValue() => CostOf(PaidHelp.HiddenGameSkip, _playingHiddenGameID);

    public int ShowLevelSkipCoinValue() => IsFree || IsLevelDone() ? 0 : Price.LEVEL_SKIP_COUNT;

    /// <summary>
    /// What a help costs now: gold if <see cref="BaseQuorCommonClass.UseOnlyCoins"/> is true, otherwise hints, skips or walkthroughs
    /// (<see cref="PaidHelp.Counter"/>). 0 during a pass, for what was paid for before, and for the skip of a lock whose solution the player was told.
    /// </summary>
    /// <param name="id">Id of the puzzle, lock, mini-game or hidden-object game; 0 if the help is for the level itself.</param>
    internal int CostOf(PaidHelp help, int id) => IsFree || IsPaid(help, id) || IsIncluded(help, id) ? 0
        : UseOnlyCoins ? QuorDataManager.GetPrice(help.GoldPriceID)
        : help.CounterPrice;
}
