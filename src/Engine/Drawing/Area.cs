using System.Numerics;

namespace Engine;

/// <summary>
/// A component that covers a part of the screen, where the pointer can touch it, unless <see cref="Touch"/> is false. If its object doesn't handle a touch, the
/// touch goes to the nearest parent that does, but never to objects behind it.
/// </summary>
public abstract class Area : Component
{
    /// <summary>Whether the pointer can touch the component. If not, touches go to what lies behind it, as with a glow or a shadow.</summary>
    public bool Touch { get; set; } = true;

    /// <summary>
    /// The component's rectangle in its object's own space: 0,0 is the object's position, and y goes down. In canvas units, of which 64 make a unit of the
    /// world.
    /// </summary>
    public virtual Box Bounds => BoxOf(Node.Size ?? Vector2.Zero);

    /// <summary>The middle of <see cref="Bounds"/> in the world, which may be far from the object's position.</summary>
    public Vector2 Middle => Node.ToWorld(Bounds.Centre / Screen.CanvasPerUnit * new Vector2(1, -1));

    /// <summary>Whether the component can be touched at this point, which is in canvas units like <see cref="Bounds"/>.</summary>
    public virtual bool Contains(Vector2 point) => Bounds.Contains(point);

    protected Box BoxOf(Vector2 size) => Box.Around(size * Screen.CanvasPerUnit, Node.Pivot);
}

/// <summary>A rectangle in canvas units, of which 64 make a unit of the world; y goes down.</summary>
public readonly record struct Box(float Left, float Top, float Right, float Bottom)
{
    public float Width => Right - Left;
    public float Height => Bottom - Top;
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new((Left + Right) / 2, (Top + Bottom) / 2);

    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Top && point.Y < Bottom;

    /// <summary>This box, enlarged to hold a point and a margin round it. An empty box becomes the square of the margin round the point.</summary>
    /// <param name="point">In units; y goes up.</param>
    /// <param name="margin">In units.</param>
    public Box With(Vector2 point, float margin)
    {
        (float x, float y, float half) = (point.X * Screen.CanvasPerUnit, -point.Y * Screen.CanvasPerUnit, margin * Screen.CanvasPerUnit);
        return this == default
            ? new Box(x - half, y - half, x + half, y + half)
            : new Box(Math.Min(Left, x - half), Math.Min(Top, y - half), Math.Max(Right, x + half), Math.Max(Bottom, y + half));
    }

    /// <summary>
    /// A box of this size, in canvas units, whose pivot lies on 0,0. The pivot is 0, 0 in the lower left corner and 1, 1 in the upper right one.
    /// </summary>
    public static Box Around(Vector2 size, Vector2 pivot) =>
        new(-size.X * pivot.X, -size.Y * (1 - pivot.Y), size.X * (1 - pivot.X), size.Y * pivot.Y);
}
