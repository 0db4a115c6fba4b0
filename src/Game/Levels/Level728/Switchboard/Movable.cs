using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>
/// A plug of the switchboard. While the player drags it, it slides on from socket to socket in the direction in which the finger lies from where it touched.
/// </summary>
public sealed class Movable : SlidingPiece, IPointerPress, IPointerDrag, IPointerRelease, IDraggedPiece
{
    public SavePoints tileGridSystem = null!;

    private Finger? _finger;

    public void OnPointerPress(Finger finger) => _finger = null;

    public void OnPointerDragBegin(Finger finger) => _finger = App.Pointer.Fingers.Count <= 1 && tileGridSystem.AcceptsInput ? finger : null;

    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDragEnd(Finger finger) => _finger = null;

    public void OnPointerRelease(Finger finger) => _finger = null;

    protected override void EachFrame()
    {
        if (_finger is { } finger && App.Pointer.Fingers.Count <= 1)
            tileGridSystem.MoveTile(this, Swipes.Read(finger.Position - finger.Start, 0));
    }

    protected override void Disabled() => _finger = null;
}
