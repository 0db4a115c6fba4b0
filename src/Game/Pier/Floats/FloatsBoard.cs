using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P1;

/// <summary>One of the ten boards: rows of floats, made when it is first shown. What lies between them helps to remember places.</summary>
public sealed class FloatsBoard : Component
{
    private const float Distance = 1.9f;
    private const float MinWidthShare = 0.575f; // Of the screen's width.

    /// <summary>What the game leaves free of the screen.</summary>
    public Vector2 Room = new(15.2f, 9.2f);

    /// <summary>How many floats each row has.</summary>
    public List<int> Rows = [];

    public Node? Float; // All others are copies of it.
    public List<Node> Marks = [];

    private Point[]? _points;

    /// <summary>In the order of their ids: two of each.</summary>
    public Point[] Points => _points ??= CreateFloats();

    /// <summary>Small boards are looked at from nearer.</summary>
    public float CameraWidth
    {
        get
        {
            Vector2 size = new Vector2(Rows.Max(), Rows.Count) * Distance;
            return App.Screen.BaseWidth / Screen.CanvasPerUnit * Math.Max(MinWidthShare, Math.Max(size.X / Room.X, size.Y / Room.Y));
        }
    }

    private Point[] CreateFloats()
    {
        Vector2[] places = [.. Rows.SelectMany((count, row) => Enumerable.Range(0, count).Select(i => PositionOf(row, i, count)))];
        PlaceMarks();
        return [.. places.Select((place, i) =>
        {
            Node copy = Float!.Copy(Node);
            copy.Position = place;
            copy.Show();
            Point point = copy.Get<Point>()!;
            point.id = (i / 2) + 1;
            return point;
        })];
    }

    private Vector2 PositionOf(int row, int i, int count) => new Vector2(i - ((count - 1) / 2f), ((Rows.Count - 1) / 2f) - row) * Distance;

    /// <summary>The marks lie in gaps between two rows, far from each other.</summary>
    private void PlaceMarks()
    {
        Vector2[] gaps = [.. Enumerable.Range(0, Rows.Count - 1).SelectMany(row => Enumerable.Range(0, Math.Min(Rows[row], Rows[row + 1]) - 1).Select(i => GapPosition(row, i)))];
        int count = Math.Min(Marks.Count, gaps.Length);
        for (int i = 0; i < count; i++)
        {
            Node copy = Marks[i].Copy(Node);
            copy.Position = gaps[i * gaps.Length / count];
            copy.Show();
        }
    }

    /// <summary>Between two floats of the shorter row. Where the rows are staggered, one of the longer row is in the way, and the gap lies nearer.</summary>
    private Vector2 GapPosition(int row, int i)
    {
        bool isUpper = Rows[row] <= Rows[row + 1];
        int shorter = isUpper ? row : row + 1;
        float away = Rows[row] == Rows[row + 1] ? 0.5f : 0.375f;
        return PositionOf(shorter, i, Rows[shorter]) + new Vector2(0.5f, isUpper ? -away : away) * Distance;
    }
}
