using Engine;

namespace Quor_Common.Quor_Level_717.SG1;

/// <summary>A deck plate. It moves by one place where the finger wipes, however short that is.</summary>
public sealed class Movable : Component, IPointerPress, IPointerRelease
{
    public SavePoints tileGridSystem = null!;

    /// <summary>The number of its place; at first that where it starts.</summary>
    public int curPos;

    private bool _isHeld;

    public int Start { get; private set; }

    public void OnPointerPress(Finger finger) => _isHeld = App.Pointer.Fingers.Count <= 1 && tileGridSystem.IsWaiting;

    public void OnPointerRelease(Finger finger)
    {
        if (_isHeld && App.Pointer.Fingers.Count <= 1)
            tileGridSystem.MoveTile(this, Swipes.Read(finger.Position - finger.Start, 0));
        _isHeld = false;
    }

    protected override void Created() => Start = curPos;
}
