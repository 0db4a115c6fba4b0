using System.Numerics;

namespace Quor_Common;

/// <summary>Where a finger wanted to go.</summary>
public enum Swipe
{
    Up,
    Right,
    Down,
    Left,

    /// <summary>Too short, or too slanted to be sure.</summary>
    Unclear,
}

public static class Swipes
{
    private const float Quarter = 90;
    private const float Tolerance = 22.5f;

    /// <param name="way">From where the finger went down to where it was lifted; y goes up.</param>
    /// <param name="shortest">What isn't longer than this is a touch.</param>
    public static Swipe Read(Vector2 way, float shortest)
    {
        if (way.Length() <= shortest)
            return Swipe.Unclear;
        float degrees = MathF.Atan2(way.X, way.Y) * 180 / MathF.PI; // From up, clockwise.
        float quarters = MathF.Round(degrees / Quarter);
        return MathF.Abs(degrees - quarters * Quarter) < Tolerance ? (Swipe)(((int)quarters + 4) % 4) : Swipe.Unclear;
    }
}
