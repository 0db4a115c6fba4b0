using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>
/// The puzzle of the marks on the stage. The player lets three actors walk from place to place. Each has to take a certain number of steps, end on his own
/// mark, and never return to a place where he has been. After a mistake, all go back to where they started. Solved when all are on their marks.
/// </summary>
public sealed class SolvingManger321 : LevelPuzzle
{
    private const int OnMarkSound = 0, StepSound = 1, LampsSound = 2;
    private const float BackSeconds = 0.3f;

    /// <summary>
    /// Names of the places that are free in the beginning: row and column from 0 at the upper left, such as 0,3. Places that are missing here can never be
    /// entered, unless an actor starts there.
    /// </summary>
    public List<string> initalEmptyPoints = [];

    public GridSystem grid = null!;
    public SolvingPieceMoving[] piecessdata = [];
    public AudioManager? audiomanager;
    public SolvingManager SolvingManager = null!;

    /// <summary>The actors' lights, in any order. Each is shown once its actor has reached his mark; when all are shown, the puzzle is solved.</summary>
    public List<Node> Winobj = [];

    /// <summary>Holds the footprints that the actors leave.</summary>
    public Node prints = null!;

    /// <summary>Names of the places that are free now: row and column from 0 at the upper left, such as 0,3.</summary>
    public List<string> emptyPoint { get; private set; } = [];

    /// <summary>Whether no actor can walk now: one is walking already, or the puzzle is paused or solved.</summary>
    public bool isMoving => !IsTouchable;

    public bool isWin => Winobj.TrueForAll(static mark => mark.IsOn);

    protected internal override PuzzleHost? Host => SolvingManager;
    protected override string SolvedFlag => "Bg2solvingComplete";
    protected override int SolvedHint => Hint.Marks;
    protected internal override IEnumerable<Node> MustStayVisible => grid.parentObject.Children;

    /// <summary>Shows a remark about the floor, unless the puzzle is solved. Called when the player opens the close-up of the marks.</summary>
    public void Explain()
    {
        if (!IsSolved)
            BaseLevelManager.ShowAlphaText("L735_Soap");
    }

    public void OnPuzzlePaused() => IsPaused = true;

    public void OnPuzzleResumed() => IsPaused = false;

    /// <summary>Returns the actor who stands at a place; null if there is none.</summary>
    /// <param name="cell">Name of the place: row and column from 0 at the upper left, such as 0,3.</param>
    public SolvingPieceMoving? GetPieceInDirection(string cell) => Array.Find(piecessdata, piece => piece.currentpoint == cell);

    /// <summary>Lets an actor take a step. Only called while nobody is walking.</summary>
    /// <param name="direction">One of the words up, down, left and right.</param>
    /// <returns>False if the next place isn't free.</returns>
    public bool TryGo(SolvingPieceMoving piece, string direction)
    {
        if (!grid.GetNeighbors(piece.currentpoint).TryGetValue(direction, out Node? cell) || !emptyPoint.Contains(cell.Name))
            return false;
        audiomanager?.StartPlayingAudio(StepSound);
        emptyPoint.Remove(cell.Name);
        emptyPoint.Add(piece.currentpoint);
        piece.LeavePrint(prints);
        // Fast at first, so that a player who drags him again at once touches him where he is going.
        TrackMove(piece.Node.MoveToWorld(cell.WorldPosition, piece.moveSpeed, Ease.OutCubic)).Then(() => Arrive(piece, cell.Name));
        return true;
    }

    protected override void Prepare() => SetInitialState();

    protected override void SetInitialState()
    {
        if (Node.IsShown && Array.Exists(piecessdata, static piece => piece.pieceStep > 0))
            audiomanager?.StartPlayingAudio(LampsSound); // The lamps that have gone out light up again.
        emptyPoint = [.. initalEmptyPoints];
        RemovePrints();
        foreach (SolvingPieceMoving piece in piecessdata)
            piece.PutTo(piece.initialPoint, false);
    }

    protected override void SetSolvedState()
    {
        RemovePrints();
        foreach (SolvingPieceMoving piece in piecessdata)
            piece.PutOnMark();
        Hints?.CompleteGivenHints(Hint.ToMarks);
    }

    /// <summary>Lets the actors walk straight to their marks, one after the other.</summary>
    /// <returns>How many seconds that takes, with a moment to see the solved puzzle.</returns>
    protected override float AnimateSkip()
    {
        float seconds = 0;
        foreach (SolvingPieceMoving piece in piecessdata.Where(static piece => piece.isMover))
        {
            piece.Node.MoveToWorld(grid.GetElement(piece.WinPos[0])!.WorldPosition, piece.moveSpeed, Ease.Linear).After(seconds).Then(piece.PutOnMark);
            seconds += piece.moveSpeed;
        }

        RemovePrints();
        Hints?.CompleteGivenHints(Hint.ToMarks);
        return seconds + CompletionDelaySeconds;
    }

    /// <summary>
    /// Ends an actor's step. If he has been at that place before, all go back to where they started. If it was his last step, checks whether he stands on his
    /// mark, and whether the puzzle is solved.
    /// </summary>
    /// <param name="cell">Name of the place that he has reached: row and column from 0 at the upper left, such as 0,3.</param>
    private void Arrive(SolvingPieceMoving piece, string cell)
    {
        if (piece.visitedPoints.Contains(cell))
        {
            SendBack("L735_Soap");
            return;
        }

        piece.Arrive(cell);
        if (piece.pieceStep < piece.pieceValue)
            return;
        if (!piece.isInPos)
        {
            SendBack("L735_Star");
            return;
        }

        piece.Finish();
        audiomanager?.StartPlayingAudio(OnMarkSound);
        if (!isWin)
            return;
        Hints?.CompleteGivenHints(Hint.ToMarks);
        prints.FadeTo(0, GlideSeconds); // After a skip or a return to the level, there are none either, because the actors' ways aren't saved.
        Solve();
    }

    /// <summary>Lets all actors slide back to where they started.</summary>
    /// <param name="reason">Text key of the remark that tells the player why.</param>
    private void SendBack([TextKey] string reason)
    {
        Vector2[] places = [.. piecessdata.Select(static piece => piece.Node.WorldPosition)];
        Restart();
        audiomanager?.StartPlayingAudio(StepSound);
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
