// The helps that a puzzle's window offers. MainContainerLevelManager lets its buttons sell them, and calls the methods here when a help is paid for.
using Engine;
using Zeph;

namespace Quor_Common;

public sealed partial class PuzzleManager
{
    // The prices on the buttons that sell help. MainContainerLevelManager updates them.
    public ValueCountButton PuzzleHintText = new();
    public ValueCountButton PuzzleSkipText = new();
    public ValueCountButton PuzzleVideoText = new();
    public ValueCountButton OutOfMovesText = new();
    public ValueCountButton OutOfMovesSkipText = new();
    public ValueCountButton ChallengeText = new();

    public Button? SkipButton;
    public Button? ResetPuzzleButton;
    public Button? EasyModeButton;
    public Button? MediumModeButton;
    public Button? HardModeButton;
    public Button? WalkthroughButton;

    // Shown when the player has used up all moves.
    public Node? OutOfMovesPanel;
    public Button? OutOfMovesSkipButton;
    public Button? OutOfMovesResetButton;
    public Button? OutOfMovesBuyWithHintButton;
    public Button? OutOfMovesBuyWithAdsButton;

    // Offers to play the puzzle against the clock: the player pays, and wins a reward if the time is enough.
    public Node? ChallengePuzzlePanel;
    public Button? ChallengeAcceptButton;
    public Button? ChallengeDeclineButton;

    public string PuzzleWalkthroughLink = "";

    public SceneEvent OnPuzzleSkipped = new();
    public SceneEvent OnPuzzleHint = new();
    public SceneEvent OnPuzzleFreeHint = new();
    public SceneEvent OnPuzzleEasyMode = new();
    public SceneEvent OnPuzzleMediumMode = new();
    public SceneEvent OnPuzzleHardMode = new();
    public SceneEvent OnPuzzleOutOfMoves = new();
    public SceneEvent OnPuzzleOutOfMovesUseHint = new();
    public SceneEvent OnPuzzleOutOfMovesWatchAd = new();
    public SceneEvent OnPuzzleChallengeShowPanel = new();
    public SceneEvent OnPuzzleChallengeAccepted = new();
    public SceneEvent OnPuzzleChallengeDeclined = new();

    /// <summary>Whether the player is playing the puzzle against the clock and has time left. Solving it then pays gold.</summary>
    public bool GiveRewardForChallenge { get; set; }

    /// <summary>Whether the puzzle can be played against the clock: it is unsolved, and the player has enough gold for it.</summary>
    internal bool CanOfferChallenge => !IsOver && Game?.CanPay(PaidHelp.PuzzleChallenge, PuzzleUniqueID) != false;

    protected internal override bool IsPageOpen =>
        base.IsPageOpen || OutOfMovesPanel is { IsOn: true } || ChallengePuzzlePanel is { IsOn: true };

    protected override bool IsHintPaid => Game?.IsPaid(PaidHelp.PuzzleHint, PuzzleUniqueID) == true;
    protected override IEnumerable<Button?> HelpButtons => [FreeHintButton, PaidHintButton, SkipButton, ResetPuzzleButton, OutOfMovesSkipButton];

    public void PuzzleSkip()
    {
        GiveRewardForChallenge = false;
        OutOfMovesPanel?.Hide();
        DisableHelpButtons();
        Skip(OnPuzzleSkipped);
    }

    public void PuzzlePaidHint() => ShowPaidHint(OnPuzzleHint);

    internal override void ShowPaidPage() => PuzzlePaidHint();

    public void PuzzleFreeHint()
    {
        if (!IsOver)
            ShowHint(FreeHintPanel, OnPuzzleFreeHint);
    }

    public void PuzzleCloseHintPanel() => CloseHint();

    public void PuzzleWalkthrough() => App.OpenLink(PuzzleWalkthroughLink);

    public void PuzzleEasyMode() => OnPuzzleEasyMode.Raise();

    public void PuzzleMediumMode() => OnPuzzleMediumMode.Raise();

    public void PuzzleHardMode() => OnPuzzleHardMode.Raise();

    public void PuzzleOutOfMoves()
    {
        if (IsOver)
            return;
        PuzzleStop();
        OutOfMovesPanel?.Show();
    }

    public void PuzzleOutOfMovesReset()
    {
        PuzzleReset();
        Later(0.5f, ClosePuzzleOutOfMoves);
    }

    public void PuzzleOutOfMovesUseHint()
    {
        OnPuzzleOutOfMovesUseHint.Raise();
        Block(0.5f); // Until the panel closes: a double click would pay twice.
        Later(0.5f, ClosePuzzleOutOfMoves);
        UtilityClass.AnalyticsPuzzleMovesBuyMovesUseCoins(BaseLevelManager.CurrentLevelName, PuzzleUniqueID);
    }

    public void PuzzleOutOfMovesWatchAd()
    {
        OnPuzzleOutOfMovesWatchAd.Raise();
        Later(0.5f, ClosePuzzleOutOfMoves);
        UtilityClass.AnalyticsPuzzleMovesBuyMovesWatchAD(BaseLevelManager.CurrentLevelName, PuzzleUniqueID);
    }

    public void ClosePuzzleOutOfMoves()
    {
        OutOfMovesPanel?.Hide();
        PuzzleContinue();
    }

    public void PuzzleChallengeShowPanel()
    {
        ChallengePuzzlePanel?.Show();
        PuzzleStop();
    }

    public void OnPuzzleChallengeAccept()
    {
        OnPuzzleChallengeAccepted.Raise();
        Later(0.05f, ClosePuzzleChallengePanel);
        GiveRewardForChallenge = true;
        UtilityClass.AnalyticsPuzzleTimerChallengeAccepted(BaseLevelManager.CurrentLevelName, PuzzleUniqueID);
    }

    public void OnPuzzleChallengeDecline()
    {
        OnPuzzleChallengeDeclined.Raise();
        Later(0.5f, ClosePuzzleChallengePanel);
        UtilityClass.AnalyticsPuzzleTimerChallengeDecline(BaseLevelManager.CurrentLevelName, PuzzleUniqueID);
    }

    public void ClosePuzzleChallengePanel()
    {
        ChallengePuzzlePanel?.Hide();
        PuzzleContinue();
    }

    public void OnPuzzleChallengeCompleted() => Game?.OnPuzzleChallengeCompleted();
}
