using Engine;

namespace Quor_Common;

/// <summary>A window over the scene that shows a puzzle, with buttons and pages for help.</summary>
public abstract partial class PuzzleWindow : PuzzleHost
{
    /// <summary>
    /// Id of the hint that leads to the puzzle; -1 if there is none. When the puzzle is solved, this hint counts as followed. It is done then if its
    /// <see cref="HintClueObjects.IsLast"/> is set; otherwise <see cref="LevelPuzzle.SolvedHint"/> or the level's script completes it.
    /// </summary>
    [IdOf(typeof(HintClueObjects))]
    public int HintUniqueID = -1;

    public Button? CoinButton;
    public Button? CloseHintButton;
    public Button? FreeHintButton;
    public Button? PaidHintButton;

    /// <summary>Holds the two hint pages and the dark sheet behind them. Shown while one of the pages is open.</summary>
    public Node? HintCanvasGameObject;
    public Node? FreeHintPanel;
    public Node? PaidHintPanel;

    /// <summary>Small copy of the paid hint page, beside the puzzle. Shown once the hint was paid for.</summary>
    public Node? SideHint;

    private bool _isCompletionReported;

    public bool IsOpen { get; private set; }

    /// <summary>The objects that are shown while the window is open.</summary>
    protected abstract IEnumerable<Node?> WindowNodes { get; }

    /// <summary>The buttons that sell help or change the puzzle. They do nothing any more once it is solved.</summary>
    protected abstract IEnumerable<Button?> HelpButtons { get; }

    protected abstract SceneEvent OpenedEvent { get; }
    protected abstract SceneEvent ClosedEvent { get; }
    protected abstract SceneEvent ResetEvent { get; }

    protected internal override bool IsPageOpen => HintCanvasGameObject is { IsOn: true };

    internal override Node? PaidPage => PaidHintPanel;

    /// <summary>Whether the paid hint was bought, now or at an earlier visit.</summary>
    protected abstract bool IsHintPaid { get; }

    /// <summary>
    /// Whether the window resets the puzzle when it closes. If not, the pieces stay where they are, unless the puzzle resets itself whenever it is hidden.
    /// </summary>
    protected abstract bool ResetsWhenClosed { get; }

    protected abstract void Stop();

    protected abstract void Continue();

    /// <returns>False if the window was open already.</returns>
    protected bool Open()
    {
        if (IsOpen)
            return false;
        IsOpen = true;
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // An older remark would cover a part of the puzzle.
        SetPaused(Game is { IsMenuOpen: true }, OpenedEvent);
        if (IsHintPaid)
            SideHint?.Show(); // A hint that was shown for free, during a pass, has shown it already.
        if (IsOver)
            DisableHelpButtons();
        SetWindow(true);
        BaseLevelManager.ChangeBGAudioVolume(true);
        Hints?.HideHintGameObject();
        Unblock();
        SetSubscribedToPauses(true);
        return true;
    }

    /// <summary>Closes the window. Running movements are finished at once, which may solve the puzzle.</summary>
    /// <param name="isCompleted">Whether the window closes because the puzzle is solved. The first time, <see cref="HintUniqueID"/> counts as followed.</param>
    /// <returns>False if the window was closed already and nothing was left to do.</returns>
    protected bool Close(bool isCompleted)
    {
        bool isFirstCompletion = isCompleted && !_isCompletionReported;
        if (!IsOpen && !isFirstCompletion)
            return false;
        if (IsOpen && isCompleted)
            BaseLevelManager.InnerPanelManager?.BlockLateTouches(Node); // The window closes by itself, after the celebration.
        IsOpen = false;
        Leave(ResetsWhenClosed);
        ResetEvent.Raise();
        SetPaused(true, ClosedEvent);
        SetWindow(false);
        HideHints();
        CancelCalls(Unblock);
        Unblock();
        BaseLevelManager.ChangeBGAudioVolume(false);
        if (isFirstCompletion)
        {
            _isCompletionReported = true;
            if (HintUniqueID != -1)
                Hints?.OnHintObjectSolved(HintUniqueID);
            DisableHelpButtons();
        }

        SetSubscribedToPauses(false);
        return true;
    }

    protected void ShowHint(Node? page, SceneEvent toRaise)
    {
        Stop();
        toRaise.Raise();
        HintCanvasGameObject?.Show();
        page?.Show();
    }

    protected void ShowPaidHint(SceneEvent toRaise)
    {
        SideHint?.Show();
        ShowHint(PaidHintPanel, toRaise);
    }

    protected void CloseHint()
    {
        HideHints();
        Continue();
    }

    /// <summary>Removes the handlers of the help buttons, so that nobody pays for a solved puzzle. Also hides <see cref="SideHint"/>.</summary>
    protected void DisableHelpButtons()
    {
        foreach (Button? button in HelpButtons)
            button?.OnClick.RemoveAll();
        SideHint?.Hide();
    }

    protected void SetWindow(bool isShown)
    {
        foreach (Node? node in WindowNodes)
            node?.IsOn = isShown;
    }

    private void HideHints()
    {
        HintCanvasGameObject?.Hide();
        FreeHintPanel?.Hide();
        PaidHintPanel?.Hide();
    }
}
