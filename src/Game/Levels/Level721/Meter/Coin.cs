using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>The penny in the gas meter. It rides on its plate, and rolls to the next one where two grooves meet.</summary>
public sealed class Coin : Swiped
{
    public Tile holderTile = null!;

    /// <summary>The slot.</summary>
    public Node winPoint = null!;

    private Tile _start = null!;
    private Tile? _before; // Whence it came.

    public bool IsInSlot => holderTile.isNotMoveable && holderTile.Node == winPoint;

    public void GoToStart()
    {
        (holderTile, _before) = (_start, null);
        Node.WorldPosition = _start.Node.WorldPosition;
    }

    protected override void Created() => _start = holderTile;

    protected override void Push(Vector2 direction)
    {
        if (Beyond(direction) is { } tile)
        {
            _before = holderTile;
            manager.Roll(tile);
        }
        else if (!holderTile.isNotMoveable)
        {
            holderTile.SlideTo(direction); // Whoever pushes the penny where it can't roll means its plate.
        }
    }

    /// <summary>It rather rolls on than back.</summary>
    protected override Vector2? WayOut() =>
        Directions.Where(side => Beyond(side) != null).OrderBy(side => Beyond(side) == _before).Cast<Vector2?>().FirstOrDefault() ?? holderTile.FreeSide();

    /// <summary>The plate to which it can roll.</summary>
    private Tile? Beyond(Vector2 direction) =>
        Next(direction)?.Get<Tile>() is { } tile && holderTile.HasGate(direction) && tile.HasGate(-direction) ? tile : null;
}
