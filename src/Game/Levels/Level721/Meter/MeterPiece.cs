using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// A piece of the gas meter's puzzle (<see cref="Wyx06Manager"/>): the penny or a plate. A tap moves it in a direction that is possible.
/// </summary>
public abstract class MeterPiece : PushedPiece
{
    protected static readonly Vector2[] Directions = [-Vector2.UnitY, Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX];

    public Wyx06Manager manager = null!;

    public override bool IsTouchable => manager.IsTouchable && FindTapDirection() != null;

    protected override LevelPuzzle Puzzle => manager;
    protected override float PlaceDistance => 2;
    protected override float ShortestSwipe => App.Pointer.DragStart;

    protected override void Tap(Vector2 point)
    {
        App.Pointer.IgnoreSecondClick(); // A second click would move the piece back.
        if (manager.AcceptsTouch(() => Tap(point)) && IsTouchable && FindTapDirection() is { } direction)
            TryMove(direction);
    }

    /// <summary>Returns the one of the <see cref="Directions"/> in which a tap moves this piece; null if it can't move now.</summary>
    protected abstract Vector2? FindTapDirection();

    /// <summary>Returns the plate beside this piece on that side, or the free place if there is no plate; null at the edge of the board.</summary>
    /// <param name="direction">One of <see cref="Directions"/>.</param>
    protected Node? FindNeighbour(Vector2 direction) => App.Physics.AllOnRay(Node.WorldPosition, direction, PlaceDistance, manager.TileMask)
        .Where(static hit => hit.Distance > 0).Select(static hit => hit.Collider.Node).FirstOrDefault(); // At distance 0 is what lies below the piece.
}
