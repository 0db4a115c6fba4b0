using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A piece of a <see cref="SlidingBoard"/> that a swipe sends on its way, as far as the next place.</summary>
public abstract class SwipedPiece : SlidingPiece, IPointerDrag, IDraggedPiece
{
    /// <summary>Where a skip puts it.</summary>
    public int finalPos;

    /// <summary>The shortest swipe that counts, in canvas units.</summary>
    public float swipeThreshold = 50;

    /// <summary>Units in a second.</summary>
    public float smoothingFactor = 0.5f;

    private bool _counts;

    public override float Speed => smoothingFactor;

    protected abstract SlidingBoard Board { get; }

    public void OnPointerDragBegin(Finger finger) => _counts = Board.IsWaiting;

    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDragEnd(Finger finger)
    {
        if (!_counts)
            return;
        Vector2 way = finger.Position - finger.Start;
        float shortest = swipeThreshold / Screen.CanvasPerUnit;
        Swipe swipe = Swipes.Read(way, shortest);
        if (swipe != Swipe.Unclear)
            Board.MoveTile(this, swipe);
        else if (way.Length() > shortest)
            Board.SayOnePlace();
    }
}
