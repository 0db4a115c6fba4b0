using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// A piece of the lens puzzle (<see cref="SwipeManager"/>): a quarter of the lens, or a dark plate. Dragged, it follows the finger from place to place. After
/// a short push, it slides to the next place.
/// </summary>
public sealed class Piece : Component, IPointerPress, IPointerDrag, IPointerRelease, ITouchable, IDraggedPiece
{
    private const float MinPush = 0.5f; // How far the finger must move, in units, for a push.

    /// <summary>The puzzle to which this piece belongs.</summary>
    public SwipeManager solvingCheck = null!;
    public Point startPoint = null!;

    private Vector2 _grabOffset; // From the finger to the piece's middle, when the piece was pressed.
    private bool _hasSlid; // During this drag.

    public Point currentPoint { get; private set; } = null!;

    /// <summary>Whether the player can drag this piece. Also true while another one slides: this one follows the finger as soon as that has stopped.</summary>
    public bool IsTouchable => solvingCheck.IsInPlay;

    public IEnumerable<Vector2> ReachablePlaces => currentPoint.Neighbours.Where(static next => !next.hasPiece).Select(static next => next.Node.WorldPosition);

    public void OnPointerPress(Finger finger)
    {
        _grabOffset = Node.WorldPosition - finger.Position;
        _hasSlid = false;
    }

    public void OnPointerDrag(Finger finger)
    {
        Vector2 target = finger.Position + _grabOffset;
        if (!solvingCheck.IsTouchable || NextTowards(target) is not { } next)
            return;

        // The piece stays until the next place is nearer to the finger than its own. If it slid sooner, it would slide back at once.
        if (Vector2.Distance(target, next.Node.WorldPosition) >= Vector2.Distance(target, Node.WorldPosition))
            return;
        _hasSlid = true;
        solvingCheck.Slide(this, next);
    }

    public void OnPointerRelease(Finger finger)
    {
        if (finger.IsDragging && !_hasSlid)
            Push(finger.Position + _grabOffset); // Also after a longer drag, if another piece was sliding meanwhile.
    }

    /// <summary>Slides this piece by one place towards a point in the world, if that is far enough away. While another piece slides, this is put off.</summary>
    private void Push(Vector2 target)
    {
        if (solvingCheck.AcceptsTouch(() => Push(target)) && Vector2.Distance(target, Node.WorldPosition) > MinPush && NextTowards(target) is { } next)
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

    /// <summary>Returns the place beside this piece in the direction of a point in the world; null if that place is taken or doesn't exist.</summary>
    private Point? NextTowards(Vector2 target)
    {
        Vector2 way = target - Node.WorldPosition;
        Point? next = Math.Abs(way.X) > Math.Abs(way.Y)
            ? way.X > 0 ? currentPoint.rightPoint : currentPoint.leftPoint
            : way.Y > 0 ? currentPoint.topPoint : currentPoint.bottomPoint;
        return next is { hasPiece: false } ? next : null;
    }
}
