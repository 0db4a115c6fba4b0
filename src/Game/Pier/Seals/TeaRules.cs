namespace Quor_Common.Quor_Extra_3;

/// <summary>A move in Seals at Tea: the player opens a plank, a number of whole seconds after the level has begun.</summary>
public readonly record struct TeaMove(int Second, Plank Plank)
{
    public override string ToString() => $"{Second}:{Plank}";
}

/// <summary>A position in Seals at Tea.</summary>
/// <param name="Second">Whole seconds since the level has begun.</param>
/// <param name="Dumplings">
/// A sign for each dumpling, in the order in which they fall: the letter of the wheel on whose planks it lies, <c>a</c> for the first, or
/// <see cref="Waiting"/> or <see cref="Eaten"/>.
/// </param>
public readonly record struct TeaState(int Second, string Dumplings)
{
    public const char Waiting = '-', Eaten = '*'; // Waiting: it hasn't fallen from the spout yet.
}

/// <summary>
/// The rules of Seals at Tea for the search for solutions. They count in whole seconds, without physics, and so allow only moves that are sure to
/// succeed in the game, where dumplings roll and bounce.
/// </summary>
public sealed class TeaRules
{
    public const int SecondsOfMove = 2; // From the opening of a plank until it is closed again and the dumpling lies still.

    private const int SecondsOfFall = 2; // From the spout to the planks below it.
    private const int MaxSecond = 60; // Solutions must not take longer.

    // Seconds after a plank of the lowest row was opened, between which its dumpling comes to the seal.
    private const float EarliestArrival = 1, LatestArrival = 1.9f;

    // Seconds after a plank was opened, at which its dumpling leaves it and then falls on the next planks. A wheel that moves to and fro must be near
    // one of its two places at these times.
    private const float LeavesFrom = 0.6f, FallsFrom = 1, FallsUntil = 1.4f;
    private const float MaxPartFromEnd = 0.12f; // Part of the wheel's way at which it still counts as near.

    private readonly TeaTable _table;

    // For the two seals that change seats: whether they sit on their own seats [0] or on each other's [1] when a dumpling comes to them whose plank was
    // opened in a certain second.
    private readonly bool[,] _isSeated = new bool[2, MaxSecond + SecondsOfMove + 1];

    public TeaRules(TeaTable table)
    {
        _table = table;
        var way = new SeatChange(3.1f, SeatChange.UsualSpeed);
        const int Steps = 60;
        var parts = new float[(MaxSecond + SecondsOfMove + 1) * Steps];
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i] = way.Part;
            way.Step(Engine.Time.Step);
        }

        for (int second = 0; second <= MaxSecond; second++)
        {
            float[] then = parts[(int)((second + EarliestArrival) * Steps)..(int)((second + LatestArrival) * Steps)];
            _isSeated[0, second] = then.All(part => part < 0.1f);
            _isSeated[1, second] = then.All(part => part > 0.9f);
        }
    }

    public TeaState Start => new(0, new string(TeaState.Waiting, _table.Dumplings.Length));

    public static bool IsWon(TeaState state) => state.Dumplings.All(place => place == TeaState.Eaten);

    /// <summary>Returns all moves that are sure to succeed, each with the position that follows. Waiting for a second is a move, too: null.</summary>
    public IEnumerable<(TeaMove? Move, TeaState Next)> Moves(TeaState state)
    {
        if (state.Second >= MaxSecond)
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

        if (DropNext(state.Dumplings, state.Second + 1) is { } later)
            yield return (null, new TeaState(state.Second + 1, later));
    }

    /// <summary>Returns the position after a plank was opened. Planks that are chained to it open, too.</summary>
    /// <returns>Null if that moves no dumpling, or if a dumpling might get to a wrong place or meet another one.</returns>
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
            if (PlaceDuring(opened.Wheel, state.Second + LeavesFrom, state.Second + FallsFrom) is not { } place)
                return null;
            int below = TeaTable.PlaceBelow(opened with { Wheel = place });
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
        return DropNext(new string(dumplings), after) is { } served ? new TeaState(after, served) : null;
    }

    /// <summary>
    /// Returns the number of the place at which a wheel stays from one time to another. Usually that is its own index; the wheel that moves to and fro can also
    /// be at the next place. Null if it is on its way between the two then.
    /// </summary>
    /// <param name="wheel">Index of the wheel, from 0.</param>
    /// <param name="from">Seconds after the level has begun.</param>
    /// <param name="until">Seconds after the level has begun.</param>
    private int? PlaceDuring(int wheel, float from, float until)
    {
        if (wheel != _table.MovingWheel)
            return wheel;
        float first = WheelWay.PartAfter(from, TeaTable.Spacing), last = WheelWay.PartAfter(until, TeaTable.Spacing);
        return Math.Max(first, last) < MaxPartFromEnd ? wheel : Math.Min(first, last) > 1 - MaxPartFromEnd ? wheel + 1 : null;
    }

    /// <summary>
    /// Returns which wheel has the two planks that catch a dumpling at a place: its index, as in <see cref="Plank.Wheel"/>. Null if no wheel is there then,
    /// because it moves to and fro between this place and the one beside it.
    /// </summary>
    /// <param name="place">Number of the place, from 0: row by row from the top, each row from the left.</param>
    /// <param name="second">When the plank was opened from which the dumpling falls, in seconds after the level has begun.</param>
    private int? WheelAt(int place, int second)
    {
        if (_table.MovingWheel is not { } walker || (place != walker && place != walker + 1))
            return place;
        return PlaceDuring(walker, second + FallsFrom, second + FallsUntil) == place ? walker : null;
    }

    /// <summary>Whether a dumpling is falling from the spout to the first planks.</summary>
    /// <param name="second">Seconds after the level has begun.</param>
    private bool IsFalling(int second) =>
        Enumerable.Range(0, _table.Dumplings.Length).Any(i => (i * _table.Seconds) - second is 0 or -1);

    /// <summary>Lets the next dumpling fall on the first planks, if its time has come.</summary>
    /// <param name="dumplings">Where each dumpling is, as in <see cref="TeaState"/>: "*b--" means eaten, on the second wheel, and two not dropped yet.</param>
    /// <param name="second">Seconds after the level has begun.</param>
    /// <returns>The same text after that. Null if another dumpling still lies on the first planks.</returns>
    private string? DropNext(string dumplings, int second)
    {
        int next = dumplings.IndexOf(TeaState.Waiting);
        if (next < 0 || (next * _table.Seconds) + SecondsOfFall > second)
            return dumplings;
        return dumplings.Contains('a') ? null : string.Concat(dumplings.AsSpan(0, next), "a", dumplings.AsSpan(next + 1));
    }

    /// <summary>
    /// Returns the flavour that the seal on a seat eats: one of the letters in <see cref="TeaTable.Flavours"/>. Null if seals are changing seats there.
    /// </summary>
    /// <param name="seat">From 0, from the left.</param>
    /// <param name="second">When the plank was opened from which the dumpling falls, in seconds after the level has begun.</param>
    private char? SealAt(int seat, int second)
    {
        if (_table.SwappingSeal is not { } left || (seat != left && seat != left + 1))
            return _table.Seals[seat];
        if (_isSeated[0, second])
            return _table.Seals[seat];
        return _isSeated[1, second] ? _table.Seals[(2 * left) + 1 - seat] : null;
    }
}
