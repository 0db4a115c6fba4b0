namespace Quor_Common.Quor_Extra_3;

/// <summary>A plank is opened at a second after the table was laid.</summary>
public readonly record struct TeaMove(int Second, Plank Plank)
{
    public override string ToString() => $"{Second}:{Plank}";
}

/// <summary>Where each dumpling lies: a letter for the cradle or seat, from 'a', or one of the signs below.</summary>
public readonly record struct TeaState(int Second, string Dumplings)
{
    public const char Waiting = '-', Eaten = '*';
}

/// <summary>What comes of opening a plank, in whole seconds. It allows only what is sure to go well with real dumplings, which roll and bounce.</summary>
public sealed class TeaRules
{
    public const int SecondsOfMove = 2; // Until the plank is closed, and what rolled off it lies still.

    private const int SecondsOfFall = 2; // From the spout into the first cradle.
    private const int Longest = 60;

    // A dumpling that has left the last cradle is at the seal's mouth between these.
    private const float Earliest = 1, Latest = 1.9f;

    // After a plank was opened, a dumpling rolls off it, and then falls into the next cradle. Meanwhile a wheel that goes to and fro must be near its end.
    private const float LeavesFrom = 0.6f, FallsFrom = 1, FallsUntil = 1.4f;
    private const float NearEnough = 0.12f; // Of its way.

    private readonly TeaTable _table;
    private readonly bool[,] _isSeated = new bool[2, Longest + SecondsOfMove + 1]; // Whether a changing seal has its own seat, or the other, then.

    public TeaRules(TeaTable table)
    {
        _table = table;
        var way = new SeatChange(3.1f, SeatChange.UsualSpeed);
        const int Steps = 60;
        var parts = new float[(Longest + SecondsOfMove + 1) * Steps];
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i] = way.Part;
            way.Step(Engine.Time.Step);
        }

        for (int second = 0; second <= Longest; second++)
        {
            float[] then = parts[(int)((second + Earliest) * Steps)..(int)((second + Latest) * Steps)];
            _isSeated[0, second] = then.All(part => part < 0.1f);
            _isSeated[1, second] = then.All(part => part > 0.9f);
        }
    }

    public TeaState Start => new(0, new string(TeaState.Waiting, _table.Dumplings.Length));

    public static bool IsWon(TeaState state) => state.Dumplings.All(place => place == TeaState.Eaten);

    /// <summary>Waiting is a move too, without a plank.</summary>
    public IEnumerable<(TeaMove? Move, TeaState Next)> Moves(TeaState state)
    {
        if (state.Second >= Longest)
            yield break;
        foreach (int wheel in state.Dumplings.Where(char.IsAsciiLetter).Select(place => place - 'a').Distinct().Order())
        {
            foreach (bool isLeft in new[] { true, false })
            {
                var plank = new Plank(wheel, isLeft);
                if (Open(state, plank) is { } after)
                    yield return (new TeaMove(state.Second, plank), after);
            }
        }

        if (Serve(state.Dumplings, state.Second + 1) is { } later)
            yield return (null, new TeaState(state.Second + 1, later));
    }

    /// <returns>Null if it would go wrong, or might.</returns>
    public TeaState? Open(TeaState state, Plank plank)
    {
        char[] dumplings = state.Dumplings.ToCharArray();
        bool hasMoved = false;
        foreach (Plank opened in _table.ChainedTo(plank).Prepend(plank).Except(_table.Rusty))
        {
            if (opened.Wheel == 0 && IsFalling(state.Second))
                return null;
            int which = state.Dumplings.IndexOf((char)('a' + opened.Wheel));
            if (which < 0)
                continue;
            if (PlaceOf(opened.Wheel, state.Second + LeavesFrom, state.Second + FallsFrom) is not { } place)
                return null;
            int below = TeaTable.Below(opened with { Wheel = place });
            hasMoved = true;
            if (below < _table.Wheels)
            {
                if (WheelAt(below, state.Second) is not { } wheel)
                    return null;
                dumplings[which] = (char)('a' + wheel);
            }
            else if (SealAt(below - _table.Wheels, state.Second) == _table.Dumplings[which])
                dumplings[which] = TeaState.Eaten;
            else
                return null;
        }

        if (!hasMoved || dumplings.Where(char.IsAsciiLetter).GroupBy(place => place).Any(group => group.Count() > 1))
            return null;
        int after = state.Second + SecondsOfMove;
        return Serve(new string(dumplings), after) is { } served ? new TeaState(after, served) : null;
    }

    /// <summary>Where a wheel is for some time; null if it is on its way.</summary>
    private int? PlaceOf(int wheel, float from, float until)
    {
        if (wheel != _table.Walker)
            return wheel;
        float first = WheelWay.PartAfter(from, TeaTable.Across), last = WheelWay.PartAfter(until, TeaTable.Across);
        return Math.Max(first, last) < NearEnough ? wheel : Math.Min(first, last) > 1 - NearEnough ? wheel + 1 : null;
    }

    /// <summary>Which wheel catches a dumpling that comes to a place after a plank was opened.</summary>
    private int? WheelAt(int place, int second)
    {
        if (_table.Walker is not { } walker || (place != walker && place != walker + 1))
            return place;
        return PlaceOf(walker, second + FallsFrom, second + FallsUntil) == place ? walker : null;
    }

    private bool IsFalling(int second) =>
        Enumerable.Range(0, _table.Dumplings.Length).Any(i => (i * _table.Seconds) - second is 0 or -1);

    /// <returns>Null if one would fall on another.</returns>
    private string? Serve(string dumplings, int second)
    {
        int next = dumplings.IndexOf(TeaState.Waiting);
        if (next < 0 || (next * _table.Seconds) + SecondsOfFall > second)
            return dumplings;
        return dumplings.Contains('a') ? null : string.Concat(dumplings.AsSpan(0, next), "a", dumplings.AsSpan(next + 1));
    }

    private char? SealAt(int seat, int second)
    {
        if (_table.Dancer is not { } left || (seat != left && seat != left + 1))
            return _table.Seals[seat];
        if (_isSeated[0, second])
            return _table.Seals[seat];
        return _isSeated[1, second] ? _table.Seals[(2 * left) + 1 - seat] : null;
    }
}
