using System.Numerics;

namespace Engine;

/// <summary>Lets an object fall, fly and bounce. Its shape is its object's <see cref="Collider"/>.</summary>
public sealed class Body : Component
{
    private Vector2 _velocity;
    private float _spin;

    public BodyKind Kind { get; set; } = BodyKind.Dynamic;

    /// <summary>Units per second.</summary>
    public Vector2 Velocity
    {
        get => Moved?.Velocity ?? _velocity;
        set
        {
            _velocity = value;
            Moved?.Velocity = value;
        }
    }

    /// <summary>Degrees per second.</summary>
    public float Spin
    {
        get => Moved?.Spin ?? _spin;
        set
        {
            _spin = value;
            Moved?.Spin = value;
        }
    }

    /// <summary>How much of the world's gravity it feels.</summary>
    public float Gravity { get; set; } = 1;

    /// <summary>0 stays where it lands, 1 bounces for ever.</summary>
    public float Bounce { get; set; } = 0.2f;

    public float Friction { get; set; } = 0.4f;

    /// <summary>How quickly it loses speed in the air.</summary>
    public float Drag { get; set; }

    /// <summary>Never turns.</summary>
    public bool KeepsUpright { get; set; }

    internal MovedBody? Moved { get; set; }

    /// <summary>A blow, in units per second for its mass.</summary>
    public void Push(Vector2 speed) => Velocity += speed;

    protected internal override void Enabled() => App.Physics.Bodies.Add(this);

    protected internal override void Disabled() => App.Physics.Bodies.Remove(this);
}

public enum BodyKind
{
    /// <summary>Moved by physics.</summary>
    Dynamic,

    /// <summary>Moved by the game; pushes others.</summary>
    Kinematic,
    Static,
}

/// <summary>Told when its body has hit something solid.</summary>
public interface ICollisionHandler
{
    void OnCollision(Collider other);
}
