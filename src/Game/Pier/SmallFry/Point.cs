using System.Numerics;
using Engine;

namespace Quor_Common.ExtraHex;

/// <summary>A pool in the game Small Fry, in which one creature lies. A tap on an empty pool moves the player's next creature there, as a drag would.</summary>
public sealed class Point : Component, IPointerClick, IPointerHover, ITouchable
{
    public const float Distance = 1.7f; // From one to the next.

    private static readonly float _rowHeight = Distance * MathF.Sqrt(3) / 2;

    public Point? upleft, upright, downleft, downright, right, left; // The neighbouring pools. Null where there is none.
    public Card? card; // The creature in the pool; null if it is empty.
    public Manager? manager;
    public Node? Glow; // Shown while the player's creature would fall into this pool.

    public bool isEmpty => card == null;

    public IEnumerable<Point> Neighbours => new[] { upleft, upright, downleft, downright, left, right }.OfType<Point>();

    public bool IsTouchable => isEmpty && manager is { IsReady: true };

    public void OnPointerClick(Finger finger) => manager!.MoveNextTo(this);

    public void OnPointerEnter(Finger finger) => manager!.Preview(this);

    public void OnPointerLeave(Finger finger) => manager!.Preview(null);

    /// <summary>Returns the positions of all pools, row by row from the top, with each row centred. 0,0 is the middle of them all.</summary>
    /// <param name="rows">The number of pools in each row.</param>
    public static IEnumerable<Vector2> Places(int[] rows) =>
        rows.SelectMany((count, row) => Enumerable.Range(0, count)
            .Select(i => new Vector2((i - ((count - 1) / 2f)) * Distance, (((rows.Length - 1) / 2f) - row) * _rowHeight)));

    /// <summary>Finds the six neighbours of this pool.</summary>
    /// <param name="all">All pools of the game.</param>
    public void FindNeighbours(List<Point> all)
    {
        upleft = Beside(-0.5f, 1);
        upright = Beside(0.5f, 1);
        downleft = Beside(-0.5f, -1);
        downright = Beside(0.5f, -1);
        left = Beside(-1, 0);
        right = Beside(1, 0);

        Point? Beside(float columns, int rows)
        {
            Vector2 place = Node.Position + new Vector2(columns * Distance, rows * _rowHeight);
            return all.Find(point => Vector2.Distance(point.Node.Position, place) < 0.1f);
        }
    }

    /// <summary>Returns the pools whose creatures would touch if one of a kind lay in this pool: this one first, then all that hold the same kind.</summary>
    /// <param name="value">The kind, as in <see cref="Card.value"/>.</param>
    public List<Point> Cluster(int value)
    {
        List<Point> found = [this];
        for (int i = 0; i < found.Count; i++)
            found.AddRange(found[i].Neighbours.Where(point => point.card?.value == value && !found.Contains(point)).ToList());
        return found;
    }
}
