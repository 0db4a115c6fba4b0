using System.Numerics;

namespace Quor_Common.Quor_Extra_9;

/// <summary>A bubble, as the rules of the tuba games know it. In these, the player shoots bubbles from a tuba at others.</summary>
public interface IBubble
{
    BallColors Color { get; }

    /// <summary>Whether the bubble hangs from the ceiling directly, not from other bubbles.</summary>
    bool isTopConnected { get; }
}

/// <summary>
/// The board of the tuba games: which bubble hangs in which cell. Finds the bubbles that burst together, and those that fall. Knows no scene, so that the
/// search for solutions uses it, too.
/// </summary>
/// <param name="grid">The cells. Those of row 0 touch the ceiling.</param>
/// <param name="wall">X of the right wall, in the world. The left one lies at the same distance from 0.</param>
public sealed class BubbleBoard<T>(HexGrid grid, float wall) where T : IBubble
{
    public const int MinGroup = 3; // So many bubbles of one colour burst.

    // Units between the middles of two bubbles at which a flying one sticks. It is less than their width, so that a bubble slips through a gap that looks
    // wide enough.
    private const float ContactDistance = 0.54f;

    private readonly Dictionary<Cell, T> _bubbles = [];

    public HexGrid Grid => grid;

    public float Wall => wall;

    /// <summary>Y in the world at which the middle of a flying bubble is when it sticks to the ceiling.</summary>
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

    /// <summary>Whether a flying bubble touches one of the board.</summary>
    /// <param name="place">Where the flying bubble is, in the world.</param>
    public bool IsHit(Vector2 place)
    {
        Cell middle = grid.CellAt(place);
        for (int row = middle.Row - 1; row <= middle.Row + 1; row++)
        {
            for (int column = middle.Column - 1; column <= middle.Column + 1; column++)
            {
                var cell = new Cell(column, row);
                if (_bubbles.ContainsKey(cell) && Vector2.DistanceSquared(grid.CentreOf(cell), place) < ContactDistance * ContactDistance)
                    return true;
            }
        }

        return false;
    }

    /// <summary>Returns the free cell between the walls that is nearest to a place in the world. A bubble that sticks there gets this cell.</summary>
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

    /// <summary>
    /// Returns the cell of a bubble, and those of all others of its colour that are joined with it by bubbles of that colour. The cell must not be empty.
    /// </summary>
    public List<Cell> GroupOf(Cell cell)
    {
        BallColors colour = _bubbles[cell].Color;
        return FindConnected([cell], near => _bubbles[near].Color == colour);
    }

    /// <summary>Returns the cells of all bubbles that no others join with the ceiling any more, the highest first. These have to fall.</summary>
    public List<Cell> FindLoose()
    {
        HashSet<Cell> held = [.. FindConnected(_bubbles.Where(bubble => bubble.Value.isTopConnected).Select(bubble => bubble.Key), _ => true)];
        return [.. _bubbles.Keys.Where(cell => !held.Contains(cell)).OrderBy(cell => cell.Row).ThenBy(cell => cell.Column)];
    }

    /// <summary>Removes the bubbles in some cells from the board and returns them. None of the cells may be empty.</summary>
    public List<T> Remove(List<Cell> cells) =>
        cells.ConvertAll(cell => _bubbles.Remove(cell, out T? bubble) ? bubble : throw new ArgumentException($"no bubble at {cell}"));

    /// <summary>Gives all bubbles lower cells, so that the caller can fill the rows above. Doesn't move them on the screen.</summary>
    /// <param name="rows">By how many rows. It must be even, since every other row is shifted by half a cell.</param>
    public void Lower(int rows)
    {
        KeyValuePair<Cell, T>[] all = [.. _bubbles];
        _bubbles.Clear();
        foreach ((Cell cell, T bubble) in all)
            _bubbles[cell with { Row = cell.Row + rows }] = bubble;
    }

    /// <summary>Returns the given cells, and all others with bubbles that can be reached from them through neighbours.</summary>
    /// <param name="joins">Whether the bubble in a cell belongs to the result. The search doesn't go on beyond others.</param>
    private List<Cell> FindConnected(IEnumerable<Cell> from, Func<Cell, bool> joins)
    {
        List<Cell> found = [.. from];
        HashSet<Cell> known = [.. found];
        for (int i = 0; i < found.Count; i++)
            found.AddRange(HexGrid.Around(found[i]).Where(near => _bubbles.ContainsKey(near) && joins(near) && known.Add(near)));
        return found;
    }
}
