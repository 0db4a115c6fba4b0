using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A board of points, and pieces that each cover several of them. They lie beside it, smaller, and stay where they fit.</summary>
public abstract class FittingBoard : LevelPuzzle
{
    /// <summary>The layer of the board's points.</summary>
    public int Ex1Layer;

    /// <summary>How fast a piece goes back that doesn't fit, in units per second.</summary>
    public float movingSpeed = 12;

    public FittingPiece[] pieces = [];

    /// <summary>The points of the board.</summary>
    public FittingPoint[] points = [];

    /// <summary>A piece may be picked up.</summary>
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

    // What is heard.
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

    /// <summary>Who leaves finds the pieces beside the board again.</summary>
    protected override void Disabled() => Leave();
}
