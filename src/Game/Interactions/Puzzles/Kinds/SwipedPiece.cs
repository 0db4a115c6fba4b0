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

    private Drag? _drag; // The last drag of this piece, even if the piece can't follow it yet.
    private Drag? _followed; // The drag that this piece follows, or has followed last.

    public override float Speed => smoothingFactor * Math.Max(1, _followed?.Targets.Count ?? 0); // The piece slides faster if the finger is far ahead of it.

    public IEnumerable<Vector2> ReachablePlaces => Board.ReachablePlaces(this);

    protected abstract SlidingBoard Board { get; }

    public void OnPointerDragBegin(Finger finger)
    {
        _drag = new Drag();
        Follow(_drag);
    }

    public void OnPointerDrag(Finger finger)
    {
        if (_drag is not { Targets: var targets })
            return;
        _drag.HasLeftStart |= !Board.IsSamePlace(finger.Start, finger.Position);
        if (!_drag.HasLeftStart)
            return;
        if (targets.Count > 0 && Board.CanSkip(targets[^1], finger.Position))
            targets.RemoveAt(targets.Count - 1);
        targets.Add(finger.Position);
    }

    public void OnPointerDragEnd(Finger finger)
    {
        if (_drag == null)
            return;
        _drag.Swipe = Swipes.Read(finger.Position - finger.Start, swipeThreshold / Screen.CanvasPerUnit);
        if (_drag == _followed)
            FinishShortDrag(_drag);
    }

    /// <summary>Stops following the finger. Called when the board has put the piece elsewhere, or the player has left the puzzle.</summary>
    internal override void CancelDrag() => _drag = _followed = null;

    internal override void GoOn()
    {
        while (_followed is { Targets: [var next, ..] } drag && Board.AcceptsInput)
        {
            if (Board.StepTowards(this, next))
            {
                drag.HasMovedPiece = true;
                return;
            }

            drag.Targets.RemoveAt(0); // The piece can't come any nearer.
        }
    }

    protected override void EachFrame() => GoOn();

    protected override void Disabled() => CancelDrag();

    /// <summary>Lets this piece follow a drag. While a piece is sliding, this is put off; the drag may be over by then.</summary>
    private void Follow(Drag drag)
    {
        if (!Board.AcceptsTouch(() => Follow(drag)) || !Board.AcceptsInput)
            return;
        _followed = drag;
        if (drag.Targets is [.., var now] && Board.CanReach(this, now))
            drag.Targets.RemoveRange(0, drag.Targets.Count - 1); // If the drag was put off, its way began where the piece was then.
        GoOn();
        if (drag.Swipe != null)
            FinishShortDrag(drag);
    }

    /// <summary>Slides this piece by one place in the direction of a drag that has ended, if the drag was too short to move it before.</summary>
    private void FinishShortDrag(Drag drag)
    {
        if (drag.HasMovedPiece)
            return;
        drag.Targets.Clear();
        if (drag.Swipe is { } swipe and not Swipe.Unclear)
            Board.MoveTile(this, swipe);
    }

    private sealed class Drag
    {
        /// <summary>Where the piece still has to go, in this order. The last one is where the finger is, or was lifted.</summary>
        public List<Vector2> Targets { get; } = [];

        /// <summary>Direction from the drag's beginning to its end; null until the finger is lifted.</summary>
        public Swipe? Swipe { get; set; }

        /// <summary>
        /// Whether the finger has reached another place of the board. Until then, the piece stays: if it was touched on its way, it mustn't go back there.
        /// </summary>
        public bool HasLeftStart { get; set; }

        public bool HasMovedPiece { get; set; }
    }
}
