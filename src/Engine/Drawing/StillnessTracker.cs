using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Tells how long an object on the screen has stood still, and which part of it the <see cref="Backdrop"/> keeps, the picture of all that stands still.
/// </summary>
internal sealed class StillnessTracker
{
    public const int NotCached = -1;

    private const int MinStillFrames = 4, MaxStillFrames = 256;

    private (VisualState State, Matrix3x2 World, float Alpha, SKRect Clip) _look;
    private int _lastSeen, _stillFrames, _lastStillFrames, _neededFrames = MinStillFrames;

    /// <summary>The rectangle of the window, in pixels, in which the object was drawn when the backdrop last got it.</summary>
    public SKRectI Box { get; set; }

    /// <summary>
    /// The part of <see cref="Box"/> that is drawn each frame, because something moves behind the object. Set by the backdrop, which keeps the rest.
    /// </summary>
    public SKRectI Live { get; set; }

    /// <summary>
    /// The part of <see cref="Box"/> where something behind the object has moved lately: since the backdrop last shrank <see cref="Live"/> to this part, as it
    /// does every 128 frames. Empty if nothing has moved.
    /// </summary>
    public SKRectI RecentLive { get; set; }

    /// <summary>Position among the backdrop's objects in the last frame, in drawing order; <see cref="NotCached"/> if it wasn't there.</summary>
    public int Index { get; set; } = NotCached;

    /// <summary>Number of the last frame in which the object was part of the <see cref="Backdrop"/>, the picture of all that stands still.</summary>
    public int LastCachedFrame { get; set; }

    /// <summary>Whether the object has stood still long enough to be kept in the backdrop.</summary>
    public bool IsStill { get; private set; }

    /// <summary>
    /// Whether the object has changed in this frame, but does so seldom enough to stay in the backdrop, like a clock's hand. It is painted anew there.
    /// </summary>
    public bool NeedsRepaint { get; private set; }

    /// <summary>
    /// Compares the object with the last frame. If it moves again soon after it was kept in the backdrop, it must stand still for longer the next time, because
    /// keeping it for a short while costs more than it saves.
    /// </summary>
    /// <param name="frame">Number of the present frame.</param>
    /// <param name="state">What the object looks like; null if that may be different in each frame.</param>
    /// <param name="world">Matrix from the object's own space to the screen.</param>
    /// <param name="clip">The part of the window, in pixels, in which the object is drawn: all of it, or what masks leave.</param>
    public void Update(int frame, VisualState? state, in Matrix3x2 world, float alpha, in SKRect clip)
    {
        bool isKnown = state != null && _lastSeen == frame - 1;
        bool isSame = isKnown && _look == (state!.Value, _look.World, alpha, clip) && IsNearlySame(world, _look.World);
        _lastSeen = frame;
        NeedsRepaint = !isSame && isKnown && IsStill && _stillFrames >= MinStillFrames;
        if (isSame)
        {
            _stillFrames++;
            IsStill |= _stillFrames >= _neededFrames;
            return;
        }

        if (NeedsRepaint)
        {
            _lastStillFrames = _stillFrames;
        }
        else if (IsStill)
        {
            IsStill = false;
            if (Math.Max(_stillFrames, _lastStillFrames) < MaxStillFrames)
                _neededFrames = Math.Min(_neededFrames * 2, MaxStillFrames);
            _lastStillFrames = 0;
        }

        _stillFrames = 0;
        _look = (state ?? default, world, alpha, clip);
    }

    /// <summary>Whether two places are equal but for rounding, as when an object stays in place while its parent moves.</summary>
    private static bool IsNearlySame(in Matrix3x2 now, in Matrix3x2 before)
    {
        const float Tolerance = 0.0001f; // Units: less than a hundredth of a pixel.
        return now == before
            || (Vector2.DistanceSquared(now.Translation, before.Translation) < Tolerance * Tolerance
                && (now.M11, now.M12, now.M21, now.M22) == (before.M11, before.M12, before.M21, before.M22));
    }
}

/// <summary>Everything that an object's looks depend on, besides its place. While it stays equal, the object needn't be painted anew.</summary>
/// <param name="Content">The picture or text that is drawn.</param>
/// <param name="Box">The area that the object covers, relative to its own position.</param>
/// <param name="Second">A second colour, such as that of a text's shadow.</param>
/// <param name="Amount">Any number that changes the looks, such as the radius of corners.</param>
internal readonly record struct VisualState(object? Content, Box Box, SKColor Colour, SKColor Second = default, float Amount = 0);
