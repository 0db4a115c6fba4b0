using System.Numerics;
using Engine;

namespace Quor_Common.ExtraHex;

/// <summary>A rock pool. It knows the six round it, as far as there are any. A tap sends the next one there, which is quicker than to carry it.</summary>
public sealed class Point : Component, IPointerClick, IPointerHover, ITouchable
{
    public const float Distance = 1.7f; // From one to the next.

    private static readonly float _rowHeight = Distance * MathF.Sqrt(3) / 2;

    public Point? upleft, upright, downleft, downright, right, left;
    public Card? card;
    public Manager? manager;
    public Node? Glow; // While something is held over it.

    public bool isEmpty => card == null;

    public IEnumerable<Point> Neighbours => new[] { upleft, upright, downleft, downright, left, right }.OfType<Point>();

    public bool IsTouchable => isEmpty && manager is { IsReady: true };

    public void OnPointerClick(Finger finger) => manager!.Send(this);

    public void OnPointerEnter(Finger finger) => manager!.LookAhead(this);

    public void OnPointerLeave(Finger finger) => manager!.LookAhead(null);

    public static IEnumerable<Vector2> Places(int[] rows) =>
        rows.SelectMany((count, row) => Enumerable.Range(0, count).Select(i => new Vector2((i - ((count - 1) / 2f)) * Distance, (((rows.Length - 1) / 2f) - row) * _rowHeight)));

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

    /// <summary>This pool and all that are joined with it by catches of one value, as if it held such a one itself.</summary>
    public List<Point> Cluster(int value)
    {
        List<Point> found = [this];
        for (int i = 0; i < found.Count; i++)
            found.AddRange(found[i].Neighbours.Where(point => point.card?.value == value && !found.Contains(point)).ToList());
        return found;
    }
}
