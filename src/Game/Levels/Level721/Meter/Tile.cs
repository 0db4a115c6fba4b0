using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// A plate in the gas meter's puzzle (<see cref="Wyx06Manager"/>). It slides into a free place beside it. The penny rolls onto it and off it by its grooves.
/// </summary>
public sealed class Tile : MeterPiece
{
    /// <summary>Tag of the objects that mark the places of the board. There is one below each plate, too.</summary>
    private const string PlaceTag = "Player";

    // The sides to which a groove leads.
    public bool GateIsRight;
    public bool GateIsLeft;
    public bool GateIsUp;
    public bool GateIsDown;

    /// <summary>Whether this is the plate with the slot into which the penny must get. It can't be moved.</summary>
    public bool isNotMoveable;

    private Vector2 _start;

    public override bool IsTouchable => !isNotMoveable && base.IsTouchable;

    /// <summary>Whether a groove of this plate leads to a side.</summary>
    /// <param name="side">One of <see cref="MeterPiece.Directions"/>.</param>
    public bool HasGate(Vector2 side) => (side.X > 0 && GateIsRight) || (side.X < 0 && GateIsLeft) || (side.Y > 0 && GateIsUp) || (side.Y < 0 && GateIsDown);

    public void GoToStart() => Node.Position = _start;

    protected override void Created() => _start = Node.Position;

    /// <summary>Slides this plate into the free place beside it. Does nothing if there is none on that side.</summary>
    /// <param name="direction">One of <see cref="MeterPiece.Directions"/>.</param>
    /// <returns>Whether it slides.</returns>
    public bool SlideTo(Vector2 direction)
    {
        if (FindFreePlace(direction) is not { } place)
            return false;
        manager.Slide(this, place.WorldPosition);
        return true;
    }

    /// <summary>Returns the first of the <see cref="MeterPiece.Directions"/> in which the place beside this plate is free; null if there is none.</summary>
    public Vector2? FindFreeSide() => Directions.Where(side => FindFreePlace(side) != null).Cast<Vector2?>().FirstOrDefault();

    protected override bool TryMove(Vector2 direction) => SlideTo(direction);

    protected override Vector2? FindTapDirection() => FindFreeSide();

    private Node? FindFreePlace(Vector2 direction) => FindNeighbour(direction) is { Tag: PlaceTag } place ? place : null;
}
