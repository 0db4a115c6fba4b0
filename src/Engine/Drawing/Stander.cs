using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How long one thing on the screen has stood still, and its place in the backdrop.</summary>
internal sealed class Stander
{
    public const int Nowhere = -1;

    private const int Patience = 4, MostPatience = 256; // Frames.

    private (VisualState State, Matrix3x2 World, float Alpha, SKRect Clip) _look;
    private int _lastSeen, _rest, _needed = Patience;

    /// <summary>The pixels that it may cover.</summary>
    public SKRectI Box { get; set; }

    /// <summary>Where something moves under it; it is drawn each frame there.</summary>
    public SKRectI Live { get; set; }

    /// <summary>Where something has moved under it of late.</summary>
    public SKRectI LatelyLive { get; set; }

    public int Place { get; set; } = Nowhere;
    public int LastKept { get; set; }

    public bool HasSettled => _rest >= _needed;

    /// <summary>One that comes to rest only to move again must wait longer each time: blinking lamps would cost more than they save.</summary>
    public void Watch(int frame, VisualState? state, in Matrix3x2 world, float alpha, in SKRect clip)
    {
        bool isSame = state is { } now && _lastSeen == frame - 1 && _look == (now, world, alpha, clip);
        _lastSeen = frame;
        if (isSame)
        {
            _rest++;
            return;
        }

        if (HasSettled && _rest < MostPatience)
            _needed = Math.Min(_needed * 2, MostPatience);
        _rest = 0;
        _look = (state ?? default, world, alpha, clip);
    }
}

/// <summary>All that the look of a thing depends on, besides its place: while it is equal, the thing needn't be drawn anew.</summary>
internal readonly record struct VisualState(object? Content, Box Box, SKColor Colour, SKColor Second = default, float Amount = 0);
