using Engine;

namespace Quor_Common;

/// <summary>A simple frame for a puzzle whose hints and skips cost nothing.</summary>
public sealed class PuzzleManagerVarient : Component
{
    public Button? PuzzleResetButton;
    public Button? PuzzleSkipButton;
    public Button? FreeHintButton;
    public Button? PaidHintButton;
    public Button? PuzzleHintCloseButton;
    public Button? WalkThroughButton;
    public Button? BackButton;
    public Label? PaidHitCountText;
    public Label? WalkThroughCountText;
    public string walkThrougLink = "";
    public Node? FreeHint;
    public Node? PaidHint;
    public Node? PuzzleHintParent;

    public SceneEvent OnPuzzleReset = new();
    public SceneEvent OnPuzzleSkip = new();
    public SceneEvent OnPuzzleStop = new();
    public SceneEvent OnPuzzleContinue = new();

    public void openFreeHint() => Show(FreeHint);

    public void openPaidHint() => Show(PaidHint);

    public void PuzzleHintClose()
    {
        PaidHint?.Hide();
        FreeHint?.Hide();
        PuzzleHintParent?.Hide();
        PuzzleContinue();
    }

    public void PuzzleContinue() => OnPuzzleContinue.Raise();

    public void openWalkThrough() => App.OpenLink(walkThrougLink);

    public void OnPuzzleCompleted() => Log.Write("Puzzle completed");

    protected override void Started()
    {
        PuzzleResetButton?.OnClick.Add(OnPuzzleReset.Raise);
        PuzzleSkipButton?.OnClick.Add(OnPuzzleSkip.Raise);
        FreeHintButton?.OnClick.Add(openFreeHint);
        PaidHintButton?.OnClick.Add(openPaidHint);
        PuzzleHintCloseButton?.OnClick.Add(PuzzleHintClose);
        WalkThroughButton?.OnClick.Add(openWalkThrough);
    }

    private void Show(Node? page)
    {
        PuzzleHintParent?.Show();
        page?.Show();
        OnPuzzleStop.Raise();
    }
}
