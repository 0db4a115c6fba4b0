using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How long one thing on the screen has stood still, and its place in the backdrop.</summary>
internal sealed class Stander
{
    public const int Nowhere = -1;

    private const int Patience = 4, MostPatience = 256; // Frames.

    private (VisualState State, Matrix3x2 World, float Alpha, SKRect Clip) _look;
    private int _lastSeen, _rest, _restBefore, _needed = Patience;

    /// <summary>The pixels that it may cover.</summary>
    public SKRectI Box { get; set; }

    /// <summary>Where something moves under it; it is drawn each frame there.</summary>
    public SKRectI Live { get; set; }

    /// <summary>Where something has moved under it of late.</summary>
    public SKRectI LatelyLive { get; set; }

    public int Place { get; set; } = Nowhere;
    public int LastKept { get; set; }

    public bool HasSettled { get; private set; }

    /// <summary>It has changed since the last frame, but rests so long between its steps that it stays in the backdrop: drifting clouds, a clock's hand.</summary>
    public bool HasStepped { get; private set; }

    /// <summary>One that comes to rest only to move again must wait longer each time: it would cost more than it saves.</summary>
    public void Watch(int frame, VisualState? state, in Matrix3x2 world, float alpha, in SKRect clip)
    {
        bool isKnown = state != null && _lastSeen == frame - 1;
        bool isSame = isKnown && _look == (state!.Value, _look.World, alpha, clip) && IsAsGoodAs(world, _look.World);
        _lastSeen = frame;
        HasStepped = !isSame && isKnown && HasSettled && _rest >= Patience;
        if (isSame)
        {
            _rest++;
            HasSettled |= _rest >= _needed;
            return;
        }

        if (HasStepped)
        {
            _restBefore = _rest;
        }
        else if (HasSettled)
        {
            HasSettled = false;
            if (Math.Max(_rest, _restBefore) < MostPatience)
                _needed = Math.Min(_needed * 2, MostPatience);
            _restBefore = 0;
        }

        _rest = 0;
        _look = (state ?? default, world, alpha, clip);
    }

    /// <summary>What keeps its place while its parent moves differs by the last digits only.</summary>
    private static bool IsAsGoodAs(in Matrix3x2 now, in Matrix3x2 before)
    {
        const float Unseen = 0.0001f; // Units: less than a hundredth of a pixel.
        return now == before
            || (Vector2.DistanceSquared(now.Translation, before.Translation) < Unseen * Unseen
                && (now.M11, now.M12, now.M21, now.M22) == (before.M11, before.M12, before.M21, before.M22));
    }
}

/// <summary>All that the look of a thing depends on, besides its place: while it is equal, the thing needn't be drawn anew.</summary>
internal readonly record struct VisualState(object? Content, Box Box, SKColor Colour, SKColor Second = default, float Amount = 0);
