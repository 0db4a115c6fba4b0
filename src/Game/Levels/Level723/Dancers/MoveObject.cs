using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>A toy dancer.</summary>
public sealed class MoveObject : Component
{
    private const float StepSeconds = 0.5f, FallSeconds = 0.5f;

    public Points currentPoint = null!;
    public Points startPoint = null!;
    public Points endPoint = null!;

    public Tween Dance(Points point)
    {
        currentPoint = point;
        return Node.MoveToWorld(point.Node.WorldPosition, StepSeconds, Ease.InOutSine);
    }

    /// <summary>Through the floor.</summary>
    public Tween Fall() => Node.ScaleTo(0, FallSeconds, Ease.InQuad);

    /// <summary>Stands there at once.</summary>
    public void Stand(Points point)
    {
        currentPoint = point;
        Node.WorldPosition = point.Node.WorldPosition;
        Node.Scale = Vector2.One;
    }
}
