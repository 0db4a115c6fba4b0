using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>A copper pan. A swipe sends it along its groove, as far as the next place.</summary>
public sealed class MovableObject_311 : SlidingPiece, IPointerDrag
{
    public PointerManager_311 tileGridSystem = null!;

    /// <summary>Where a skip puts it.</summary>
    public int finalPos;

    /// <summary>The shortest swipe that counts, in canvas units.</summary>
    public float swipeThreshold = 50;

    /// <summary>Units in a second.</summary>
    public float smoothingFactor = 0.5f;

    /// <summary>What is under it goes out.</summary>
    public Node player = null!;

    private bool _counts;

    public void OnPointerDragBegin(Finger finger) => _counts = tileGridSystem.IsWaiting;

    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDragEnd(Finger finger)
    {
        if (_counts)
            tileGridSystem.MoveTile(this, Swipes.Read(finger.Position - finger.Start, swipeThreshold / Screen.CanvasPerUnit));
    }
}
