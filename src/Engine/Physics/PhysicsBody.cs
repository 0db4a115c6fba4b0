using System.Numerics;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>Connects a collider, and its body if it has one, with the physics library.</summary>
internal sealed class PhysicsBody
{
    private const float ToDegrees = 180 / MathF.PI;

    private readonly Collider _collider;
    private Matrix3x2 _last;
    private bool _isTrigger;

    public PhysicsBody(World world, Collider collider, Engine.Body? owner)
    {
        _collider = collider;
        Owner = owner;
        Body = world.CreateBody(default, 0, BodyType.Static);
        Body.Tag = collider;
        if (owner == null)
            return;

        Body.BodyType = TypeOf(owner.Kind);
        Body.SleepingAllowed = false; // A sleeping body would hang in the air when the game moves away what it lies on.
        Vector2 velocity = owner.Velocity;
        float spin = owner.Spin;
        owner.Moved = this;
        Velocity = velocity;
        Spin = spin;
    }

    public nkast.Aether.Physics2D.Dynamics.Body Body { get; }
    public Engine.Body? Owner { get; }

    public Vector2 Velocity
    {
        get => BodyWorld.FromWorld(Body.LinearVelocity);
        set => Body.LinearVelocity = BodyWorld.ToWorld(value);
    }

    public float Spin
    {
        get => Body.AngularVelocity * ToDegrees;
        set => Body.AngularVelocity = value / ToDegrees;
    }

    /// <summary>
    /// Tells the library what the game has changed since the last step: position, angle and scale of the object. Called before each step. If the
    /// size of the collider itself changes, disable the collider and enable it again.
    /// </summary>
    public void UpdateBody()
    {
        Node node = _collider.Node;
        Matrix3x2 world = node.World;
        if (Owner != null)
        {
            if (Body.BodyType != TypeOf(Owner.Kind))
                Body.BodyType = TypeOf(Owner.Kind);
            Body.IgnoreGravity = Owner.Gravity == 0;
            Body.FixedRotation = Owner.KeepsUpright;
            Body.LinearDamping = Owner.Drag;
            if (Owner.Gravity is not (0 or 1) && Owner.Kind == BodyKind.Dynamic)
                Body.ApplyForce(Body.World.Gravity * (Body.Mass * (Owner.Gravity - 1)));
        }

        if (world == _last && _isTrigger == _collider.IsTrigger)
            return;
        if (!HasSameShape(world, _last))
            Shape(world);
        _isTrigger = _collider.IsTrigger;
        foreach (Fixture fixture in Body.FixtureList)
            fixture.IsSensor = _isTrigger; // Sensors collide with nothing.
        _last = world;
        PlaceBody();
    }

    /// <summary>Moves the object to where the library has moved its body, if physics moves it. Called after each step.</summary>
    public void UpdateObject()
    {
        if (Owner?.Kind == BodyKind.Kinematic)
            PlaceBody(); // The library has moved it by the velocity that it may still have from falling.
        if (Owner?.Kind != BodyKind.Dynamic)
            return;
        Node node = _collider.Node;
        node.WorldPosition = BodyWorld.FromWorld(Body.Position);
        float outer = node.Parent == null ? 0 : Angle(node.Parent.World) * ToDegrees;
        node.Turn = Body.Rotation * ToDegrees - outer;
        _last = node.World;
    }

    private void PlaceBody()
    {
        var place = BodyWorld.ToWorld(_last.Translation);
        Body.SetTransform(ref place, Angle(_last));
    }

    private void Shape(Matrix3x2 world)
    {
        foreach (Fixture old in Body.FixtureList.ToList())
            Body.Remove(old);

        // The corners relative to the body, without its rotation.
        Shape shape = _collider.Shape;
        Matrix3x2.Invert(Matrix3x2.CreateRotation(Angle(world)) * Matrix3x2.CreateTranslation(world.Translation), out Matrix3x2 toOwn);
        Vector2[] corners = [.. shape.Corners.Select(corner => Vector2.Transform(corner, toOwn))];
        Fixture made = corners.Length == 1
            ? Body.CreateCircle(shape.Radius, 1, BodyWorld.ToWorld(corners[0]))
            : Body.CreatePolygon(new Vertices(corners.Select(BodyWorld.ToWorld)), 1);
        made.Restitution = Owner?.Bounce ?? 0;
        made.Friction = Owner?.Friction ?? 0.4f;
    }

    private static BodyType TypeOf(BodyKind kind) => kind switch
    {
        BodyKind.Dynamic => BodyType.Dynamic,
        BodyKind.Kinematic => BodyType.Kinematic,
        _ => BodyType.Static,
    };

    private static float Angle(Matrix3x2 world) => MathF.Atan2(world.M12, world.M11);

    private static bool HasSameShape(Matrix3x2 a, Matrix3x2 b)
    {
        const float Close = 1e-4f;
        return Math.Abs(Length(a.M11, a.M12) - Length(b.M11, b.M12)) < Close && Math.Abs(Length(a.M21, a.M22) - Length(b.M21, b.M22)) < Close;

        static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);
    }
}
