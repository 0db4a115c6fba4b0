using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// A board that the player fills with pieces, each of which covers several of its points. The pieces lie beside the board; dropped where they fit, they stay.
/// Solved when all pieces are on the board.
/// </summary>
public abstract class FittingBoard : LevelPuzzle
{
    /// <summary>Mask of the physics layers that hold the board's points, and nothing else.</summary>
    public int Ex1Layer;

    /// <summary>Speed at which a piece that doesn't fit goes back, in units per second.</summary>
    public float movingSpeed = 12;

    public FittingPiece[] pieces = [];

    public FittingPoint[] points = [];

    /// <summary>Whether a piece can be picked up now: the puzzle is neither paused nor solved, and no piece is sliding back.</summary>
    public bool canPlay => IsTouchable;

    public void WinCheck()
    {
        if (Array.TrueForAll(pieces, static piece => piece.isFixed))
            Solve();
    }

    internal void SlideBack(FittingPiece piece, Vector2 place)
    {
        OnNotFitting();
        TrackMove(piece.Node.MoveTo(place, Vector2.Distance(piece.Node.Position, place) / movingSpeed, Ease.Linear)).Then(piece.ResetOrder);
    }

    // Called when a piece is picked up, fits, or doesn't fit. Boards play their sounds here.
    protected internal virtual void OnPickedUp() { }

    protected internal virtual void OnPlaced() { }

    protected virtual void OnNotFitting() { }

    protected override void SetInitialState()
    {
        foreach (FittingPoint point in points)
            point.isEmpty = true;
        foreach (FittingPiece piece in pieces)
            piece.MoveToStart();
    }

    protected override void SetSolvedState()
    {
        foreach (FittingPiece piece in pieces)
            piece.MoveToSolution();
    }

    protected override void Prepare() => SetInitialState();
}
