using Engine;

namespace Quor_Common;

/// <summary>
/// The frame of a puzzle that lies in the scene itself, mostly in a close-up: a row of buttons that help. The row appears with the close-up
/// as soon as the player has found out what the puzzle is about.
/// </summary>
public sealed partial class SolvingManager : PuzzleHost
{
    /// <summary>Counted from 1 in each level.</summary>
    [Id] public int SolvingUniqueID = -1;

    // What the paid buttons say, kept up to date by the level's container.
    public ValueCountButton SolvingHintText = new();
    public ValueCountButton SolvingSkipText = new();

    public Button? FreeHintButton;
    public Button? PaidHintButton;
    public Button? SkipButton;
    public Button? ResetSolvingButton;

    /// <summary>The row of the four.</summary>
    public Node? SolvingButtonPanel;

    /// <summary>Stays beside the puzzle once it was paid for.</summary>
    public Node? SolvingSideHint;

    /// <summary>Shown for a while when the player has solved it.</summary>
    public Node? SolvingCompletionAnimation;

    // Pages of the level's hint panel.
    public int FreeHintPanelIndex = -1;
    public int PaidHintPanelIndex = -1;

    public SceneEvent OnSolvingOpened = new();
    public SceneEvent OnSolvingSkipped = new();
    public SceneEvent OnSolvingSideHint = new();
    public SceneEvent OnSolvingPaidHint = new();
    public SceneEvent OnSolvingFreeHint = new();
    public SceneEvent OnSolvingReset = new();

    /// <summary>The story goes on.</summary>
    public SceneEvent OnSolvingCompleted = new();

    /// <summary>The puzzle is solved.</summary>
    public SceneEvent OnSolvingCompletionAnimation = new();

    /// <summary>A page covers the puzzle.</summary>
    public SceneEvent OnSolvingStop = new();
    public SceneEvent OnSolvingContinue = new();

    /// <summary>The player knows what it is about. Shows when the close-up opens next.</summary>
    public bool CanShowSolvingCanvas;

    /// <summary>Remembers that its help was paid for.</summary>
    [Flag(FlagUse.Written)] public string HelpFlag = "";

    /// <summary>If it is a lock.</summary>
    internal BaseNumberSolving? Wheels => Node.Find<BaseNumberSolving>();

    protected override string Flag => Wheels?.SaveCompleteString ?? base.Flag;
    protected override SceneEvent CompletedEvent => OnSolvingCompleted;

    internal override Node? PaidPage => Pages?.SolvingHints.ElementAtOrDefault(PaidHintPanelIndex);

    private SolvingHintPanelManager? Pages => BaseLevelManager.SolvingHintPanelManager;

    /// <summary>The player is back in the level.</summary>
    internal void Restore(IReadOnlySet<string> saved)
    {
        ReturnClue(saved);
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

    /// <summary>The level's own hint button knows what to say.</summary>
    public void SolvingPaidHint() => Hints?.OnClickHintButton();

    public void SolvingFreeHint()
    {
        SolvingStop();
        OnSolvingFreeHint.Raise();
        ShowPage(FreeHintPanelIndex);
    }

    /// <summary>What the level's hint button gives.</summary>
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
        if (Pages is { } pages)
            pages.OnCloseSolving -= SolvingCloseHintPanel;
    }

    public void SolvingReset()
    {
        Restart(OnSolvingReset);
        BlockDuringReset();
    }

    public void SolvingStop() => SetPaused(true, OnSolvingStop);

    public void SolvingContinue() => SetPaused(false, OnSolvingContinue);

    /// <summary>The player can't leave the close-up now: what comes next happens in it, and would open it again.</summary>
    protected internal override void BeforeSolved() => BaseLevelManager.SetAnimationCanvasState(true);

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
        SolvingButtonPanel?.Hide(); // Nobody pays for what is solved.
        SolvingSideHint?.Hide();
        ShowClueShell();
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
        ShowClueShell();
    }

    /// <summary>Whoever leaves the close-up must be able to touch what lies behind it.</summary>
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
