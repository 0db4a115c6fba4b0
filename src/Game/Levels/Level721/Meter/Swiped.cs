using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>Something behind the meter's door that is pushed with a swipe. A mere tap sends it where it can go.</summary>
public abstract class Swiped : Component, IPointerPress, IPointerRelease, ITouchable
{
    protected static readonly Vector2[] Directions = [-Vector2.UnitY, Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX];

    private const float Reach = 2;

    public Wyx06Manager manager = null!;

    private Vector2? _start;

    /// <summary>What can go nowhere now isn't lit.</summary>
    public virtual bool IsTouchable => manager.AcceptsInput && WayOut() != null;

    public void OnPointerPress(Finger finger) => _start = IsTouchable ? finger.Position : null;

    public void OnPointerRelease(Finger finger)
    {
        if (_start is { } start && IsTouchable && (Vector2.Distance(start, finger.Position) < App.Pointer.DragStart ? WayOut() : DirectionOf(finger.Position - start)) is { } way)
            Push(way);
        _start = null;
    }

    /// <param name="direction">One of four.</param>
    protected abstract void Push(Vector2 direction);

    /// <summary>Where a tap sends it, if it can go anywhere.</summary>
    protected abstract Vector2? WayOut();

    /// <summary>The nearest thing on that side.</summary>
    protected Node? Next(Vector2 direction) => App.Physics.AllOnRay(Node.WorldPosition, direction, Reach, manager.TileMask)
        .Where(static hit => hit.Distance > 0).Select(static hit => hit.Collider.Node).FirstOrDefault(); // Not what it lies on itself.

    private static Vector2 DirectionOf(Vector2 swipe)
    {
        if (Math.Abs(swipe.X) > Math.Abs(swipe.Y))
            return new Vector2(Math.Sign(swipe.X), 0);
        return swipe.Y > 0 ? Vector2.UnitY : -Vector2.UnitY;
    }
}
