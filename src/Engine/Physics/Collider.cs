using System.Numerics;

namespace Engine;

/// <summary>
/// The shape by which physics and the pointer find an object: a box, a circle or a row of corners, in units.
/// It sees places that were set in the same frame.
/// </summary>
public sealed class Collider : Area
{
    private static readonly Vector2[] _boxCorners = [new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f), new(-0.5f, 0.5f)];

    /// <summary>Width and height; without any shape it is as large as its object.</summary>
    public Vector2? Box { get; set; }

    /// <summary>Radius.</summary>
    public float? Circle { get; set; }

    /// <summary>The corners of a convex shape, in turn.</summary>
    public IReadOnlyList<Vector2>? Corners { get; set; }

    /// <summary>From its object's place.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Things go through it, and are told so.</summary>
    public bool IsTrigger { get; set; }

    public override Box Bounds
    {
        get
        {
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (Vector2 corner in OwnCorners)
            {
                Vector2 at = (corner + Offset) * Screen.CanvasPerUnit * new Vector2(1, -1);
                low = Vector2.Min(low, at);
                high = Vector2.Max(high, at);
            }

            float more = (Circle ?? 0) * Screen.CanvasPerUnit;
            return new Box(low.X - more, low.Y - more, high.X + more, high.Y + more);
        }
    }

    /// <summary>Its shape in the world, now.</summary>
    internal Shape Shape
    {
        get
        {
            Matrix3x2 world = Node.World;
            var corners = new Vector2[OwnCorners.Count];
            for (int i = 0; i < corners.Length; i++)
                corners[i] = Vector2.Transform(OwnCorners[i] + Offset, world);
            float scale = MathF.Max(new Vector2(world.M11, world.M12).Length(), new Vector2(world.M21, world.M22).Length());
            return new Shape(corners, (Circle ?? 0) * scale);
        }
    }

    private IReadOnlyList<Vector2> OwnCorners
    {
        get
        {
            if (Corners != null)
                return Corners;
            if (Circle != null)
                return [Vector2.Zero];
            Vector2 size = Box ?? Node.Size ?? Vector2.Zero;
            return [.. _boxCorners.Select(corner => corner * size)];
        }
    }

    public override bool Contains(Vector2 point) =>
        new Shape([.. OwnCorners.Select(corner => corner + Offset)], Circle ?? 0).Contains(point / Screen.CanvasPerUnit * new Vector2(1, -1));

    protected internal override void Enabled() => App.Physics.Add(this);

    protected internal override void Disabled() => App.Physics.Remove(this);
}
