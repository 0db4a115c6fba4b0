using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// A piece that the player pushes over a board, place by place. It follows the finger, also round corners, as far as the way is free. A short swipe pushes it
/// by one place.
/// </summary>
public abstract class PushedPiece : Component, IPointerPress, IPointerRelease, ITouchable
{
    // The piece goes on when the finger has come this far on the way to the next place: 1 is the place itself. Sooner, the finger's direction isn't clear.
    private const float MinProgress = 0.75f;

    // The same when the finger has been lifted: the place that is nearest to it counts. More than 0.5, or a piece would go back and forth for ever between two
    // places that are equally near.
    private const float MinProgressAtEnd = 0.51f;

    private Push? _push;

    /// <summary>Whether the player can push this piece now. If not, it isn't highlighted under the pointer.</summary>
    public abstract bool IsTouchable { get; }

    protected abstract LevelPuzzle Puzzle { get; }

    /// <summary>Distance between the middles of places side by side, in units.</summary>
    protected abstract float PlaceDistance { get; }

    /// <summary>How far the finger must move to push this piece, in units. Shorter touches are taps.</summary>
    protected abstract float ShortestSwipe { get; }

    public void OnPointerPress(Finger finger) => _push = new Push(finger);

    public void OnPointerRelease(Finger finger)
    {
        if (_push is not { } push)
            return;
        _push = null;
        if (!App.Pointer.WasReleased)
            return; // A page has opened, or the window has lost the focus.
        push.IsOver = true;
        Follow(push);
        if (!push.IsSwipe)
            Tap(finger.Start);
    }

    /// <summary>Called when the player has tapped this piece.</summary>
    /// <param name="point">In units from the middle of the screen.</param>
    protected abstract void Tap(Vector2 point);

    /// <summary>
    /// Returns the direction in which a movement of the finger pushes this piece. X and Y are -1, 0 or 1; 1 is to the right or up. Pieces that also move
    /// diagonally override this.
    /// </summary>
    protected virtual Vector2 DirectionOf(Vector2 movement)
    {
        if (Math.Abs(movement.X) > Math.Abs(movement.Y))
            return new Vector2(Math.Sign(movement.X), 0);
        return movement.Y > 0 ? Vector2.UnitY : -Vector2.UnitY;
    }

    /// <summary>Moves this piece by one place. Only called while nothing is moving.</summary>
    /// <param name="direction">X and Y are -1, 0 or 1; 1 is to the right or up.</param>
    /// <returns>False if it can't go there.</returns>
    protected abstract bool TryMove(Vector2 direction);

    protected override void EachFrame()
    {
        if (_push != null)
            Follow(_push);
    }

    protected override void Disabled() => _push = null;

    /// <summary>Notes where the finger is, and lets this piece follow it there.</summary>
    private void Follow(Push push)
    {
        Vector2 movement = push.Finger.Position - push.Finger.Start;
        push.IsSwipe |= movement.Length() >= ShortestSwipe;
        if (!push.IsSwipe)
            return;
        push.Way.Add(movement);
        if (!push.IsWaiting)
            GoOn(push);
    }

    /// <summary>Moves this piece by the next place on the finger's way, if the finger is far enough. While something is moving, that is put off.</summary>
    private void GoOn(Push push)
    {
        push.IsWaiting = Puzzle.IsMoving;
        if (!Puzzle.AcceptsTouch(() => GoOn(push)) || !IsTouchable)
            return;
        for (; push.Way.Count > 0; push.Way.RemoveAt(0))
        {
            bool isEnd = push.IsOver && push.Way.Count == 1, isShort = isEnd && !push.HasMoved && push.Way[0].Length() >= ShortestSwipe;
            if (MoveTowards(push.Way[0] - push.Moved, isShort ? 0 : isEnd ? MinProgressAtEnd : MinProgress) is not { } direction)
                continue;
            push.Moved += direction * PlaceDistance;
            push.HasMoved = true;
            if (!isShort)
                GoOn(push); // Waits until the piece has arrived.
            return;
        }
    }

    /// <summary>Moves this piece by one place towards the finger. If the straight way isn't free, the piece goes along one axis, if the finger has done so.</summary>
    /// <param name="offset">How far the finger is ahead of this piece.</param>
    /// <param name="minProgress">How far it must be ahead on the straight way; 1 is the distance between two places.</param>
    /// <returns>The direction in which this piece moves; null if it stays.</returns>
    private Vector2? MoveTowards(Vector2 offset, float minProgress)
    {
        Vector2 aside = new(Math.Sign(offset.X), 0), upright = new(0, Math.Sign(offset.Y));
        bool isAside = MathF.Abs(offset.X) > MathF.Abs(offset.Y);
        return Try(DirectionOf(offset), minProgress)
            ?? Try(isAside ? aside : upright, MathF.Max(minProgress, MinProgressAtEnd))
            ?? Try(isAside ? upright : aside, MathF.Max(minProgress, MinProgressAtEnd));

        Vector2? Try(Vector2 direction, float min) =>
            Vector2.Dot(offset, direction) / direction.LengthSquared() / PlaceDistance >= min && TryMove(direction) ? direction : null;
    }

    /// <summary>A touch that pushes this piece.</summary>
    private sealed class Push(Finger finger)
    {
        public Finger Finger { get; } = finger;

        /// <summary>Where the finger has been and the piece hasn't followed yet, in this order, measured from where the touch began.</summary>
        public List<Vector2> Way { get; } = [];

        /// <summary>How far the piece has moved in this touch.</summary>
        public Vector2 Moved { get; set; }

        public bool HasMoved { get; set; }

        /// <summary>Whether the finger has moved far enough, so that the touch isn't a tap.</summary>
        public bool IsSwipe { get; set; }

        /// <summary>Whether the piece goes on as soon as nothing is moving.</summary>
        public bool IsWaiting { get; set; }

        /// <summary>Whether the finger has been lifted.</summary>
        public bool IsOver { get; set; }
    }
}
