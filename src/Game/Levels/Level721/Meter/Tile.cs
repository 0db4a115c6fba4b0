using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>A plate that slides into a free place beside it. The penny leaves and enters it by its grooves.</summary>
public sealed class Tile : Swiped
{
    /// <summary>Marks free places.</summary>
    private const string Free = "Player";

    public bool GateIsRight;
    public bool GateIsLeft;
    public bool GateIsUp;
    public bool GateIsDown;
    public bool isNotMoveable;

    private Vector2 _start;

    public override bool IsTouchable => !isNotMoveable && base.IsTouchable;

    public bool HasGate(Vector2 side) => (side.X > 0 && GateIsRight) || (side.X < 0 && GateIsLeft) || (side.Y > 0 && GateIsUp) || (side.Y < 0 && GateIsDown);

    public void GoToStart() => Node.Position = _start;

    protected override void Created() => _start = Node.Position;

    /// <summary>Into the free place on that side, if there is one.</summary>
    public void SlideTo(Vector2 direction)
    {
        if (FreePlace(direction) is { } place)
            manager.Slide(this, place.WorldPosition);
    }

    /// <summary>The side on which a place is free.</summary>
    public Vector2? FreeSide() => Directions.Where(side => FreePlace(side) != null).Cast<Vector2?>().FirstOrDefault();

    protected override void Push(Vector2 direction) => SlideTo(direction);

    protected override Vector2? WayOut() => FreeSide();

    private Node? FreePlace(Vector2 direction) => Next(direction) is { Tag: Free } place ? place : null;
}
