namespace Quor_Common;

public sealed partial class QuorGameManager
{
    // These give a help without a question or a price: for a pass, an advert, or because it was paid for before.
    public void ShowHint() => Give(PaidHelp.LevelHint);

    public void ShowPuzzleSkip() => Give(PaidHelp.PuzzleSkip);

    public void ShowPuzzlePaidHint() => Give(PaidHelp.PuzzleHint);

    public void ShowPuzzleEasy() => OnPuzzleEasy?.Invoke(_playingPuzzleID);

    public void ShowPuzzleMedium() => OnPuzzleMedium?.Invoke(_playingPuzzleID);

    public void ShowPuzzleOutOfMovesUseHint() => Give(PaidHelp.PuzzleMoves);

    public void ShowPuzzleChallengeAccept() => Give(PaidHelp.PuzzleChallenge);

    public void ShowSolvingSkip() => Give(PaidHelp.SolvingSkip);

    public void ShowMiniGamePaidHint() => Give(PaidHelp.MiniGameHint);

    public void ShowMiniGameSkip() => Give(PaidHelp.MiniGameSkip);

    public void ShowMiniGameBuy() => OnMiniGameBuy?.Invoke(_playingMiniGameID);

    public void ShowMiniGameOutOfMovesUseHint() => Give(PaidHelp.MiniGameMoves);

    public void ShowHiddenGameHint() => Give(PaidHelp.HiddenGameHint);

    public void ShowHiddenGameSkip() => Give(PaidHelp.HiddenGameSkip);

    public bool GetIsVoiceOverOn() => QuorDataManager?.GetIsVoiceOverOn() ?? true;
}
