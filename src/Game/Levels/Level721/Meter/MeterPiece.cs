using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// A piece of the gas meter's puzzle (<see cref="Wyx06Manager"/>): the penny or a plate. A swipe moves it to the side; a tap moves it in a direction that is
/// possible.
/// </summary>
public abstract class MeterPiece : Component, IPointerPress, IPointerRelease, ITouchable
{
    protected static readonly Vector2[] Directions = [-Vector2.UnitY, Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX];

    private const float NeighbourDistance = 2;

    public Wyx06Manager manager = null!;

    /// <summary>Whether this piece can move now. If not, it isn't highlighted under the pointer.</summary>
    public virtual bool IsTouchable => manager.IsTouchable && FindTapDirection() != null;

    /// <summary>Does nothing. An object without this method wouldn't glow under the pointer.</summary>
    public void OnPointerPress(Finger finger) { }

    public void OnPointerRelease(Finger finger)
    {
        if (Vector2.Distance(finger.Start, finger.Position) < App.Pointer.DragStart)
            Tap();
        else
            Swipe(DirectionOf(finger.Position - finger.Start));
    }

    /// <summary>Moves this piece in a direction, if it can move there. If something is still moving, that is done afterwards.</summary>
    /// <param name="direction">One of <see cref="Directions"/>.</param>
    private void Swipe(Vector2 direction)
    {
        if (manager.AcceptsTouch(() => Swipe(direction)) && IsTouchable)
            Push(direction);
    }

    private void Tap()
    {
        App.Pointer.IgnoreSecondClick(); // A second click would move the piece back.
        if (manager.AcceptsTouch(Tap) && IsTouchable && FindTapDirection() is { } direction)
            Push(direction);
    }

    /// <summary>Moves this piece in a direction, if it can move there.</summary>
    /// <param name="direction">One of <see cref="Directions"/>.</param>
    protected abstract void Push(Vector2 direction);

    /// <summary>Returns the one of the <see cref="Directions"/> in which a tap moves this piece; null if it can't move now.</summary>
    protected abstract Vector2? FindTapDirection();

    /// <summary>Returns the plate beside this piece on that side, or the free place if there is no plate; null at the edge of the board.</summary>
    /// <param name="direction">One of <see cref="Directions"/>.</param>
    protected Node? FindNeighbour(Vector2 direction) => App.Physics.AllOnRay(Node.WorldPosition, direction, NeighbourDistance, manager.TileMask)
        .Where(static hit => hit.Distance > 0).Select(static hit => hit.Collider.Node).FirstOrDefault(); // At distance 0 is what lies below the piece.

    private static Vector2 DirectionOf(Vector2 swipe)
    {
        if (Math.Abs(swipe.X) > Math.Abs(swipe.Y))
            return new Vector2(Math.Sign(swipe.X), 0);
        return swipe.Y > 0 ? Vector2.UnitY : -Vector2.UnitY;
    }
}
