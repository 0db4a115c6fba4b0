using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>The urchin. He rolls home by himself as soon as there is a road.</summary>
public sealed class Ball : Component
{
    public const float movSpeed = 3; // Units per second.

    private const float Lean = 0.12f;
    private const float DegreesPerUnit = 120;

    public GameManager? Game;
    public Node? Spines;
    public Speaker? Humming;

    public bool move;

    private readonly List<Tile> _waypoints = [];
    private int _next;
    private Vector2 _home;

    public void AddWaypoint(Tile tile) => _waypoints.Add(tile);

    public void ClearWaypoints() => _waypoints.Clear();

    public void Sit(Vector2 place, Stone side)
    {
        _home = Node.Position = place;
        changePos(Direction(side));
    }

    /// <summary>He can't wait: the longer the road, the further he leans out.</summary>
    public void LookForward(Stone side, int stones) => Node.MoveTo(_home + (Direction(side) * Lean * Math.Min(stones, 3)), 0.25f, Ease.OutBack);

    public void FollowPath()
    {
        Node.StopTweens();
        move = true;
        _next = 0;
        Turn();
        if (GameManager.soundEnabled)
            Humming?.Play();
    }

    /// <summary>He looks where he goes.</summary>
    public void changePos(Vector2 direction)
    {
        if (direction != Vector2.Zero)
            Node.Turn = MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI;
    }

    protected override void EachFrame()
    {
        float way = movSpeed * Time.Delta;
        while (move && way > 0)
        {
            Vector2 to = _waypoints[_next].Node.Position;
            float left = Vector2.Distance(Node.Position, to);
            float part = Math.Min(way, left);
            Node.Position = left <= way ? to : Node.Position + ((to - Node.Position) / left * part);
            Spines?.Turn -= part * DegreesPerUnit;
            way -= left;
            if (way >= 0)
                Arrive();
        }
    }

    private static Vector2 Direction(Stone side) => side switch
    {
        Stone.North => Vector2.UnitY,
        Stone.East => Vector2.UnitX,
        Stone.South => -Vector2.UnitY,
        _ => -Vector2.UnitX,
    };

    private void Arrive()
    {
        Game?.PickUp(_waypoints[_next]);
        if (++_next < _waypoints.Count)
        {
            Turn();
            return;
        }

        move = false;
        Humming?.Stop();
        Game?.FinishLevel();
    }

    private void Turn()
    {
        Vector2 way = _waypoints[_next].Node.Position - Node.Position;
        changePos(MathF.Abs(way.X) > MathF.Abs(way.Y) ? new Vector2(way.X, 0) : new Vector2(0, way.Y));
    }
}
