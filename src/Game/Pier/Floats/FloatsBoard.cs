using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P1;

/// <summary>
/// A board in the game of pairs: rows of floats, which are the game's cards. They are created when <see cref="Points"/> is first read. A few other things lie
/// between them, so that players can remember places.
/// </summary>
public sealed class FloatsBoard : Component
{
    private const float Distance = 1.9f; // From one float to the next.
    private const float MinWidthShare = 0.575f; // The camera shows at least this share of its usual width, or the floats of small boards would be too large.

    /// <summary>Size of the area that the board may fill on the screen, in units.</summary>
    public Vector2 Room = new(15.2f, 9.2f);

    /// <summary>Number of floats in each row, from the top. In all, it must be even.</summary>
    public List<int> Rows = [];

    public Node? Float; // Template of the floats.
    public List<Node> Marks = []; // Templates of the things between the floats, such as a shell.

    private Point[]? _points;

    /// <summary>All floats, sorted by id: the first two are a pair, and so on.</summary>
    public Point[] Points => _points ??= CreateFloats();

    /// <summary>
    /// How many units the camera must show in width so that the board fills <see cref="Room"/>. For small boards it is more, or the floats would be too large.
    /// </summary>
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

    /// <param name="i">Index of the float in its row.</param>
    /// <param name="count">Number of floats in this row.</param>
    private Vector2 PositionOf(int row, int i, int count) => new Vector2(i - ((count - 1) / 2f), ((Rows.Count - 1) / 2f) - row) * Distance;

    /// <summary>Puts the <see cref="Marks"/> into gaps between the rows, spread over the whole board.</summary>
    private void PlaceMarks()
    {
        Vector2[] gaps = [.. Enumerable.Range(0, Rows.Count - 1).SelectMany(row =>
            Enumerable.Range(0, Math.Min(Rows[row], Rows[row + 1]) - 1).Select(i => GapPosition(row, i)))];
        int count = Math.Min(Marks.Count, gaps.Length);
        for (int i = 0; i < count; i++)
        {
            Node copy = Marks[i].Copy(Node);
            copy.Position = gaps[i * gaps.Length / count];
            copy.Show();
        }
    }

    /// <summary>
    /// Returns the middle of a gap between two rows, within the board. If the rows are staggered, a float of the longer row reaches into the gap, so its middle
    /// is nearer to the shorter row.
    /// </summary>
    /// <param name="row">The upper one of the two rows, from 0 at the top.</param>
    /// <param name="i">The gap is to the right of this float of the shorter row, from 0.</param>
    private Vector2 GapPosition(int row, int i)
    {
        bool isUpper = Rows[row] <= Rows[row + 1];
        int shorter = isUpper ? row : row + 1;
        float away = Rows[row] == Rows[row + 1] ? 0.5f : 0.375f;
        return PositionOf(shorter, i, Rows[shorter]) + new Vector2(0.5f, isUpper ? -away : away) * Distance;
    }
}
