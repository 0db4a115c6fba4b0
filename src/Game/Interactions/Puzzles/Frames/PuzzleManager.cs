using System.Numerics;
using Engine;
using Zeph;

namespace Quor_Common;

/// <summary>
/// The window in which the player solves a puzzle. It celebrates the solution and lets the level go on. If the player has solved the puzzle against the clock,
/// it pays gold. Puzzles that can also be lost have a <see cref="MiniGameManager"/>.
/// </summary>
public sealed partial class PuzzleManager : PuzzleWindow
{
    /// <summary>Id of the puzzle, counted from 1 in each level.</summary>
    [Id]
    public int PuzzleUniqueID = -1;

    public Button? ClosePuzzleButton;

    // Shown while the window is open: the dark behind it with its frame, the puzzle, and the buttons.
    public Node? PuzzleCamera;
    public Node? PuzzleGameObject;
    public Node? PuzzleCanvas;

    /// <summary>The celebration: shown for some seconds when the player has solved the puzzle.</summary>
    public Node? PuzzleCompletionAnimation;

    public SceneEvent OnPuzzleOpened = new();
    public SceneEvent OnPuzzleClosed = new();

    /// <summary>Raised when the player resets the puzzle, and whenever its window closes, even if the pieces stay where they are then.</summary>
    public SceneEvent OnPuzzleReset = new();

    /// <summary>Raised when the puzzle is solved, while its window still shows it. Starts the celebration.</summary>
    public SceneEvent OnPlayPuzzleCompletionAnimation = new();

    /// <summary>
    /// Raised when the celebration ends, or soon after a skip. The window closes by itself; scenes bind to this what the solved puzzle changes in the level.
    /// </summary>
    public SceneEvent OnPuzzleCompleted = new();

    // Raised when a page opens over the puzzle, and when it closes.
    public SceneEvent OnPuzzleStop = new();
    public SceneEvent OnPuzzleContinue = new();

    private bool _isChallengePaid; // Whether the gold for a puzzle solved against the clock was paid, but hasn't flown to its counter yet.

    protected override IEnumerable<Node?> WindowNodes => [PuzzleGameObject, PuzzleCamera, PuzzleCanvas];
    protected override bool ResetsWhenClosed => // A limit of moves is reset, too. A clock isn't: it goes on when the window opens again.
        Node.FindAll<PuzzleChallengeScript>().Any(static limit => limit is { IsActive: true, TotalTime: <= 0 });
    protected override SceneEvent OpenedEvent => OnPuzzleOpened;
    protected override SceneEvent ClosedEvent => OnPuzzleClosed;
    protected override SceneEvent ResetEvent => OnPuzzleReset;
    protected override SceneEvent CompletedEvent => OnPuzzleCompleted;

    public void PuzzleOpen()
    {
        if (Open())
            UtilityClass.AnalyticsPuzzleOpened(BaseLevelManager.CurrentLevelName, PuzzleUniqueID);
    }

    public void PuzzleClose(bool IsCompleted)
    {
        if (!Close(IsCompleted))
            return;
        OutOfMovesPanel?.Hide();
        ChallengePuzzlePanel?.Hide();
        if (_isChallengePaid)
        {
            _isChallengePaid = false;
            Later(1, OnPuzzleChallengeCompleted);
        }

        if (IsCompleted)
            UtilityClass.AnalyticsPuzzleCompleted(BaseLevelManager.CurrentLevelName, PuzzleUniqueID);
        else
            UtilityClass.AnalyticsPuzzleClosed(BaseLevelManager.CurrentLevelName, PuzzleUniqueID);
        if (!IsCompleted)
            FinishCelebration();
    }

    public void PuzzleStop() => SetPaused(true, OnPuzzleStop);

    public void PuzzleContinue() => TryContinue(OnPuzzleContinue);

    public void PuzzleReset() => Restart(OnPuzzleReset);

    /// <summary>
    /// Closes the offer of more moves, since the last move may be the one that solves the puzzle. If it was solved against the clock, also pays the gold for
    /// that, because the game may be killed during the celebration. The coins fly to their counter when the window has closed.
    /// </summary>
    protected internal override void BeforeSolved()
    {
        OutOfMovesPanel?.Hide();
        if (HintCanvasGameObject is { IsOn: true })
            CloseHint(); // It was opened during the last move, and would cover the celebration.
        if (!GiveRewardForChallenge)
            return;
        GiveRewardForChallenge = false;
        _isChallengePaid = true;
        Game?.PayPuzzleChallenge();
    }

    public override void OnSolved()
    {
        BeforeSolved(); // Does nothing the second time. Scenes can call OnSolved alone.
        OnPlayPuzzleCompletionAnimation.Raise();
    }

    public void PlayCongratsAnimationInPuzzleCompletedState()
    {
        DisableHelpButtons();
        Celebrate(PuzzleCompletionAnimation, OnCompleteShowAfterAnimation);
    }

    public void OnCompleteShowAfterAnimation()
    {
        PuzzleCompletionAnimation?.Hide();
        OnPuzzleCompleted.Raise();
    }

    public void PuzzleCompleted() => PayReward(BaseQuorCommonClass.PUZZLE_COMPLETE_REWARD_VALUE);

    protected override void SubscribeToPauses(QuorGameManager game)
    {
        game.OnPuzzleStop += PuzzleStop;
        game.OnPuzzleContinue += PuzzleContinue;
    }

    protected override void UnsubscribeFromPauses(QuorGameManager game)
    {
        game.OnPuzzleStop -= PuzzleStop;
        game.OnPuzzleContinue -= PuzzleContinue;
    }

    protected override void Stop() => PuzzleStop();

    protected override void Continue() => PuzzleContinue();

    protected override void Started()
    {
        CloseHintButton?.OnClick.Add(PuzzleCloseHintPanel);
        FreeHintButton?.OnClick.Add(PuzzleFreeHint);
        ResetPuzzleButton?.OnClick.Add(PuzzleReset);
        ClosePuzzleButton?.OnClick.Add(() => PuzzleClose(false));
        HardModeButton?.OnClick.Add(PuzzleHardMode);
        OutOfMovesResetButton?.OnClick.Add(PuzzleOutOfMovesReset);
        ChallengeDeclineButton?.OnClick.Add(OnPuzzleChallengeDecline);
        OnPuzzleCompleted.Add(() =>
        {
            PuzzleClose(true);
            PuzzleCompleted();
            SaveFinished();
        });
        OnPlayPuzzleCompletionAnimation.Add(PlayCongratsAnimationInPuzzleCompletedState);
        OnPuzzleOutOfMoves.Add(PuzzleOutOfMoves);
        OnPuzzleChallengeShowPanel.Add(PuzzleChallengeShowPanel);
        AddClickSound(
            CloseHintButton, FreeHintButton, PaidHintButton, SkipButton, ResetPuzzleButton, ClosePuzzleButton, EasyModeButton, MediumModeButton,
            HardModeButton, WalkthroughButton, OutOfMovesSkipButton, OutOfMovesResetButton, OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton,
            ChallengeAcceptButton, ChallengeDeclineButton);
        ArrangeOutOfMovesButtons();
    }

    /// <summary>Places the buttons of <see cref="OutOfMovesPanel"/>. The one that gives moves for an advert is hidden, because moves are only sold.</summary>
    private void ArrangeOutOfMovesButtons()
    {
        OutOfMovesBuyWithAdsButton?.Node.Hide();
        Place(OutOfMovesBuyWithHintButton, -400);
        Place(OutOfMovesResetButton, 0);
        Place(OutOfMovesSkipButton, 400);

        static void Place(Button? button, float x) => button?.Node.Position = new Vector2(x, -37) / Screen.CanvasPerUnit;
    }
}
