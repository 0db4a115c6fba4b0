using System.Numerics;

namespace Quor_Common.Quor_Extra_9;

/// <summary>The way of a bubble from the tuba to where it sticks. It goes in small steps of equal length, so it ends in the same place however fast frames come.</summary>
public struct BubbleFlight(Vector2 place, float turn)
{
    private const float Step = 0.05f;
    private const int Bounce = 30; // The posts are padded at a slant: whatever meets them leaves in the same direction.

    private Vector2 _place = place;
    private float _turn = turn; // Degrees to the left of straight up.
    private float _rest; // Of its way, too short for a step.

    public readonly Vector2 Place => _place + (Direction * _rest);

    /// <summary>The ceiling stopped it, not another bubble.</summary>
    public bool HasMetTop { get; private set; }

    private readonly Vector2 Direction
    {
        get
        {
            (float sin, float cos) = MathF.SinCos(_turn * MathF.PI / 180);
            return new Vector2(-sin, cos);
        }
    }

    /// <returns>Whether it has stopped.</returns>
    public bool Move<T>(float way, BubbleBoard<T> board) where T : IBubble
    {
        for (_rest += way; _rest >= Step; _rest -= Step)
        {
            _place += Direction * Step;
            if (Math.Abs(_place.X) > board.Wall)
                _turn = Bounce * MathF.Sign(_place.X);
            bool isMet = board.IsMet(_place);
            HasMetTop = !isMet && _place.Y >= board.Top;
            if (!isMet && !HasMetTop)
                continue;
            _rest = 0;
            return true;
        }

        return false;
    }
}
