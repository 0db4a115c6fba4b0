namespace Quor_Common.Quor_Extra_3;

/// <summary>How a wheel goes to the empty place beside its own and comes back, for ever.</summary>
public static class WheelWay
{
    public const float UsualSpeed = 0.5f; // Units per second: what is let go when the wheel has just come still falls into it.

    private const float Rest = 0.5f; // Seconds at both ends.

    /// <returns>0 at its own place, 1 at the other.</returns>
    public static float PartAfter(float seconds, float distance, float speed = UsualSpeed)
    {
        float way = distance / speed;
        float then = seconds % (2 * (way + Rest));
        return then <= way + Rest ? Math.Min(1, then / way) : Math.Max(0, 1 - ((then - way - Rest) / way));
    }
}
