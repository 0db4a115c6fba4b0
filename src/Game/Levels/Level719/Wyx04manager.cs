using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>
/// Stones with arrows. From each, the way goes on to any stone that its arrow points at; whoever has stepped on all eighteen,
/// and on the king's last, may pass.
/// </summary>
public sealed class Wyx04manager : LevelPuzzle
{
    private const int AllStones = 18;
    private const float SecondsBeforeRestart = 0.7f;

    /// <summary>The way so far. A scene gives its first stone.</summary>
    public List<ArrowPoint> clickedPoints = [];
    public ArrowPoint[] arrowPoints = [];

    /// <summary>0: a step; 1: a stone lights up.</summary>
    public AudioManager? audioManager;

    public PuzzleManager? puzzleManager;

    /// <summary>Takes the last step back. It is there as soon as one was made.</summary>
    public Node? BackButton;

    public bool CanPlay => !IsPaused && !IsSolved;

    protected internal override PuzzleHost? Host => puzzleManager ?? base.Host;
    protected override string SolvedFlag => "BG3PuzzleCompleted";
    protected override int SolvedHint => Hint.Stones;
    protected override float CompletionDelaySeconds => 0.5f;

    public void Click(ArrowPoint stone)
    {
        ArrowPoint last = clickedPoints[^1];
        if (!stone.IsClicked && last.ClickMatch(stone))
        {
            audioManager?.StartPlayingAudio(0);
            last.BlickOff();
            clickedPoints.Add(stone);
            stone.Blink();
            ShowBack();
        }
        else if (!stone.IsKing)
        {
            stone.Refuse();
            last.Point();
        }

        if (!stone.IsKing)
            return;
        if (clickedPoints.Count == AllStones)
            Solve();
        else
            Later(SecondsBeforeRestart, Restart);
    }

    public void StepBack()
    {
        if (!CanPlay || clickedPoints.Count < 2)
            return;
        ArrowPoint last = clickedPoints[^1];
        last.BlickOff();
        last.Restart();
        clickedPoints.RemoveAt(clickedPoints.Count - 1);
        clickedPoints[^1].Blink();
        audioManager?.StartPlayingAudio(0);
        ShowBack();
    }

    protected override void SetInitialState()
    {
        CancelCalls(Restart);
        clickedPoints.RemoveRange(1, clickedPoints.Count - 1);
        foreach (ArrowPoint stone in arrowPoints)
            stone.Restart();
        clickedPoints[0].Light(); // Or nobody would know where they stand, and it could be stepped on twice.
        clickedPoints[0].Blink();
        ShowBack();
    }

    protected override void SetSolvedState()
    {
        CancelCalls(Restart);
        foreach (ArrowPoint stone in arrowPoints)
        {
            stone.BlickOff();
            stone.Glow();
        }
    }

    protected override void Prepare() => SetInitialState();

    private void ShowBack() => BackButton?.IsOn = clickedPoints.Count > 1;
}
