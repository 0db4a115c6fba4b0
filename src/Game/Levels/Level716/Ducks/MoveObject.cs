using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>A duck of the duck puzzle. Its object has the same name as the place where its nest is.</summary>
public sealed class MoveObject : Component
{
    private const float StepSeconds = 0.12f;
    private const float StepDegrees = 7;

    /// <summary>The place where this duck is, or to which it is walking. The scene sets the one where it starts.</summary>
    public Points currentPoint = null!;

    /// <summary>Angle of this object at which the duck looks to the right, in degrees, anticlockwise.</summary>
    public float startRote;

    /// <summary>This duck's picture, a child of this object. It sways while the duck walks.</summary>
    public Node? body;

    private Points _start = null!;
    private float _startTurn;
    private Tween? _waddle;

    public bool IsHome => currentPoint.Node.Name == Node.Name;

    /// <summary>Marks a place on the board as taken by this duck, and the place that it had as free. <see cref="Walk"/> then moves the duck there.</summary>
    public void Claim(Points point)
    {
        currentPoint.isFull = false;
        point.isFull = true;
        currentPoint = point;
    }

    /// <summary>Moves this duck to <see cref="currentPoint"/>.</summary>
    /// <param name="speed">In units of the scene's world per second.</param>
    public Tween Walk(float speed)
    {
        Vector2 way = currentPoint.Node.WorldPosition - Node.WorldPosition;
        Node.Turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI + startRote;
        if (body != null)
        {
            StandStill();
            body.Turn = -StepDegrees;
            _waddle = body.TurnTo(StepDegrees, StepSeconds, Ease.InOutSine).Loop();
        }

        return Node.MoveToWorld(currentPoint.Node.WorldPosition, way.Length() / speed, Ease.InOutSine).Then(StandStill);
    }

    public void StandStill()
    {
        _waddle?.Stop();
        body?.Turn = 0;
    }

    /// <summary>Lets this duck bounce. Called when it has reached its nest.</summary>
    public void Bounce() => body?.PunchScale(0.5f, 0.18f);

    public void GoToStart()
    {
        StandStill();
        currentPoint = _start;
        _start.isFull = true;
        Node.WorldPosition = _start.Node.WorldPosition;
        Node.Turn = _startTurn;
    }

    protected override void Created()
    {
        _start = currentPoint;
        _startTurn = Node.Turn;
    }
}
