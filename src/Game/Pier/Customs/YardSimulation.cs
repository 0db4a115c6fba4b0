namespace Quor_Common.EyesBlade;

/// <summary>
/// A yard that is in no scene: it tells what comes of every push, by the same rules. A state is text; it has a part for each thing that can
/// change, and things of one kind are in order, for it makes no difference which of them is where.
/// </summary>
public sealed class YardSimulation
{
    public const string Won = "won";

    private const int MaxEvents = 500; // Some yards never come to rest.
    private const int Removed = 255, Stuck = 1 << 8, Held = 1 << 9, UsesShift = 10;

    private readonly Manager _yard;
    private readonly Box?[,] _fixed = new Box?[GameData.rows, GameData.cols];
    private readonly Box[] _changing; // By kind.
    private readonly Box[] _lamps;
    private readonly int _crates;
    private readonly bool _hasCranes;

    /// <param name="pieces">What the game builds yards of.</param>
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
        _changing = [.. boxes.Where(box => !box.isBlock || box.isTempBlock || box.isDestroyer || barrels.Any(barrel => IsNear(box, barrel))).OrderBy(box => box.isBlock).ThenBy(box => box.code)];
        _lamps = [.. boxes.Where(box => box.IsLamp)];
        _hasCranes = boxes.Any(box => box.isMagnet);
        foreach (Box box in boxes.Except(_changing))
            _fixed[box.i, box.j] = box;
        Start = isQuiet && _yard.destroyedObjects == 0 ? ReadState() : null;
    }

    /// <summary>Once everything lies still; none if something happens by itself before the first push.</summary>
    public string? Start { get; }

    /// <summary>All that can be pushed, with what comes of it. What sends the level back to its beginning is left out.</summary>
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

    /// <returns>Whether the yard comes to rest, and nobody is lost or seen by a lamp.</returns>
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

    private bool IsOnBoard(Box box) => _yard.presentObjects[box.i, box.j] == box;

    private string ReadState()
    {
        var state = new char[_changing.Length];
        for (int i = 0; i < state.Length; i++)
        {
            Box box = _changing[i];
            int place = IsOnBoard(box) || (box.isDestroyer && box.DestroyableCount == 0) ? (box.i * GameData.cols) + box.j : Removed;
            state[i] = (char)(place | (box.canClick || place == Removed ? 0 : Stuck) | (box.isMagnified && place != Removed ? Held : 0) | (box.DestroyableCount << UsesShift));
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
                box.Restore(0, 0, false, false, uses, isOut: true);
                continue;
            }

            box.Restore(place / GameData.cols, place % GameData.cols, (state[i] & Stuck) != 0, (state[i] & Held) != 0, uses, isOut: false);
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
        _yard.ApplyGravity(); // Whoever stands on a switch finds it again.
        RunUntilStill();
    }
}
