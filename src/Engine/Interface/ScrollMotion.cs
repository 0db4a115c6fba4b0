namespace Engine;

/// <summary>How the content of a <see cref="ScrollView"/> moves in one direction, across or up and down.</summary>
internal static class ScrollMotion
{
    private const float SpringRate = 14; // How quickly the content comes back after being pulled beyond its end.

    /// <summary>
    /// How far content must move so that it leaves no gap at an edge of the view: positive for left or down, negative for right or up, 0 if there is no gap.
    /// </summary>
    /// <param name="low">How far the content's lower or left end lies within the view; negative outside.</param>
    /// <param name="high">How far the content's upper or right end lies outside; negative within.</param>
    /// <param name="keepHigh">Whether content that is smaller than the view lies at the upper or right end.</param>
    public static float Gap(float low, float high, bool keepHigh)
    {
        if (high - low < 0)
            return keepHigh ? high : low;
        return low > 0 ? low : high < 0 ? high : 0;
    }

    /// <summary>How far content really moves when it is pulled beyond its end: the further it is pulled, the less it gives way.</summary>
    /// <param name="beyond">How far the player has pulled it beyond its end.</param>
    /// <param name="size">The view's size.</param>
    public static float Stretch(float beyond, float size) =>
        size <= 0 ? 0 : MathF.Sign(beyond) * (1 - 1 / (Math.Abs(beyond) * 0.55f / size + 1)) * size;

    /// <summary>Lets content glide on, ever more slowly.</summary>
    /// <param name="slowing">The part of its speed that is left after a second.</param>
    public static (float Position, float Velocity) Glide(float position, float velocity, float slowing, float seconds)
    {
        velocity *= MathF.Pow(slowing, seconds);
        return Math.Abs(velocity) < 0.02f ? (position, 0) : (position + velocity * seconds, velocity);
    }

    /// <summary>Lets content that lies beyond its end come back.</summary>
    public static (float Position, float Velocity) SpringBack(float position, float velocity, float beyond, float seconds)
    {
        // A critically damped spring, by its exact solution: it is stable however long a frame takes.
        float fade = MathF.Exp(-SpringRate * seconds);
        float pull = velocity + SpringRate * beyond;
        float left = (beyond + pull * seconds) * fade;
        return Math.Abs(left) < 0.002f ? (position - beyond, 0) : (position - beyond + left, (velocity - SpringRate * pull * seconds) * fade);
    }
}
