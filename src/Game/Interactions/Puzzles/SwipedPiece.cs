using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A piece of a <see cref="SlidingBoard"/>. It follows the finger from place to place, as far as the way is free; a short swipe sends it to the next one.</summary>
public abstract class SwipedPiece : SlidingPiece, IPointerDrag, IDraggedPiece
{
    /// <summary>Where a skip puts it.</summary>
    public int finalPos;

    /// <summary>The shortest swipe that counts, in canvas units.</summary>
    public float swipeThreshold = 50;

    /// <summary>Units in a second.</summary>
    public float smoothingFactor = 0.5f;

    private bool _counts, _hasFollowed;
    private Vector2? _goal; // Where the finger is, or was let go.

    public override float Speed => smoothingFactor;

    public IEnumerable<Vector2> ReachablePlaces => Board.ReachablePlaces(this);

    protected abstract SlidingBoard Board { get; }

    public void OnPointerDragBegin(Finger finger)
    {
        _counts = Board.AcceptsInput;
        _hasFollowed = false;
    }

    public void OnPointerDrag(Finger finger)
    {
        if (_counts)
            _goal = finger.Position;
    }

    public void OnPointerDragEnd(Finger finger)
    {
        if (!_counts || _hasFollowed)
            return;
        _goal = null;
        Swipe swipe = Swipes.Read(finger.Position - finger.Start, swipeThreshold / Screen.CanvasPerUnit);
        if (swipe != Swipe.Unclear)
            Board.MoveTile(this, swipe);
    }

    /// <summary>It was put somewhere, and has nowhere to go.</summary>
    internal override void CancelDrag()
    {
        _counts = false;
        _goal = null;
    }

    protected override void EachFrame()
    {
        if (_goal is not { } goal || !Board.AcceptsInput)
            return;
        if (Board.StepTowards(this, goal))
            _hasFollowed = true;
        else
            _goal = null;
    }
}
