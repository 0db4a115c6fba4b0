using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>A dancer of the puzzle with the two toy stages (<see cref="Manager"/>).</summary>
public sealed class MoveObject : Component
{
    private const float StepSeconds = 0.5f, FallSeconds = 0.5f;

    public Points currentPoint = null!;
    public Points startPoint = null!;
    public Points endPoint = null!;

    public Tween StepTo(Points point)
    {
        currentPoint = point;
        return Node.MoveToWorld(point.Node.WorldPosition, StepSeconds, Ease.InOutSine);
    }

    /// <summary>Lets this dancer fall through a trapdoor: the picture shrinks until it is gone.</summary>
    public Tween Fall() => Node.ScaleTo(0, FallSeconds, Ease.InQuad);

    /// <summary>Puts this dancer on a square at once, also after a fall.</summary>
    public void SetPlace(Points point)
    {
        currentPoint = point;
        Node.WorldPosition = point.Node.WorldPosition;
        Node.Scale = Vector2.One;
    }
}
