using System.Numerics;

namespace Engine;

/// <summary>Objects beside each other, from left to right.</summary>
public sealed class Row : Layout
{
    private protected override Vector2 Measure(List<(Node Node, Bounds Bounds)> items, float width)
    {
        Vector2 size = Vector2.Zero;
        foreach ((_, Bounds bounds) in items)
            size = new Vector2(size.X + bounds.Size.X, Math.Max(size.Y, bounds.Size.Y));
        return size with { X = size.X + Spacing * Math.Max(0, items.Count - 1) };
    }

    private protected override void Place(List<(Node Node, Bounds Bounds)> items, Vector2 corner, Vector2 room)
    {
        foreach ((Node Node, Bounds Bounds) item in items)
        {
            float width = item.Bounds.Size.X;
            Put(item, corner, room with { X = width });
            corner.X += width + Spacing;
        }
    }

    private protected override Vector2 Grown(Vector2 room, Vector2 content) => room with { X = content.X };
}
