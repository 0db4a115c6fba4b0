using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>
/// The sea urchin in Urchin Home. It waits on the first stone, and rolls to its pool by itself as soon as the grooves of the stones form a road there.
/// </summary>
public sealed class Ball : Component
{
    public const float movSpeed = 3; // Units per second.

    private const float LeanPerStone = 0.12f; // See LeanTowards.
    private const float DegreesPerUnit = 120; // By which the spines turn while the urchin rolls.

    public GameManager? Game;
    public Node? Spines;
    public Speaker? Humming;

    public bool move; // Whether the urchin is rolling.

    private readonly List<Tile> _waypoints = []; // The stones of the road after the first one.
    private int _nextWaypoint;
    private Vector2 _startPosition;

    public void AddWaypoint(Tile tile) => _waypoints.Add(tile);

    public void ClearWaypoints() => _waypoints.Clear();

    /// <summary>Puts the urchin at the beginning of the road.</summary>
    /// <param name="side">The side to which the road leads from there, such as <see cref="Stone.North"/>. The urchin looks that way.</param>
    /// <param name="place">Middle of the first stone, within the board.</param>
    public void PutAt(Vector2 place, Stone side)
    {
        _startPosition = Node.Position = place;
        changePos(Direction(side));
    }

    /// <summary>Moves the waiting urchin a little towards the road: the further, the longer the road is, to show the player that it grows.</summary>
    /// <param name="side">The side to which the road leads, such as <see cref="Stone.North"/>.</param>
    /// <param name="stones">How many stones the road has without the first one. More than three make no difference.</param>
    public void LeanTowards(Stone side, int stones) =>
        Node.MoveTo(_startPosition + (Direction(side) * LeanPerStone * Math.Min(stones, 3)), 0.25f, Ease.OutBack);

    /// <summary>Lets the urchin roll along the stones that <see cref="AddWaypoint"/> has listed, to its pool.</summary>
    public void FollowPath()
    {
        Node.StopTweens();
        move = true;
        _nextWaypoint = 0;
        Turn();
        if (GameManager.soundEnabled)
            Humming?.Play();
    }

    /// <summary>Turns the urchin so that it looks in a direction. It doesn't move, despite the name. With 0,0, nothing changes.</summary>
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
            Vector2 to = _waypoints[_nextWaypoint].Node.Position;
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
        Game?.PickUp(_waypoints[_nextWaypoint]);
        if (++_nextWaypoint < _waypoints.Count)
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
        Vector2 way = _waypoints[_nextWaypoint].Node.Position - Node.Position;
        changePos(MathF.Abs(way.X) > MathF.Abs(way.Y) ? new Vector2(way.X, 0) : new Vector2(0, way.Y));
    }
}
