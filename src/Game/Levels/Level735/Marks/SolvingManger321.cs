using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>
/// The marks on the stage. Each actor takes his own number of steps and must end on his mark; nobody treads in his own footprints.
/// Whoever goes wrong sends all of them back.
/// </summary>
public sealed class SolvingManger321 : LevelPuzzle
{
    private const int OnMark = 0, Step = 1;
    private const float BackSeconds = 0.3f;

    /// <summary>Free in the beginning. The star in the middle never is.</summary>
    public List<string> initalEmptyPoints = [];

    public GridSystem grid = null!;
    public SolvingPieceMoving[] piecessdata = [];
    public AudioManager? audiomanager;
    public SolvingManager SolvingManager = null!;

    /// <summary>One for each actor: he stands right.</summary>
    public List<Node> Winobj = [];

    /// <summary>Where footprints are left.</summary>
    public Node prints = null!;

    public List<string> emptyPoint { get; private set; } = [];

    /// <summary>Somebody is on his way, or nobody may be: drags don't count.</summary>
    public bool isMoving => !IsTouchable;

    public bool isWin => Winobj.TrueForAll(static mark => mark.IsOn);

    protected internal override PuzzleHost? Host => SolvingManager;
    protected override string SolvedFlag => "Bg2solvingComplete";
    protected override int SolvedHint => Hint.Marks;

    /// <summary>For whoever looks at it, as long as there is something to do.</summary>
    public void Explain()
    {
        if (!IsSolved)
            BaseLevelManager.ShowAlphaText("L735_Soap");
    }

    public void OnPuzzlePaused() => IsPaused = true;

    public void OnPuzzleResumed() => IsPaused = false;

    public SolvingPieceMoving? GetPieceInDirection(string cell) => Array.Find(piecessdata, piece => piece.currentpoint == cell);

    /// <param name="direction">up, down, left or right.</param>
    public void Go(SolvingPieceMoving piece, string direction)
    {
        if (isMoving || !piece.isMover || !grid.GetNeighbors(piece.currentpoint).TryGetValue(direction, out Node? cell) || !emptyPoint.Contains(cell.Name))
            return;
        if (piece.visitedPoints.Contains(cell.Name))
        {
            SendBack("L735_Soap");
            return;
        }

        audiomanager?.StartPlayingAudio(Step);
        emptyPoint.Remove(cell.Name);
        emptyPoint.Add(piece.currentpoint);
        piece.LeavePrint(prints);
        TrackMove(piece.Node.MoveToWorld(cell.WorldPosition, piece.moveSpeed, Ease.Linear)).Then(() => Arrive(piece, cell.Name));
    }

    protected override void Prepare() => SetInitialState();

    protected override void SetInitialState()
    {
        emptyPoint = [.. initalEmptyPoints];
        RemovePrints();
        foreach (SolvingPieceMoving piece in piecessdata)
            piece.PutTo(piece.initialPoint, false);
    }

    protected override void SetSolvedState()
    {
        RemovePrints();
        foreach (SolvingPieceMoving piece in piecessdata)
            piece.GoHome();
        Hints?.CompleteGivenHints(Hint.ToMarks);
    }

    /// <summary>One after the other, as on any stage.</summary>
    protected override float AnimateSkip()
    {
        float seconds = 0;
        foreach (SolvingPieceMoving piece in piecessdata.Where(static piece => piece.isMover))
        {
            piece.Node.MoveToWorld(grid.GetElement(piece.WinPos[0])!.WorldPosition, piece.moveSpeed, Ease.Linear).After(seconds).Then(piece.GoHome);
            seconds += piece.moveSpeed;
        }

        RemovePrints();
        Hints?.CompleteGivenHints(Hint.ToMarks);
        return seconds + CompletionDelaySeconds;
    }

    /// <summary>Who leaves finds everybody where they stood in the beginning.</summary>
    protected override void Disabled() => Leave();

    private void Arrive(SolvingPieceMoving piece, string cell)
    {
        piece.Arrive(cell);
        if (piece.pieceStep < piece.pieceValue)
            return;
        if (!piece.isInPos)
        {
            SendBack("L735_Star");
            return;
        }

        piece.Finish();
        audiomanager?.StartPlayingAudio(OnMark);
        if (!isWin)
            return;
        Hints?.CompleteGivenHints(Hint.ToMarks);
        Solve();
    }

    /// <summary>All of them slide to where they began, and the player is told why.</summary>
    private void SendBack([TextKey] string reason)
    {
        Vector2[] places = [.. piecessdata.Select(static piece => piece.Node.WorldPosition)];
        Restart();
        foreach ((SolvingPieceMoving piece, Vector2 place) in piecessdata.Zip(places))
        {
            Vector2 start = piece.Node.WorldPosition;
            piece.Node.WorldPosition = place;
            TrackMove(piece.Node.MoveToWorld(start, BackSeconds));
        }

        BaseLevelManager.ShowAlphaText(reason);
    }

    private void RemovePrints()
    {
        foreach (Node print in prints.Children.ToArray())
            print.Destroy();
    }
}
