using System.Numerics;

namespace Engine;

/// <summary>Lets an object fall, fly and bounce. The object also needs a <see cref="Collider"/>, which is its shape.</summary>
public sealed class Body : Component
{
    private Vector2 _velocity;
    private float _spin;

    public BodyKind Kind { get; set; } = BodyKind.Dynamic;

    /// <summary>
    /// Velocity in the world, in units per second; y goes up. When the object is hidden and shown again, the body starts anew with the velocity that was set
    /// last.
    /// </summary>
    public Vector2 Velocity
    {
        get => Moved?.Velocity ?? _velocity;
        set
        {
            _velocity = value;
            Moved?.Velocity = value;
        }
    }

    /// <summary>How fast the body turns, in degrees per second, counter-clockwise.</summary>
    public float Spin
    {
        get => Moved?.Spin ?? _spin;
        set
        {
            _spin = value;
            Moved?.Spin = value;
        }
    }

    /// <summary>Factor for the gravity of <see cref="Physics.Gravity"/>: 0 lets the body float, 1 is normal.</summary>
    public float Gravity { get; set; } = 1;

    /// <summary>How much speed is left after a collision: 0 doesn't bounce, 1 bounces for ever. Must be set before the body is enabled.</summary>
    public float Bounce { get; set; } = 0.2f;

    /// <summary>Coefficient of friction: with 0, nothing slows the body down when it slides; 1 is much. Must be set before the body is enabled.</summary>
    public float Friction { get; set; } = 0.4f;

    /// <summary>How quickly the body loses speed by itself: 0 for not at all; with 1, about a third is left after a second.</summary>
    public float Drag { get; set; }

    /// <summary>Whether collisions never turn the body.</summary>
    public bool KeepsUpright { get; set; }

    internal PhysicsBody? Moved { get; set; }

    /// <summary>Adds to the velocity, in units per second.</summary>
    public void Push(Vector2 speed) => Velocity += speed;

    protected internal override void Enabled() => App.Physics.Bodies.Add(this);

    protected internal override void Disabled() => App.Physics.Bodies.Remove(this);
}

public enum BodyKind
{
    /// <summary>Moved by physics.</summary>
    Dynamic,

    /// <summary>Moved only by the game, which sets the object's position. It pushes dynamic bodies out of its way.</summary>
    Kinematic,
    Static,
}

/// <summary>
/// Implemented by components that react when their object's <see cref="Collider"/> and another solid one collide. One of the two objects must have a
/// <see cref="Body"/> that physics moves.
/// </summary>
public interface ICollisionHandler
{
    void OnCollision(Collider other);
}
