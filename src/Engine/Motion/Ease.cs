namespace Engine;

/// <summary>How the speed of a movement changes on its way.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic,
    InBounce, OutBounce,
}

public static class Easing
{
    private const float Overshoot = 1.70158f;

    /// <summary>How far a movement has come after a part of its time: 0 is its beginning, 1 its end. Some kinds go a little beyond on the way.</summary>
    /// <param name="t">The part of the time that has passed, from 0 to 1.</param>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - (1 - t) * (1 - t),
        Ease.InOutQuad => Both(Ease.InQuad, t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - MathF.Pow(1 - t, 3),
        Ease.InOutCubic => Both(Ease.InCubic, t),
        Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.OutBack => 1 - Ease.InBack.At(1 - t),
        Ease.InOutBack => Both(Ease.InBack, t),
        Ease.InElastic => 1 - Ease.OutElastic.At(1 - t),
        Ease.OutElastic => t is 0 or 1 ? t : 1 + MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3),
        Ease.InBounce => 1 - Ease.OutBounce.At(1 - t),
        Ease.OutBounce => Bounce(t),
        _ => t,
    };

    private static float Both(Ease begin, float t) => t < 0.5f ? begin.At(t * 2) / 2 : 1 - begin.At(2 - t * 2) / 2;

    private static float Bounce(float t)
    {
        const float Height = 7.5625f, Width = 2.75f;
        return t switch
        {
            < 1 / Width => Height * t * t,
            < 2 / Width => Height * (t - 1.5f / Width) * (t - 1.5f / Width) + 0.75f,
            < 2.5f / Width => Height * (t - 2.25f / Width) * (t - 2.25f / Width) + 0.9375f,
            _ => Height * (t - 2.625f / Width) * (t - 2.625f / Width) + 0.984375f,
        };
    }
}
