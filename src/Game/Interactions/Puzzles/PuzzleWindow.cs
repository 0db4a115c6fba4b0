using Engine;

namespace Quor_Common;

/// <summary>A puzzle in a window of its own over the scene, with pages that help.</summary>
public abstract partial class PuzzleWindow : PuzzleHost
{
    /// <summary>The hint that is done with this puzzle.</summary>
    [IdOf(typeof(HintClueObjects))] public int HintUniqueID = -1;

    public Button? CoinButton;
    public Button? CloseHintButton;
    public Button? FreeHintButton;
    public Button? PaidHintButton;

    /// <summary>The sheet behind the two pages.</summary>
    public Node? HintCanvasGameObject;
    public Node? FreeHintPanel;
    public Node? PaidHintPanel;

    /// <summary>Stays beside the puzzle once its page was paid for.</summary>
    public Node? SideHint;

    private bool _isReported;

    public bool IsOpen { get; private set; }

    /// <summary>All that belongs to the window.</summary>
    protected abstract IEnumerable<Node?> WindowNodes { get; }

    /// <summary>What costs or changes something. It is of no use when the puzzle is solved; the ways out always are.</summary>
    protected abstract IEnumerable<Button?> HelpButtons { get; }

    protected abstract SceneEvent OpenedEvent { get; }
    protected abstract SceneEvent ClosedEvent { get; }
    protected abstract SceneEvent ResetEvent { get; }

    /// <summary>A page with help lies over the board, and goes on doing so when others close.</summary>
    protected bool IsHelpPageOpen => HintCanvasGameObject is { IsOn: true };

    internal override Node? PaidPage => PaidHintPanel;

    /// <summary>Now or at an earlier visit.</summary>
    protected abstract bool IsHintPaid { get; }

    protected abstract void Stop();

    protected abstract void Continue();

    /// <returns>False if it was open already.</returns>
    protected bool Open()
    {
        if (IsOpen)
            return false;
        IsOpen = true;
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // It would cover a part of the board.
        SetPaused(Game is { IsMenuOpen: true }, OpenedEvent);
        SideHint?.IsOn = IsHintPaid;
        if (IsOver)
            DisableHelpButtons();
        SetWindow(true);
        BaseLevelManager.ChangeBGAudioVolume(true);
        Hints?.HideHintGameObject();
        Unblock();
        SetSubscribedToPauses(true);
        return true;
    }

    /// <returns>False if there was nothing left to close or to tell.</returns>
    protected bool Close(bool isCompleted)
    {
        bool isNews = isCompleted && !_isReported;
        if (!IsOpen && !isNews)
            return false;
        IsOpen = false;
        Leave(ResetEvent);
        SetPaused(true, ClosedEvent);
        SetWindow(false);
        HideHints();
        CancelCalls(Unblock);
        Unblock();
        BaseLevelManager.ChangeBGAudioVolume(false);
        if (isNews)
        {
            _isReported = true;
            if (HintUniqueID != -1)
                Hints?.OnHintObjectSolved(HintUniqueID);
            DisableHelpButtons();
        }

        SetSubscribedToPauses(false);
        return true;
    }

    protected void ShowHint(Node? page, SceneEvent shown)
    {
        Stop();
        shown.Raise();
        HintCanvasGameObject?.Show();
        page?.Show();
    }

    protected void ShowPaidHint(SceneEvent shown)
    {
        SideHint?.Show();
        ShowHint(PaidHintPanel, shown);
    }

    protected void CloseHint()
    {
        HideHints();
        Continue();
    }

    /// <summary>Nobody pays for a puzzle that is solved.</summary>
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
