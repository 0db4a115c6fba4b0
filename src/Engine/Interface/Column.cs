using System.Numerics;

namespace Engine;

/// <summary>Places the child objects of its object in a column, from top to bottom.</summary>
public sealed class Column : Layout
{
    private protected override Vector2 Measure(List<(Node Node, Extent Extent)> items, float width)
    {
        Vector2 size = Vector2.Zero;
        foreach ((_, Extent extent) in items)
            size = new Vector2(Math.Max(size.X, extent.Size.X), size.Y + extent.Size.Y);
        return size with { Y = size.Y + Spacing * Math.Max(0, items.Count - 1) };
    }

    private protected override void Place(List<(Node Node, Extent Extent)> items, Vector2 corner, Vector2 room)
    {
        foreach ((Node Node, Extent Extent) item in items)
        {
            float height = item.Extent.Size.Y;
            Put(item, corner, room with { Y = height });
            corner.Y -= height + Spacing;
        }
    }
}
