using System.Numerics;

namespace Engine;

/// <summary>Places the child objects of its object in rows of equal cells, beginning with the uppermost row.</summary>
public sealed class Grid : Layout
{
    private Vector2 _cell;
    private int _columns;

    /// <summary>Number of cells in a row; 0 for as many as there is room for.</summary>
    public int Columns { get; set; }

    /// <summary>Size of each cell in units; null for the size of the largest object.</summary>
    public Vector2? Cell { get; set; }

    private protected override Vector2 Measure(List<(Node Node, Extent Extent)> items, float width)
    {
        _cell = Cell ?? Vector2.Zero;
        if (Cell == null)
        {
            foreach ((_, Extent extent) in items)
                _cell = Vector2.Max(_cell, extent.Size);
        }

        int most = Math.Max(1, items.Count);
        float step = Math.Max(_cell.X + Spacing, 0.01f);
        _columns = Columns > 0 ? Columns : width > 0 ? Math.Clamp((int)((width + Spacing + 0.001f) / step), 1, most) : most;
        int rows = (items.Count + _columns - 1) / _columns;
        return new Vector2(Length(_cell.X, Math.Min(_columns, most)), Length(_cell.Y, rows));
    }

    private protected override void Place(List<(Node Node, Extent Extent)> items, Vector2 corner, Vector2 room)
    {
        bool isFromRight = Align == Align.Start && App.Texts is { IsRightToLeft: true }; // A centred board is the same in all languages.
        int last = Math.Min(_columns, items.Count) - 1;
        for (int i = 0; i < items.Count; i++)
        {
            int column = i % _columns;
            var at = new Vector2((isFromRight ? last - column : column) * (_cell.X + Spacing), -(i / _columns) * (_cell.Y + Spacing));
            Put(items[i], corner + at, _cell);
        }
    }

    private float Length(float cell, int count) => count == 0 ? 0 : count * cell + (count - 1) * Spacing;
}
