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

    private bool _hasSlid; // Since the last press.

    public Point currentPoint { get; private set; } = null!;

    /// <summary>Whether the player can drag this piece. Also true while another one slides: this one follows the finger as soon as that has stopped.</summary>
    public bool IsTouchable => solvingCheck.IsInPlay;

    public IEnumerable<Vector2> ReachablePlaces => currentPoint.Neighbours.Where(static next => !next.hasPiece).Select(static next => next.Node.WorldPosition);

    public void OnPointerPress(Finger finger) => _hasSlid = false;

    public void OnPointerDrag(Finger finger)
    {
        if (solvingCheck.AcceptsInput)
            _hasSlid |= SlideTowards(finger.Position);
    }

    public void OnPointerRelease(Finger finger)
    {
        if (finger.IsDragging && !_hasSlid)
            SlideTowards(finger.Position); // Another piece may have been sliding during the whole drag.
    }

    /// <summary>Slides this piece to the next place in the finger's direction, if that is free. While another one slides, this is put off.</summary>
    /// <returns>Whether this piece has begun to slide.</returns>
    private bool SlideTowards(Vector2 finger)
    {
        if (!solvingCheck.AcceptsTouch(() => SlideTowards(finger)))
            return false;
        Vector2 pull = finger - Node.WorldPosition;
        if (pull.Length() <= MinPull || NeighbourTowards(pull) is not { hasPiece: false } next)
            return false;
        solvingCheck.Slide(this, next);
        return true;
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
