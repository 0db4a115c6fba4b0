using System.Numerics;

namespace Engine;

/// <summary>Places the child objects of its object beside each other, from left to right in all languages.</summary>
public sealed class Row : Layout
{
    private protected override Vector2 Measure(List<(Node Node, Extent Extent)> items, float width)
    {
        Vector2 size = Vector2.Zero;
        foreach ((_, Extent extent) in items)
            size = new Vector2(size.X + extent.Size.X, Math.Max(size.Y, extent.Size.Y));
        return size with { X = size.X + Spacing * Math.Max(0, items.Count - 1) };
    }

    private protected override void Place(List<(Node Node, Extent Extent)> items, Vector2 corner, Vector2 room)
    {
        foreach ((Node Node, Extent Extent) item in items)
        {
            float width = item.Extent.Size.X;
            Put(item, corner, room with { X = width });
            corner.X += width + Spacing;
        }
    }

    private protected override Vector2 Grown(Vector2 room, Vector2 content) => room with { X = content.X };
}
