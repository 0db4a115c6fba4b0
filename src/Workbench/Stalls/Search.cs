namespace Workbench.Stalls;

/// <summary>Finds the shortest way to win, by trying everything, near things first.</summary>
internal static class Search
{
    /// <param name="moves">All that can be done in a state, with what comes of it. States must be comparable: records, or text.</param>
    /// <param name="most">So many states are looked at before it gives up.</param>
    /// <returns>Null if it can't be won.</returns>
    public static List<TMove>? Shortest<TState, TMove>(TState start, Func<TState, IEnumerable<(TMove Move, TState Next)>> moves, Func<TState, bool> isWon, int most = 200_000)
        where TState : notnull
    {
        if (isWon(start))
            return [];
        var cameFrom = new Dictionary<TState, (TState From, TMove Move)> { [start] = default! };
        var open = new Queue<TState>([start]);
        while (open.TryDequeue(out TState? state) && cameFrom.Count < most)
        {
            foreach ((TMove move, TState next) in moves(state))
            {
                if (!cameFrom.TryAdd(next, (state, move)))
                    continue;
                if (isWon(next))
                    return Way(next, start, cameFrom);
                open.Enqueue(next);
            }
        }

        return null;
    }

    private static List<TMove> Way<TState, TMove>(TState end, TState start, Dictionary<TState, (TState From, TMove Move)> cameFrom) where TState : notnull
    {
        var way = new List<TMove>();
        for (TState at = end; !at.Equals(start); at = cameFrom[at].From)
            way.Add(cameFrom[at].Move);
        way.Reverse();
        return way;
    }
}
