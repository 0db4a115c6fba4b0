using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// The penny in the gas meter's puzzle (<see cref="Wyx06Manager"/>). It lies on a plate and moves with it. A swipe rolls it to the next plate if the grooves of
/// both meet; otherwise the swipe moves the plate below it.
/// </summary>
public sealed class Coin : MeterPiece
{
    /// <summary>The plate on which the penny lies.</summary>
    public Tile holderTile = null!;

    /// <summary>The plate with the slot into which the penny has to get.</summary>
    public Node winPoint = null!;

    private Tile _start = null!;
    private Tile? _previousTile; // The plate from which the penny rolled to the present one; null if it hasn't rolled yet.

    public bool IsInSlot => holderTile.isNotMoveable && holderTile.Node == winPoint;

    public void GoToStart()
    {
        (holderTile, _previousTile) = (_start, null);
        Node.WorldPosition = _start.Node.WorldPosition;
    }

    protected override void Created() => _start = holderTile;

    protected override bool TryMove(Vector2 direction)
    {
        if (FindNextTile(direction) is not { } tile)
            return !holderTile.isNotMoveable && holderTile.SlideTo(direction);
        _previousTile = holderTile;
        manager.Roll(tile);
        return true;
    }

    /// <summary>
    /// Returns a direction in which the penny can roll, or else one in which its plate can slide; null if neither can move. <see cref="TryMove"/> makes the same
    /// choice. The penny rolls back to where it came from only if it can't roll on.
    /// </summary>
    protected override Vector2? FindTapDirection() =>
        Directions.Where(side => FindNextTile(side) != null).OrderBy(side => FindNextTile(side) == _previousTile).Cast<Vector2?>().FirstOrDefault()
        ?? holderTile.FindFreeSide();

    /// <summary>Returns the neighbouring plate in a direction; null if there is none, or if the penny can't roll onto it.</summary>
    private Tile? FindNextTile(Vector2 direction) =>
        FindNeighbour(direction)?.Get<Tile>() is { } tile && holderTile.HasGate(direction) && tile.HasGate(-direction) ? tile : null;
}
