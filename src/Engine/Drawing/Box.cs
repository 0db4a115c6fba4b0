using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A rectangle in canvas units, of which 64 make a unit of the world; y goes down.</summary>
public readonly record struct Box(float Left, float Top, float Right, float Bottom)
{
    public float Width => Right - Left;
    public float Height => Bottom - Top;
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new((Left + Right) / 2, (Top + Bottom) / 2);

    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Top && point.Y < Bottom;

    public SKRect ToRect() => new(Left, Top, Right, Bottom);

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

    /// <summary>Converts a point that is measured like a box, in canvas units with y going down, to units with y going up.</summary>
    public static Vector2 ToUnits(Vector2 point) => point / Screen.CanvasPerUnit * new Vector2(1, -1);

    /// <summary>Converts a point in units, with y going up, to canvas units with y going down, in which boxes are measured.</summary>
    public static Vector2 FromUnits(Vector2 point) => point * Screen.CanvasPerUnit * new Vector2(1, -1);
}
