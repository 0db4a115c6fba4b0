namespace Quor_Common;

// While pieces of a puzzle are moving, no other can be moved. A touch that comes too early isn't lost: it is repeated as soon as all pieces have stopped.
// The pointer would only keep the last one. Here, all of them wait, in their order.
public abstract partial class LevelPuzzle
{
    private readonly List<Action> _earlyTouches = [];

    /// <summary>
    /// How many touches can wait until the pieces have stopped. Further ones are ignored. Players who know the solution, perhaps from a hint, touch the pieces
    /// faster than they move, and a missing touch would make all later ones wrong.
    /// </summary>
    protected virtual int MaxEarlyTouches => 9;

    /// <summary>
    /// Whether a touch may change the puzzle now. If something is still moving, returns false and repeats the touch afterwards, unless the puzzle is solved,
    /// reset or left before.
    /// </summary>
    /// <param name="repeat">Does the same as the touch, to the same piece. Usually calls the method again that has called this one.</param>
    protected internal bool AcceptsTouch(Action repeat)
    {
        if (IsMoving)
            RepeatLater(repeat);
        return IsTouchable;
    }

    /// <summary>Repeats a touch as soon as nothing in the puzzle is moving. At most <see cref="MaxEarlyTouches"/> wait.</summary>
    internal void RepeatLater(Action touch)
    {
        if (!IsPaused && !IsSolved && _earlyTouches.Count < MaxEarlyTouches)
            _earlyTouches.Add(touch);
    }

    /// <summary>
    /// Calls back as soon as nothing is moving and all touches that wait have been repeated, unless the puzzle is reset or left before. Returns false, without
    /// a call, if nothing is moving or waiting now, or if the puzzle is solved.
    /// </summary>
    internal bool CallWhenStill(Action call)
    {
        if (IsSolved || (!IsMoving && _earlyTouches.Count == 0))
            return false;
        _earlyTouches.Add(call);
        return true;
    }

    protected override void EachFrameLate()
    {
        if (_earlyTouches.Count == 0 || IsMoving || IsPaused || TapToMove.IsDragging(App.Pointer))
            return;
        Action[] touches = [.. _earlyTouches];
        _earlyTouches.Clear();
        foreach (Action touch in touches)
            touch(); // If the first one moves something, the second one has to wait again.
    }
}
