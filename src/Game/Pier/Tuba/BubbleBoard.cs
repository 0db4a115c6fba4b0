using System.Numerics;

namespace Quor_Common.Quor_Extra_9;

/// <summary>What the rules must know about a bubble.</summary>
public interface IBubble
{
    BallColors Color { get; }

    /// <summary>It hangs from the ceiling itself, not only from its neighbours.</summary>
    bool isTopConnected { get; }
}

/// <summary>Which bubbles hang where, which burst together, and which hang from nothing. Knows no scene, so that boards can also be tried out.</summary>
/// <param name="grid">Its first cell lies in the highest row.</param>
/// <param name="wall">Bubbles fly between this and its opposite.</param>
public sealed class BubbleBoard<T>(HexGrid grid, float wall) where T : IBubble
{
    public const int Enough = 3; // So many of a colour burst.

    private const float Touch = 0.54f; // A little less than two bubbles: one slips through a gap that looks wide enough.

    private readonly Dictionary<Cell, T> _bubbles = [];

    public HexGrid Grid => grid;

    public float Wall => wall;

    public float Top => grid.First.Y;

    public int Count => _bubbles.Count;

    public IEnumerable<Cell> Cells => _bubbles.Keys;

    public T this[Cell cell]
    {
        get => _bubbles[cell];
        set => _bubbles[cell] = value;
    }

    public bool Has(Cell cell) => _bubbles.ContainsKey(cell);

    public int CountInRow(int row) => _bubbles.Keys.Count(cell => cell.Row == row);

    public void Clear() => _bubbles.Clear();

    /// <summary>Whether a flying bubble meets another there.</summary>
    public bool IsMet(Vector2 place)
    {
        Cell middle = grid.CellAt(place);
        for (int row = middle.Row - 1; row <= middle.Row + 1; row++)
        {
            for (int column = middle.Column - 1; column <= middle.Column + 1; column++)
            {
                var cell = new Cell(column, row);
                if (_bubbles.ContainsKey(cell) && Vector2.DistanceSquared(grid.CentreOf(cell), place) < Touch * Touch)
                    return true;
            }
        }

        return false;
    }

    /// <summary>The nearest cell that is free, and between the walls: no two bubbles ever share one.</summary>
    public Cell FreeCellAt(Vector2 place)
    {
        Cell middle = grid.CellAt(place);
        for (int reach = 1; ; reach++)
        {
            (float Distance, Cell Cell)? nearest = null;
            for (int row = Math.Max(0, middle.Row - reach); row <= middle.Row + reach; row++)
            {
                for (int column = middle.Column - reach; column <= middle.Column + reach; column++)
                {
                    var cell = new Cell(column, row);
                    float distance = Vector2.DistanceSquared(grid.CentreOf(cell), place);
                    if (!(distance >= nearest?.Distance) && Math.Abs(grid.CentreOf(cell).X) <= wall && !_bubbles.ContainsKey(cell))
                        nearest = (distance, cell);
                }
            }

            if (nearest is { } found)
                return found.Cell;
        }
    }

    /// <summary>The bubble there, and all of its colour that it touches through others of its colour.</summary>
    public List<Cell> GroupOf(Cell cell)
    {
        BallColors colour = _bubbles[cell].Color;
        return Spread([cell], near => _bubbles[near].Color == colour);
    }

    /// <summary>All that have lost their way to the ceiling, the highest first.</summary>
    public List<Cell> Loose()
    {
        HashSet<Cell> held = [.. Spread(_bubbles.Where(bubble => bubble.Value.isTopConnected).Select(bubble => bubble.Key), _ => true)];
        return [.. _bubbles.Keys.Where(cell => !held.Contains(cell)).OrderBy(cell => cell.Row).ThenBy(cell => cell.Column)];
    }

    /// <summary>Takes bubbles away.</summary>
    public List<T> Take(List<Cell> cells) => cells.ConvertAll(cell => _bubbles.Remove(cell, out T? bubble) ? bubble : throw new ArgumentException($"no bubble at {cell}"));

    /// <summary>Everything hangs lower by some rows: an even number, or the cells would no longer fit.</summary>
    public void Lower(int rows)
    {
        KeyValuePair<Cell, T>[] all = [.. _bubbles];
        _bubbles.Clear();
        foreach ((Cell cell, T bubble) in all)
            _bubbles[cell with { Row = cell.Row + rows }] = bubble;
    }

    private List<Cell> Spread(IEnumerable<Cell> from, Func<Cell, bool> joins)
    {
        List<Cell> found = [.. from];
        HashSet<Cell> known = [.. found];
        for (int i = 0; i < found.Count; i++)
            found.AddRange(HexGrid.Around(found[i]).Where(near => _bubbles.ContainsKey(near) && joins(near) && known.Add(near)));
        return found;
    }
}
