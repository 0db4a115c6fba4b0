using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// A piece of a <see cref="SlidingBoard"/> that the player drags or swipes. Dragged, it follows the finger from place to place as far as the way is free. After
/// a short swipe, it slides to the next place.
/// </summary>
public abstract class SwipedPiece : SlidingPiece, IPointerDrag, IDraggedPiece
{
    /// <summary>The place of the piece in the solution, as an index in <see cref="SlidingBoard.grids"/>.</summary>
    public int finalPos;

    /// <summary>Length above which a drag counts as a swipe, in canvas units.</summary>
    public float swipeThreshold = 50;

    /// <summary>Speed of the piece, in units per second.</summary>
    public float smoothingFactor = 0.5f;

    private bool _isDragAccepted, _hasFollowed;
    private Vector2? _target; // Where the finger is, or was lifted. Null once the piece can't come nearer.

    public override float Speed => smoothingFactor;

    public IEnumerable<Vector2> ReachablePlaces => Board.ReachablePlaces(this);

    protected abstract SlidingBoard Board { get; }

    public void OnPointerDragBegin(Finger finger)
    {
        _isDragAccepted = Board.AcceptsInput;
        _hasFollowed = false;
    }

    public void OnPointerDrag(Finger finger)
    {
        if (_isDragAccepted)
            _target = finger.Position;
    }

    public void OnPointerDragEnd(Finger finger)
    {
        if (!_isDragAccepted || _hasFollowed)
            return;
        _target = null;
        Swipe swipe = Swipes.Read(finger.Position - finger.Start, swipeThreshold / Screen.CanvasPerUnit);
        if (swipe != Swipe.Unclear)
            Board.MoveTile(this, swipe);
    }

    /// <summary>Stops following the finger. Called when the board has put the piece elsewhere.</summary>
    internal override void CancelDrag()
    {
        _isDragAccepted = false;
        _target = null;
    }

    protected override void EachFrame()
    {
        if (_target is not { } target || !Board.AcceptsInput)
            return;
        if (Board.StepTowards(this, target))
            _hasFollowed = true;
        else
            _target = null;
    }
}
