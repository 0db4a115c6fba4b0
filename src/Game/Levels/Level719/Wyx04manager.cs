using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>
/// The puzzle of the painted stones, over which the player has to walk. From each stone, the way goes on to any stone at which its arrow points. Solved when
/// the player has stepped on all eighteen, on each once, and on the king's stone last.
/// </summary>
public sealed class Wyx04manager : LevelPuzzle
{
    private const int AllStones = 18;
    private const float SecondsBeforeRestart = 0.7f;

    /// <summary>The stones on which the player has stepped, in this order. The scene sets the first one, where the walk begins.</summary>
    public List<ArrowPoint> clickedPoints = [];

    /// <summary>All stones, in any order.</summary>
    public ArrowPoint[] arrowPoints = [];

    /// <summary>Plays sounds by their index. 0: a step; 1: a stone lights up.</summary>
    public AudioManager? audioManager;

    public PuzzleManager? puzzleManager;

    /// <summary>The button that takes back the last step. Hidden while there is none.</summary>
    public Node? BackButton;

    public bool CanPlay => !IsPaused && !IsSolved;

    protected internal override PuzzleHost? Host => puzzleManager ?? base.Host;
    protected override string SolvedFlag => "BG3PuzzleCompleted";
    protected override int SolvedHint => Hint.Stones;
    protected override float CompletionDelaySeconds => 0.5f;
    protected internal override IEnumerable<Node> MustStayVisible => arrowPoints.Select(static stone => stone.Node);

    /// <summary>
    /// Steps on a stone, if a way leads to it from the last one; otherwise, the stone shakes. The king's stone always ends the walk: a tap on it solves the
    /// puzzle if the player has stepped on all stones, and else begins it anew, with a remark that says why.
    /// </summary>
    public void Click(ArrowPoint stone)
    {
        ArrowPoint last = clickedPoints[^1];
        if (!stone.IsClicked && last.ClickMatch(stone))
        {
            audioManager?.StartPlayingAudio(0);
            last.BlickOff();
            clickedPoints.Add(stone);
            stone.Blink();
            UpdateBackButton();
        }
        else if (!stone.IsKing)
        {
            stone.Shake();
            last.Point();
        }

        if (!stone.IsKing)
            return;
        if (clickedPoints.Count == AllStones)
        {
            Solve();
        }
        else
        {
            BaseLevelManager.ShowAlphaText("L719_CrownEarly");
            Later(SecondsBeforeRestart, Restart);
        }
    }

    /// <summary>Takes back the player's last step on the stones. Does nothing if they are still on the first stone.</summary>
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
        UpdateBackButton();
    }

    protected override void SetInitialState()
    {
        CancelCalls(Restart);
        clickedPoints.RemoveRange(1, clickedPoints.Count - 1);
        foreach (ArrowPoint stone in arrowPoints)
            stone.Restart();
        clickedPoints[0].Light(); // Shows where the walk begins, and keeps the player from stepping on this stone again.
        clickedPoints[0].Blink();
        UpdateBackButton();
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

    private void UpdateBackButton() => BackButton?.IsOn = clickedPoints.Count > 1;
}
