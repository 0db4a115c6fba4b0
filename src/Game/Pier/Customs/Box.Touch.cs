// How players push a piece: they drag it, from cell to cell, or tap it and then a cell beside it.
using System.Numerics;
using Engine;

namespace Quor_Common.EyesBlade;

public sealed partial class Box : IDraggedPiece, IPointerPress, IPointerDrag, IPointerRelease, ITouchable
{
    private const float MaxDragOffset = 0.09f;

    public float minSwipeDistance = 0.5f; // How far the piece must be dragged to move by one cell, if that is more than Manager.thresholdDistance.

    internal Vector2? startTouchPosition; // Where the drag by the present cell began, in the world. Null if nothing could be pushed then.

    public bool IsTouchable => !isBlock && !isForLevelArrange && canClick;

    public bool CanMove => CanBePushed && ReachablePlaces.Any();

    /// <summary>
    /// Middles of the cells into which the piece can be pushed, in the world. For a push into a chute this is the chute's entry. Only valid while
    /// <see cref="CanMove"/> is true.
    /// </summary>
    public IEnumerable<Vector2> ReachablePlaces =>
        PossiblePushes.Select(push => screenGrid!.Node.ToWorld(screenGrid.GetCellCenter(i + push.Down, j + push.Right)));

    public float PlaceReach => screenGrid!.cellWidth / 2;

    /// <summary>
    /// How far the piece has shifted while the player drags it, but not yet far enough to move it to the next cell. In units within the board.
    /// </summary>
    internal Vector2 DragOffset { get; private set; }

    private bool CanBePushed => IsTouchable && manager is { movingObjects: 0, canPlay: true };

    public void OnPointerPress(Finger finger) => startTouchPosition = CanBePushed ? Node.FromScreen(finger.Position) : null;

    public void OnPointerDrag(Finger finger)
    {
        if (!CanBePushed)
        {
            DragOffset = Vector2.Zero;
            return;
        }

        Vector2 end = Node.FromScreen(finger.Position);
        startTouchPosition ??= end;
        DetectSwipeDirection(end);
    }

    public void OnPointerRelease(Finger finger) => DragOffset = Vector2.Zero;

    private void DetectSwipeDirection(Vector2 endTouchPosition)
    {
        Vector2 way = endTouchPosition - startTouchPosition!.Value;
        bool isSideways = MathF.Abs(way.X) > MathF.Abs(way.Y);
        if (way.Length() < MathF.Max(minSwipeDistance, manager.thresholdDistance))
        {
            DragOffset = (isSideways ? way with { Y = 0 } : new Vector2(0, MathF.Min(way.Y, 0))) * (MaxDragOffset / manager.thresholdDistance);
            return;
        }

        startTouchPosition = endTouchPosition;
        DragOffset = Vector2.Zero;
        if (isSideways && way.X > 0)
            OnSwipeRight();
        else if (isSideways)
            OnSwipeLeft();
        else if (way.Y < 0)
            OnSwipeDown();
    }
}
