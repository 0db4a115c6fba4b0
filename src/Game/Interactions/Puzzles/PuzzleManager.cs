using System.Numerics;
using Engine;
using Zeph;

namespace Quor_Common;

/// <summary>The window of a puzzle: opens, closes and celebrates. Its helps are in PuzzleManager.Helps.cs.</summary>
public sealed partial class PuzzleManager : PuzzleWindow
{
    /// <summary>Counted from 1 in each level.</summary>
    [Id] public int PuzzleUniqueID = -1;

    public Button? ClosePuzzleButton;

    // The window.
    public Node? PuzzleCamera;
    public Node? PuzzleGameObject;
    public Node? PuzzleCanvas;

    /// <summary>Shown for a while when the player has solved it.</summary>
    public Node? PuzzleCompletionAnimation;

    public SceneEvent OnPuzzleOpened = new();
    public SceneEvent OnPuzzleClosed = new();

    /// <summary>Everything back to its beginning. Comes with every closing too.</summary>
    public SceneEvent OnPuzzleReset = new();

    /// <summary>The puzzle is solved; its window still shows it.</summary>
    public SceneEvent OnPlayPuzzleCompletionAnimation = new();

    /// <summary>The story goes on.</summary>
    public SceneEvent OnPuzzleCompleted = new();

    /// <summary>A page covers the puzzle.</summary>
    public SceneEvent OnPuzzleStop = new();
    public SceneEvent OnPuzzleContinue = new();

    protected override IEnumerable<Node?> WindowNodes => [PuzzleGameObject, PuzzleCamera, PuzzleCanvas];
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
        bool hasWonChallenge = IsCompleted && GiveRewardForChallenge;
        if (!Close(IsCompleted))
            return;
        OutOfMovesPanel?.Hide();
        ChallengePuzzlePanel?.Hide();
        if (hasWonChallenge)
        {
            GiveRewardForChallenge = false;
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

    public void PuzzleContinue() => SetPaused(IsHelpPageOpen, OnPuzzleContinue);

    public void PuzzleReset()
    {
        Restart(OnPuzzleReset);
        BlockDuringReset();
    }

    /// <summary>The last move that was left may be the one that solves it.</summary>
    protected internal override void BeforeSolved() => OutOfMovesPanel?.Hide();

    public override void OnSolved() => OnPlayPuzzleCompletionAnimation.Raise();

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
        LayOutOfMoves();
    }

    /// <summary>Moves are sold for gold, not for adverts: the others share the place.</summary>
    private void LayOutOfMoves()
    {
        OutOfMovesBuyWithAdsButton?.Node.Hide();
        Place(OutOfMovesBuyWithHintButton, -400);
        Place(OutOfMovesResetButton, 0);
        Place(OutOfMovesSkipButton, 400);

        static void Place(Button? button, float x) => button?.Node.Position = new Vector2(x, -37) / Screen.CanvasPerUnit;
    }
}
