namespace Quor_Common.EyesBlade;

/// <summary>
/// Tries pushes in a level of Held at Customs without a scene, by the game's own rules, so that solutions can be searched. Each position of the board is a
/// text with a character for each piece that can change. Those of equal pieces are sorted, as it makes no difference which of them is where.
/// </summary>
public sealed class YardSimulation
{
    /// <summary>Stands for all positions in which the level is won. <see cref="Pushes"/> returns it in place of their usual text.</summary>
    public const string Won = "won";

    private const int MaxEvents = 500; // Some boards never become still.

    // A character of a position: its lower 8 bits are the cell, or Removed; then two flags; above them, how many pieces a pelican can still swallow.
    private const int Removed = 255, Stuck = 1 << 8, Held = 1 << 9, UsesShift = 10;

    private readonly Manager _yard;
    private readonly Box?[,] _fixed = new Box?[GameData.rows, GameData.cols]; // Pieces that never change.
    private readonly Box[] _changing; // All others, sorted by kind. A position has their states in this order.
    private readonly Box[] _lamps;
    private readonly int _crates;
    private readonly bool _hasCranes;

    /// <param name="pieces">Templates of all pieces: <see cref="Manager.levelObjects"/>.</param>
    public YardSimulation(IReadOnlyList<Box> pieces, BoxMatrixData level)
    {
        _yard = new Manager { levelObjects = [.. pieces] };
        _crates = _yard.CountCrates(level);
        level.setDestroyableObjects(_crates);
        _yard.ReadLevel(level);
        _yard.Build();
        bool isQuiet = RunUntilStill();
        Box[] boxes = [.. _yard.TotalBoxes.Where(box => !box.isProps)];
        Box[] barrels = [.. boxes.Where(box => box.isBomb)];
        _changing = [.. boxes.Where(box => !box.isBlock || box.isTempBlock || box.isDestroyer || barrels.Any(barrel => IsNear(box, barrel)))
            .OrderBy(box => box.isBlock).ThenBy(box => box.code)];
        _lamps = [.. boxes.Where(box => box.IsLamp)];
        _hasCranes = boxes.Any(box => box.isMagnet);
        foreach (Box box in boxes.Except(_changing))
            _fixed[box.i, box.j] = box;
        Start = isQuiet && _yard.destroyedObjects == 0 ? ReadState() : null;
    }

    /// <summary>
    /// Position of the board before the first push, when all pieces have fallen; <see cref="Pushes"/> takes it. Null if a crate disappears or the
    /// level is lost without a push, or if the board never becomes still.
    /// </summary>
    public string? Start { get; }

    /// <summary>
    /// All pushes that are possible in a position, with the position that follows each. Pushes are left out if the level is lost by them, or if the board never
    /// becomes still.
    /// </summary>
    /// <param name="state"><see cref="Start"/>, or a position that this method has returned.</param>
    public IEnumerable<(YardPush Push, string Next)> Pushes(string state)
    {
        if (state == Won)
            yield break;
        RestoreState(state);
        YardPush[] pushes = [.. _changing.Where(box => !box.isBlock && box.canClick && IsOnBoard(box)).SelectMany(box => box.PossiblePushes)];
        foreach (YardPush push in pushes)
        {
            RestoreState(state);
            Box box = _yard.getBox(push.Row, push.Column)!;
            if (push.Down > 0)
                box.OnSwipeDown();
            else if (push.Right > 0)
                box.OnSwipeRight();
            else
                box.OnSwipeLeft();
            if (RunUntilStill())
                yield return (push, _yard.isWin ? Won : ReadState());
        }
    }

    private static bool IsNear(Box box, Box other) => Math.Abs(box.i - other.i) <= 1 && Math.Abs(box.j - other.j) <= 1;

    /// <summary>Lets time pass until nothing moves any more, or the level is won.</summary>
    /// <returns>False if the level is lost, if a crate lies still in the light of a lamp, or if the board never becomes still.</returns>
    private bool RunUntilStill()
    {
        for (int i = 0; i < MaxEvents; i++)
        {
            if (_yard.HasFailed)
                return false;
            if (_yard.isWin)
                return true;
            if (_yard.movingObjects == 0 && Array.Exists(_lamps ?? [], lamp => IsOnBoard(lamp) && lamp.FindCratesInBeam(out _).Count > 0))
                return false;
            if (!_yard.AdvanceToNext())
                return true;
        }

        return false;
    }

    /// <summary>Whether a piece is still in its cell on the board, not removed.</summary>
    private bool IsOnBoard(Box box) => _yard.presentObjects[box.i, box.j] == box;

    private string ReadState()
    {
        var state = new char[_changing.Length];
        for (int i = 0; i < state.Length; i++)
        {
            Box box = _changing[i];
            int place = IsOnBoard(box) || (box.isDestroyer && box.DestroyableCount == 0) ? (box.i * GameData.cols) + box.j : Removed;
            int flags = place == Removed ? 0 : (box.canClick ? 0 : Stuck) | (box.isMagnified ? Held : 0);
            state[i] = (char)(place | flags | (box.DestroyableCount << UsesShift));
        }

        for (int from = 0, to; from < state.Length; from = to)
        {
            for (to = from + 1; to < state.Length && !_changing[from].isBlock && _changing[to].code == _changing[from].code && !_changing[to].isBlock;)
                to++;
            Array.Sort(state, from, to - from);
        }

        return new string(state);
    }

    private void RestoreState(string state)
    {
        _yard.PrepareTrial(_fixed);
        int home = _crates;
        for (int i = 0; i < state.Length; i++)
        {
            Box box = _changing[i];
            int place = state[i] & Removed, uses = state[i] >> UsesShift;
            if (place == Removed)
            {
                box.Restore(0, 0, false, false, uses, isRemoved: true);
                continue;
            }

            box.Restore(place / GameData.cols, place % GameData.cols, (state[i] & Stuck) != 0, (state[i] & Held) != 0, uses, isRemoved: false);
            if (box.isDestroyer && uses == 0)
                _yard.setValuesDataOnMatrix(_yard.Spawn(_yard.getLevelObjects(Manager.FullPelican), box.i, box.j), box.i, box.j);
            else
                _yard.setValuesDataOnMatrix(box, box.i, box.j);
            if (box.isDestroyable)
                home--;
        }

        _yard.destroyedObjects = home;
        if (!_hasCranes)
            return;
        _yard.ApplyGravity(); // Pieces that stand on a switch turn its crane on again.
        RunUntilStill();
    }
}
