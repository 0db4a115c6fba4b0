using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>A duck: it waddles through any gate that opens before it, and would like to be in its nest.</summary>
public sealed class MoveObject : Component
{
    private const float StepSeconds = 0.12f;
    private const float StepDegrees = 7;

    /// <summary>At first the place where it starts.</summary>
    public Points currentPoint = null!;

    /// <summary>Degrees between the way its picture looks and the right.</summary>
    public float startRote;

    /// <summary>Rocks from foot to foot; the duck itself stays straight.</summary>
    public Node? body;

    private Points _start = null!;
    private float _startTurn;
    private Tween? _waddle;

    public bool IsHome => currentPoint.Node.Name == Node.Name;

    /// <summary>Takes a place and leaves the old one to others; the duck still has to walk there.</summary>
    public void Claim(Points point)
    {
        currentPoint.isFull = false;
        point.isFull = true;
        currentPoint = point;
    }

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

    /// <summary>Quacks its thanks.</summary>
    public void Settle() => body?.PunchScale(0.5f, 0.18f);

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
