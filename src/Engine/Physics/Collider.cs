using System.Numerics;

namespace Engine;

/// <summary>
/// The shape of an object for physics and for the pointer: a box, a circle or a convex polygon, in units.
/// When the object moves, its shape moves at once, not only at the next step of physics.
/// </summary>
public sealed class Collider : Area
{
    private static readonly Vector2[] _boxCorners = [new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f), new(-0.5f, 0.5f)];

    private Vector2[] _corners = [];

    /// <summary>Width and height in units, if the shape is a box. If no shape is set at all, the collider is a box of the object's size.</summary>
    public Vector2? Box { get; set; }

    /// <summary>Radius in units, if the shape is a circle.</summary>
    public float? Circle { get; set; }

    /// <summary>The corners, if the shape is a convex polygon, one after the other along its edge. In units from <see cref="Offset"/>.</summary>
    public IReadOnlyList<Vector2>? Corners { get; set; }

    /// <summary>Where the middle of the box or circle lies, in units from the object's position. The corners of a polygon are counted from here.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Whether other objects pass through the shape. An <see cref="ITriggerHandler"/> is called when they enter and leave.</summary>
    public bool IsTrigger { get; set; }

    public override Box Bounds
    {
        get
        {
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            for (int i = 0; i < CornerCount; i++)
            {
                Vector2 at = Engine.Box.FromUnits(Corner(i));
                low = Vector2.Min(low, at);
                high = Vector2.Max(high, at);
            }

            float more = (Circle ?? 0) * Screen.CanvasPerUnit;
            return new Box(low.X - more, low.Y - more, high.X + more, high.Y + more);
        }
    }

    /// <summary>The present shape in the world. The next call overwrites its corners, which saves memory, because physics asks in every step.</summary>
    internal Shape Shape
    {
        get
        {
            Matrix3x2 world = Node.World;
            if (_corners.Length != CornerCount)
                _corners = new Vector2[CornerCount];
            for (int i = 0; i < _corners.Length; i++)
                _corners[i] = Vector2.Transform(Corner(i), world);
            float scale = MathF.Max(new Vector2(world.M11, world.M12).Length(), new Vector2(world.M21, world.M22).Length());
            return new Shape(_corners, (Circle ?? 0) * scale);
        }
    }

    private int CornerCount => Corners?.Count ?? (Circle != null ? 1 : _boxCorners.Length);

    public override bool Contains(Vector2 point) =>
        new Shape([.. Enumerable.Range(0, CornerCount).Select(Corner)], Circle ?? 0).Contains(Engine.Box.ToUnits(point));

    protected internal override void Enabled() => App.Physics.Add(this);

    protected internal override void Disabled() => App.Physics.Remove(this);

    /// <summary>A corner of the shape in the object's own space, in units from its position. A circle has a single one: its middle.</summary>
    private Vector2 Corner(int index)
    {
        if (Corners != null)
            return Corners[index] + Offset;
        return Circle != null ? Offset : _boxCorners[index] * (Box ?? Node.Size ?? Vector2.Zero) + Offset;
    }
}
