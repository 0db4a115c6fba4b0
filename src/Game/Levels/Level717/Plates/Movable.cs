using Engine;

namespace Quor_Common.Quor_Level_717.SG1;

/// <summary>A deck plate. It moves by one place where the finger wipes, however short that is.</summary>
public sealed class Movable : SlidingPiece, IPointerPress, IPointerRelease, IDraggedPiece
{
    public SavePoints tileGridSystem = null!;

    private bool _isHeld;

    public void OnPointerPress(Finger finger) => _isHeld = App.Pointer.Fingers.Count <= 1 && tileGridSystem.IsWaiting;

    public void OnPointerRelease(Finger finger)
    {
        if (_isHeld && App.Pointer.Fingers.Count <= 1)
            tileGridSystem.MoveTile(this, Swipes.Read(finger.Position - finger.Start, 0));
        _isHeld = false;
    }
}
