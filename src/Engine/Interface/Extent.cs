using System.Numerics;

namespace Engine;

/// <summary>The edges of an object relative to its position, in units of its parent. y goes up, so left and bottom are mostly negative.</summary>
internal readonly record struct Extent(float Left, float Top, float Right, float Bottom)
{
    public Vector2 Size => new(Right - Left, Top - Bottom);

    /// <summary>
    /// The extent of an object, relative to its position and in its parent's units: by its size, or else by what it draws, or else by its children. Null if it
    /// has none of these.
    /// </summary>
    public static Extent? Of(Node node)
    {
        Extent? own = null;
        if (node.Size is { } size)
        {
            own = From(Box.Around(size * Screen.CanvasPerUnit, node.Pivot));
        }
        else if (node.Get<Visual>() is { } visual)
        {
            own = From(visual.Bounds);
        }
        else
        {
            for (int i = 0; i < node.Children.Count; i++)
            {
                Node child = node.Children[i];
                if (child.IsOn && !child.IsDestroyed && Of(child) is { } inner)
                    own = Join(own, inner, child.Position);
            }
        }

        return own is { } found
            ? new Extent(found.Left * node.Scale.X, found.Top * node.Scale.Y, found.Right * node.Scale.X, found.Bottom * node.Scale.Y)
            : null;
    }

    public static Extent From(Box box) =>
        new(box.Left / Screen.CanvasPerUnit, -box.Top / Screen.CanvasPerUnit, box.Right / Screen.CanvasPerUnit, -box.Bottom / Screen.CanvasPerUnit);

    private static Extent Join(Extent? own, Extent inner, Vector2 at)
    {
        inner = new Extent(inner.Left + at.X, inner.Top + at.Y, inner.Right + at.X, inner.Bottom + at.Y);
        return own is not { } o ? inner
            : new Extent(Math.Min(o.Left, inner.Left), Math.Max(o.Top, inner.Top), Math.Max(o.Right, inner.Right), Math.Min(o.Bottom, inner.Bottom));
    }
}
