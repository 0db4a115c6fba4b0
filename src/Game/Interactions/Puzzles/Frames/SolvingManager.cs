using Engine;

namespace Quor_Common;

/// <summary>
/// The frame of a lock or puzzle that lies in the scene itself, mostly in a close-up. Its buttons for help appear when the close-up opens, once the player has
/// seen the clue elsewhere in the level (see SolvingManager.Clue.cs) and until the puzzle is solved.
/// </summary>
public sealed partial class SolvingManager : PuzzleHost
{
    /// <summary>Id of the lock or puzzle, counted from 1 in each level.</summary>
    [Id]
    public int SolvingUniqueID = -1;

    // The prices on the buttons that sell help. MainContainerLevelManager updates them.
    public ValueCountButton SolvingHintText = new();
    public ValueCountButton SolvingSkipText = new();

    public Button? FreeHintButton;
    public Button? PaidHintButton;
    public Button? SkipButton;
    public Button? ResetSolvingButton;

    /// <summary>Holds the buttons by which the player buys a hint or skips this puzzle. This component shows and hides it.</summary>
    public Node? SolvingButtonPanel;

    /// <summary>Small copy of the paid hint page, beside the puzzle. Shown once the hint was paid for.</summary>
    public Node? SolvingSideHint;

    /// <summary>The celebration: shown for some seconds when the player has solved the puzzle.</summary>
    public Node? SolvingCompletionAnimation;

    // The hint pages, as indices in SolvingHintPanelManager.SolvingHints; -1 if there is none.
    public int FreeHintPanelIndex = -1;
    public int PaidHintPanelIndex = -1;

    public SceneEvent OnSolvingOpened = new();
    public SceneEvent OnSolvingSkipped = new();
    public SceneEvent OnSolvingSideHint = new();
    public SceneEvent OnSolvingPaidHint = new();
    public SceneEvent OnSolvingFreeHint = new();
    public SceneEvent OnSolvingReset = new();

    /// <summary>
    /// Raised when the celebration ends, soon after a skip, or when a lock has opened. Scenes bind to it what the solved puzzle changes in the level.
    /// </summary>
    public SceneEvent OnSolvingCompleted = new();

    /// <summary>Raised when the puzzle is solved; starts the celebration. Not for locks, which have no celebration.</summary>
    public SceneEvent OnSolvingCompletionAnimation = new();

    // Raised when a page opens over the puzzle, and when it closes.
    public SceneEvent OnSolvingStop = new();
    public SceneEvent OnSolvingContinue = new();

    /// <summary>
    /// Whether the player has seen the clue. Until then, puzzles that check this can't be played, and the buttons for help are hidden; these appear when the
    /// close-up is opened next. Set by the scene if a puzzle needs no clue. A lock (<see cref="BaseNumberSolving"/>) sets this when it is shown and can
    /// be opened, and clears it when it has opened or is hidden.
    /// </summary>
    public bool CanShowSolvingCanvas;

    /// <summary>Flag that is saved when the paid hint is shown; empty to save none.</summary>
    [Flag(FlagUse.Written)]
    public string HelpFlag = "";

    /// <summary>The lock in this frame; null if there is another kind of puzzle.</summary>
    internal BaseNumberSolving? Wheels => Node.Find<BaseNumberSolving>();

    protected override string Flag => Wheels?.SaveCompleteString ?? base.Flag;
    protected override SceneEvent CompletedEvent => OnSolvingCompleted;

    protected internal override bool IsPageOpen => Pages is { SolvingHintCanvas.IsOn: true };

    internal override Node? PaidPage => Pages?.SolvingHints.ElementAtOrDefault(PaidHintPanelIndex);

    private SolvingHintPanelManager? Pages => BaseLevelManager.SolvingHintPanelManager;

    /// <summary>Restores what the player knows: the clue and the paid hint. Called when the player returns to the level.</summary>
    /// <param name="saved">The flags that were saved.</param>
    internal void Restore(IReadOnlySet<string> saved)
    {
        RestoreClue(saved);
        if (!saved.Contains(HelpFlag))
            return;
        Wheels?.IsSideHintViewed = true;
        ShowSolvingSideHint();
    }

    private void SaveFlag(string flag)
    {
        if (flag != "")
            BaseLevelManager.AddCustomStringToSaveData(flag);
    }

    public void ShowSolvingCanvas()
    {
        OnSolvingOpened.Raise();
        SolvingButtonPanel?.Show();
        BaseLevelManager.ChangeBGAudioVolume(true);
        Unblock();
        SetSubscribedToPauses(true);
    }

    public void HideSolvingCanvas()
    {
        SolvingButtonPanel?.Hide();
        BaseLevelManager.ChangeBGAudioVolume(false);
        SetSubscribedToPauses(false);
    }

    public void SolvingSkip() => Skip(OnSolvingSkipped);

    /// <summary>
    /// Does what the level's hint button does: mostly offers this puzzle's paid hint or, if the player hasn't seen the clue yet, the way to the clue.
    /// </summary>
    public void SolvingPaidHint() => Hints?.OnClickHintButton();

    public void SolvingFreeHint()
    {
        if (IsOver)
            return;
        SolvingStop();
        OnSolvingFreeHint.Raise();
        ShowPage(FreeHintPanelIndex);
    }

    /// <summary>Shows the puzzle's hint page, after a press on the level's hint button: the paid one, or the free one if there is no other.</summary>
    internal void ShowHelp()
    {
        if (PaidHintPanelIndex == -1)
            SolvingFreeHint();
        else
            ShowSolvingPaidHint();
    }

    public void ShowSolvingPaidHint()
    {
        SolvingStop();
        OnSolvingPaidHint.Raise();
        SaveFlag(HelpFlag);
        ShowSolvingSideHint();
        Wheels?.ShowSideHintClue();
        OnSolvingSideHint.Raise();
        ShowPage(PaidHintPanelIndex);
    }

    public void ShowSolvingSideHint() => SolvingSideHint?.Show();

    internal override void ShowPaidPage()
    {
        SolvingStop();
        ShowPage(PaidHintPanelIndex);
    }

    public void SolvingCloseHintPanel()
    {
        SolvingContinue();
        Pages?.OnCloseSolving -= SolvingCloseHintPanel;
    }

    public void SolvingReset() => Restart(OnSolvingReset);

    public void SolvingStop() => SetPaused(true, OnSolvingStop);

    public void SolvingContinue() => TryContinue(OnSolvingContinue);

    /// <summary>
    /// Blocks touches until the animation after the solution is over. The player mustn't leave the close-up now, because what the solved puzzle changes is
    /// shown there.
    /// </summary>
    protected internal override void BeforeSolved()
    {
        if (Pages is { SolvingHintCanvas.IsOn: true } pages)
            pages.OnClickCloseSolvingButton(); // It was opened during the last move, and would cover the celebration.
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // Hides a remark that an earlier attempt was wrong.
        BaseLevelManager.SetAnimationCanvasState(true);
    }

    public override void OnSolved() => OnSolvingCompletionAnimation.Raise();

    public void SolvingCompletionAnimationOn()
    {
        if (Celebrate(SolvingCompletionAnimation, SolvingAfterAnimationCompletion))
            BaseLevelManager.SetAnimationCanvasState(true);
    }

    public void SolvingAfterAnimationCompletion()
    {
        SolvingCompletionAnimation?.Hide();
        BaseLevelManager.SetAnimationCanvasState(false);
        OnSolvingCompleted.Raise();
    }

    public void SolvingCompleted()
    {
        IsSolved = true;
        SolvingButtonPanel?.Hide(); // No help is sold for a solved puzzle.
        SolvingSideHint?.Hide();
        UpdateClueShell();
        Unblock();
        PayReward(BaseQuorCommonClass.SOLVING_COMPLETE_REWARD_VALUE);
        SaveFinished();
    }

    protected override void SubscribeToPauses(QuorGameManager game)
    {
        game.OnSolvingStop += SolvingStop;
        game.OnSolvingContinue += SolvingContinue;
    }

    protected override void UnsubscribeFromPauses(QuorGameManager game)
    {
        game.OnSolvingStop -= SolvingStop;
        game.OnSolvingContinue -= SolvingContinue;
    }

    protected override void Enabled()
    {
        if (IsOver || Wheels is { IsCompleted: true })
            SolvingSideHint?.Hide();
        if (CanShowSolvingCanvas && !IsOver)
            ShowSolvingCanvas();
        else
            HideSolvingCanvas();
        UpdateClueShell();
    }

    /// <summary>Unblocks touches, which are still blocked if the close-up closes during a skip.</summary>
    protected override void Disabled() => Unblock();

    protected override void Started()
    {
        FreeHintButton?.OnClick.Add(SolvingFreeHint);
        ResetSolvingButton?.OnClick.Add(SolvingReset);
        PaidHintButton?.OnClick.Add(SolvingPaidHint);
        OnSolvingCompletionAnimation.Add(SolvingCompletionAnimationOn);
        OnSolvingCompleted.Add(SolvingCompleted);
        ClueShell?.Find<Button>()?.OnClick.Add(ShowClue);
        AddClickSound(FreeHintButton, PaidHintButton, SkipButton, ResetSolvingButton);
    }

    private void ShowPage(int page)
    {
        if (Pages is not { } pages)
            return;
        pages.ShowSolvingHints(page);
        pages.OnCloseSolving -= SolvingCloseHintPanel;
        pages.OnCloseSolving += SolvingCloseHintPanel;
    }
}
