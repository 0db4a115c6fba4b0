using Engine;

namespace Quor_Common.Quor_Level_717.SG1;

/// <summary>A plate of the deck plates' puzzle. Any swipe moves it, even one that is too short to count as a drag.</summary>
public sealed class Movable : SwipedPiece, IPointerRelease
{
    public SavePoints tileGridSystem = null!;

    protected override SlidingBoard Board => tileGridSystem;

    public void OnPointerRelease(Finger finger)
    {
        if (!finger.IsDragging && tileGridSystem.AcceptsTouch(() => OnPointerRelease(finger)))
            tileGridSystem.MoveTile(this, Swipes.Read(finger.Position - finger.Start, 0));
    }
}
