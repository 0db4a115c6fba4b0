using System.Numerics;

namespace Engine;

/// <summary>
/// Something with a place on the screen that the pointer can meet. What is drawn later covers what lies under it, and a touch
/// that it doesn't handle itself goes to the nearest object above it in the tree that does.
/// </summary>
public abstract class Area : Component
{
    /// <summary>False lets the pointer through, as for a glow or a shadow.</summary>
    public bool Touch { get; set; } = true;

    /// <summary>Its rectangle in its own space, in canvas units: y goes down, 0,0 is the object's position.</summary>
    public virtual Box Bounds => BoxOf(Node.Size ?? Vector2.Zero);

    /// <summary>The middle of what is seen of it, in the world. Its object may lie elsewhere.</summary>
    public Vector2 Middle => Node.ToWorld(Bounds.Centre / Screen.CanvasPerUnit * new Vector2(1, -1));

    /// <summary>Whether a point of its own space, in canvas units, is part of it.</summary>
    public virtual bool Contains(Vector2 point) => Bounds.Contains(point);

    protected Box BoxOf(Vector2 size) => Box.Around(size * Screen.CanvasPerUnit, Node.Pivot);
}

/// <summary>A rectangle in canvas units; y goes down.</summary>
public readonly record struct Box(float Left, float Top, float Right, float Bottom)
{
    public float Width => Right - Left;
    public float Height => Bottom - Top;
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new((Left + Right) / 2, (Top + Bottom) / 2);

    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Top && point.Y < Bottom;

    /// <summary>Grown so that it holds a point, and so much round it; both in units, y up. An empty one begins there.</summary>
    public Box With(Vector2 point, float margin)
    {
        (float x, float y, float half) = (point.X * Screen.CanvasPerUnit, -point.Y * Screen.CanvasPerUnit, margin * Screen.CanvasPerUnit);
        return this == default
            ? new Box(x - half, y - half, x + half, y + half)
            : new Box(Math.Min(Left, x - half), Math.Min(Top, y - half), Math.Max(Right, x + half), Math.Max(Bottom, y + half));
    }

    /// <summary>A rectangle of which the pivot lies on 0,0. The pivot counts from the lower left corner.</summary>
    public static Box Around(Vector2 size, Vector2 pivot) =>
        new(-size.X * pivot.X, -size.Y * (1 - pivot.Y), size.X * (1 - pivot.X), size.Y * pivot.Y);
}
