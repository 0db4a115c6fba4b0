using System.Numerics;

namespace Quor_Common;

/// <summary>Direction of a swipe.</summary>
public enum Swipe
{
    Up,
    Right,
    Down,
    Left,

    /// <summary>The swipe was too short, or too diagonal.</summary>
    Unclear,
}

public static class Swipes
{
    private const float Quarter = 90;
    private const float Tolerance = 22.5f;

    /// <summary>
    /// Tells the direction of a swipe: up, right, down or left. <see cref="Swipe.Unclear"/> if the finger has hardly moved, or 22.5 degrees or more away from
    /// the nearest of these directions.
    /// </summary>
    /// <param name="movement">From where the finger went down to where it was lifted; y goes up.</param>
    /// <param name="minLength">In the unit of <paramref name="movement"/>. A movement that isn't longer is a touch, not a swipe.</param>
    public static Swipe Read(Vector2 movement, float minLength)
    {
        if (movement.Length() <= minLength)
            return Swipe.Unclear;
        float degrees = MathF.Atan2(movement.X, movement.Y) * 180 / MathF.PI; // 0 is up, 90 is right.
        float quarters = MathF.Round(degrees / Quarter);
        return MathF.Abs(degrees - quarters * Quarter) < Tolerance ? (Swipe)(((int)quarters + 4) % 4) : Swipe.Unclear;
    }
}
