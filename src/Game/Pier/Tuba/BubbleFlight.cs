using System.Numerics;

namespace Quor_Common.Quor_Extra_9;

/// <summary>
/// The flight of a bubble from the tuba to where it sticks. It is computed in small steps of equal length, so that it ends at the same place at every
/// frame rate.
/// </summary>
/// <param name="place">Where the flight begins, in the world.</param>
/// <param name="turn">The direction, in degrees to the left of straight up.</param>
public struct BubbleFlight(Vector2 place, float turn)
{
    private const float StepLength = 0.05f;
    private const int BounceAngle = 30; // Degrees from straight up at which a bubble always leaves a wall. The walls have slanted cushions.

    private Vector2 _place = place;
    private float _angle = turn; // Degrees to the left of straight up.
    private float _leftover; // Units that the bubble has flown since the last step.

    public readonly Vector2 Place => _place + (Direction * _leftover);

    /// <summary>Whether the ceiling has stopped the bubble, not another one.</summary>
    public bool HasHitCeiling { get; private set; }

    private readonly Vector2 Direction
    {
        get
        {
            (float sin, float cos) = MathF.SinCos(_angle * MathF.PI / 180);
            return new Vector2(-sin, cos);
        }
    }

    /// <summary>Moves the bubble on along its flight.</summary>
    /// <param name="distance">In world units.</param>
    /// <returns>Whether the bubble has met another one or the ceiling. The caller then puts it on the board.</returns>
    public bool Move<T>(float distance, BubbleBoard<T> board) where T : IBubble
    {
        for (_leftover += distance; _leftover >= StepLength; _leftover -= StepLength)
        {
            _place += Direction * StepLength;
            if (Math.Abs(_place.X) > board.Wall)
                _angle = BounceAngle * MathF.Sign(_place.X);
            bool isMet = board.IsHit(_place);
            HasHitCeiling = !isMet && _place.Y >= board.Top;
            if (!isMet && !HasHitCeiling)
                continue;
            _leftover = 0;
            return true;
        }

        return false;
    }
}
