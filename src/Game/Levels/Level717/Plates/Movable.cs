using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_717.SG1;

/// <summary>A deck plate. It moves by one place where the finger wipes, however short that is.</summary>
public sealed class Movable : Component, IPointerPress, IPointerRelease
{
    private const float HalfBand = 22.5f; // Degrees. Whoever wipes more slantingly may mean anything.

    public SavePoints tileGridSystem = null!;

    /// <summary>The number of its place; at first that where it starts.</summary>
    public int curPos;

    private bool _isHeld;

    public int Start { get; private set; }

    public void OnPointerPress(Finger finger) => _isHeld = App.Pointer.Fingers.Count <= 1 && tileGridSystem.IsWaiting;

    public void OnPointerRelease(Finger finger)
    {
        if (_isHeld && App.Pointer.Fingers.Count <= 1 && WayOf(finger.Position - finger.Start) is { } way)
            tileGridSystem.MoveTile(this, way);
        _isHeld = false;
    }

    protected override void Created() => Start = curPos;

    private static Way? WayOf(Vector2 swipe)
    {
        if (swipe == Vector2.Zero)
            return null;
        float angle = MathF.Atan2(swipe.X, swipe.Y) * 180 / MathF.PI; // Clockwise from straight up.
        int quarter = (int)MathF.Round(angle / 90);
        return MathF.Abs(angle - quarter * 90) <= HalfBand ? (Way)((quarter + 4) % 4) : null;
    }
}
