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
    private readonly List<Vector2> _targets = []; // Where the piece still has to go, in this order. The last one is where the finger is, or was lifted.

    public override float Speed => smoothingFactor * Math.Max(1, _targets.Count); // It hurries if the finger is far ahead.

    public IEnumerable<Vector2> ReachablePlaces => Board.ReachablePlaces(this);

    protected abstract SlidingBoard Board { get; }

    public void OnPointerDragBegin(Finger finger)
    {
        _isDragAccepted = Board.AcceptsInput;
        _hasFollowed = false;
        if (_isDragAccepted)
            _targets.Clear();
    }

    public void OnPointerDrag(Finger finger)
    {
        if (!_isDragAccepted)
            return;
        if (_targets.Count > 0 && Board.CanSkip(_targets[^1], finger.Position))
            _targets.RemoveAt(_targets.Count - 1);
        _targets.Add(finger.Position);
    }

    public void OnPointerDragEnd(Finger finger)
    {
        if (!_isDragAccepted || _hasFollowed)
            return;
        _targets.Clear();
        Swipe swipe = Swipes.Read(finger.Position - finger.Start, swipeThreshold / Screen.CanvasPerUnit);
        if (swipe != Swipe.Unclear)
            Board.MoveTile(this, swipe);
    }

    /// <summary>Stops following the finger. Called when the board has put the piece elsewhere.</summary>
    internal override void CancelDrag()
    {
        _isDragAccepted = false;
        _targets.Clear();
    }

    internal override void GoOn()
    {
        while (_targets.Count > 0 && Board.AcceptsInput)
        {
            if (Board.StepTowards(this, _targets[0]))
            {
                _hasFollowed = true;
                return;
            }

            _targets.RemoveAt(0); // The piece can't come any nearer.
        }
    }

    protected override void EachFrame() => GoOn();
}
