namespace Quor_Common.Quor_Extra_3;

/// <summary>
/// Computes where a wheel in Seals at Tea is, if it is one that moves to and fro between its own place and the empty one beside it. Needs no scene, so that the
/// search for solutions can use it, too.
/// </summary>
public static class WheelWay
{
    public const float UsualSpeed = 0.5f; // Units per second. A dumpling that is freed just when the wheel arrives still falls on the planks.

    private const float RestSeconds = 0.5f; // At each end of the way.

    /// <summary>Returns where the wheel is a number of seconds after the level has begun: 0 at its own place, 1 at the other, or between.</summary>
    /// <param name="distance">Units between the two places.</param>
    /// <param name="speed">Units per second.</param>
    public static float PartAfter(float seconds, float distance, float speed = UsualSpeed)
    {
        float way = distance / speed;
        float then = seconds % (2 * (way + RestSeconds));
        return then <= way + RestSeconds ? Math.Min(1, then / way) : Math.Max(0, 1 - ((then - way - RestSeconds) / way));
    }
}
