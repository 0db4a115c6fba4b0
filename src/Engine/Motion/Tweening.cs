using System.Numerics;

namespace Engine;

/// <summary>Starts movements of objects. Each method returns the <see cref="Tween"/>, to wait for it or to change it.</summary>
public static class Tweening
{
    public static Tween MoveTo(this Node node, Vector2 to, float seconds, Ease ease = Ease.OutQuad) =>
        node.Change(() => node.Position, to, seconds, ease, Vector2.Lerp, place => node.Position = place);

    public static Tween MoveToWorld(this Node node, Vector2 to, float seconds, Ease ease = Ease.OutQuad) =>
        node.Change(() => node.WorldPosition, to, seconds, ease, Vector2.Lerp, place => node.WorldPosition = place);

    public static Tween ScaleTo(this Node node, Vector2 to, float seconds, Ease ease = Ease.OutQuad) =>
        node.Change(() => node.Scale, to, seconds, ease, Vector2.Lerp, scale => node.Scale = scale);

    public static Tween ScaleTo(this Node node, float to, float seconds, Ease ease = Ease.OutQuad) => node.ScaleTo(new Vector2(to), seconds, ease);

    public static Tween FadeTo(this Node node, float alpha, float seconds, Ease ease = Ease.Linear) =>
        node.Change(() => node.Alpha, alpha, seconds, ease, float.Lerp, a => node.Alpha = a);

    /// <summary>Turns counter-clockwise by an angle, which can be more than a full turn, or negative for clockwise.</summary>
    public static Tween TurnBy(this Node node, float degrees, float seconds, Ease ease = Ease.OutQuad)
    {
        float from = 0;
        return node.Start(new Tween(node, seconds, ease, t => node.Turn = from + degrees * t, () => from = node.Turn));
    }

    /// <summary>Turns to an angle, the shorter way round. Like <see cref="Node.Turn"/>, the angle is counter-clockwise and relative to the parent.</summary>
    public static Tween TurnTo(this Node node, float degrees, float seconds, Ease ease = Ease.OutQuad)
    {
        float from = 0, way = 0;
        return node.Start(new Tween(node, seconds, ease, t => node.Turn = t == 1 ? degrees : from + way * t, () =>
        {
            from = node.Turn;
            way = MathF.IEEERemainder(degrees - from, 360);
        }));
    }

    /// <summary>Changes a number from one value to another, by calling <paramref name="set"/> in each frame. Stops when the object is destroyed.</summary>
    public static Tween Change(this Node node, float from, float to, float seconds, Action<float> set, Ease ease = Ease.Linear) =>
        node.Start(new Tween(node, seconds, ease, t => set(float.Lerp(from, to, t))));

    /// <summary>Changes nothing for some seconds. Unlike <see cref="Component.Later"/>, this pause can be stopped or finished early, like a movement.</summary>
    public static Tween Delay(this Node node, float seconds) => node.Start(new Tween(node, seconds, Ease.Linear, static _ => { }));

    /// <summary>Shakes the object. In the end, it lies where it was before.</summary>
    /// <param name="strength">How far it swings at the beginning, in units.</param>
    public static Tween ShakePosition(this Node node, float seconds, float strength = 0.15f, int swings = 10)
    {
        Vector2 rest = default;
        return node.Shake(nameof(Node.Position), seconds, t => node.Position = rest + ShakeOffset(t, strength, swings), () => rest = node.Position);
    }

    public static Tween ShakeTurn(this Node node, float seconds, float degrees = 12, int swings = 10)
    {
        float rest = 0;
        return node.Shake(nameof(Node.Turn), seconds, t => node.Turn = rest + ShakeOffset(t, degrees, swings).X, () => rest = node.Turn);
    }

    /// <summary>Lets the object get larger and smaller a few times, ever less. In the end, it has the same size as before.</summary>
    /// <param name="strength">How much larger it gets at most, as a part of its size.</param>
    public static Tween PunchScale(this Node node, float seconds = 0.3f, float strength = 0.15f, int swings = 3)
    {
        Vector2 rest = default;
        return node.Shake(nameof(Node.Scale), seconds, t =>
            node.Scale = rest * (1 + strength * (1 - t) * MathF.Sin(t * swings * MathF.PI)), () => rest = node.Scale);
    }

    /// <summary>Stops all tweens that this object owns; their values stay where they are. Tweens of its components, and of objects within it, go on.</summary>
    public static void StopTweens(this Node node) => node.App.Tweens.StopAll(node);

    private static Tween Change<T>(this Node node, Func<T> get, T to, float seconds, Ease ease, Func<T, T, float, T> between, Action<T> set)
    {
        T from = to;
        return node.Start(new Tween(node, seconds, ease, t => set(t == 1 ? to : between(from, to, t)), () => from = get()));
    }

    /// <summary>
    /// Starts a movement after which the object is as it was before. If such a movement of the same property is still running, finishes that first, or the
    /// object would keep a value from the middle of it.
    /// </summary>
    private static Tween Shake(this Node node, string property, float seconds, Action<float> apply, Action begin)
    {
        node.App.Tweens.FinishShake(node, property);
        return node.Start(new Tween(node, seconds, Ease.Linear, apply, begin) { Shaken = (node, property) });
    }

    private static Tween Start(this Node node, Tween tween) => node.App.Tweens.Add(tween);

    /// <summary>
    /// How far a shaking object is from its place, less and less until the end. It isn't random, so that pictures of two runs can be compared.
    /// </summary>
    /// <param name="t">The part of the time that has passed, from 0 to 1.</param>
    /// <param name="strength">How far it swings at the beginning, in units; in degrees if an angle shakes.</param>
    private static Vector2 ShakeOffset(float t, float strength, int swings) => t == 1
        ? Vector2.Zero
        : new Vector2(MathF.Sin(t * swings * MathF.Tau), MathF.Sin(t * swings * 1.37f * MathF.Tau)) * strength * (1 - t);
}
