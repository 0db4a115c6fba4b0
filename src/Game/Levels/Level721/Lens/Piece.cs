using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// A piece of the lens puzzle (<see cref="SwipeManager"/>): a quarter of the lens, or a dark plate. Dragged, it follows the finger from place to place.
/// </summary>
public sealed class Piece : Component, IPointerPress, IPointerDrag, IPointerRelease, ITouchable, IDraggedPiece
{
    private const float MinPull = 0.5f; // How far the finger must be from the piece's middle before the piece follows.

    /// <summary>The puzzle to which this piece belongs.</summary>
    public SwipeManager solvingCheck = null!;
    public Point startPoint = null!;

    private bool _isDragged;

    public Point currentPoint { get; private set; } = null!;

    public bool IsTouchable => solvingCheck.AcceptsInput;

    public IEnumerable<Vector2> ReachablePlaces => currentPoint.Neighbours.Where(static next => !next.hasPiece).Select(static next => next.Node.WorldPosition);

    public void OnPointerPress(Finger finger) => _isDragged = IsTouchable;

    public void OnPointerRelease(Finger finger) => _isDragged = false;

    public void OnPointerDrag(Finger finger)
    {
        Vector2 pull = finger.Position - Node.WorldPosition;
        if (_isDragged && IsTouchable && pull.Length() > MinPull && NeighbourTowards(pull) is { hasPiece: false } next)
            solvingCheck.Slide(this, next);
    }

    /// <summary>Notes that this piece is at another place now. The caller has to move its object there.</summary>
    public void SetPlace(Point point)
    {
        if (currentPoint?.piece == this)
            currentPoint.piece = null;
        currentPoint = point;
        point.piece = this;
    }

    public void GoToStart()
    {
        SetPlace(startPoint);
        Node.WorldPosition = startPoint.Node.WorldPosition;
    }

    private Point? NeighbourTowards(Vector2 pull)
    {
        if (Math.Abs(pull.X) > Math.Abs(pull.Y))
            return pull.X > 0 ? currentPoint.rightPoint : currentPoint.leftPoint;
        return pull.Y > 0 ? currentPoint.topPoint : currentPoint.bottomPoint;
    }
}
