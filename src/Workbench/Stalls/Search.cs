namespace Workbench.Stalls;

/// <summary>Finds the shortest solution of a puzzle, by breadth-first search.</summary>
internal static class Search
{
    /// <summary>Returns the moves that lead from a state to one that is won. No other solution has fewer moves.</summary>
    /// <param name="moves">
    /// Returns all moves in a state, each with the state that follows. Equal states must be equal by Equals, as records and texts are.
    /// </param>
    /// <param name="maxStates">Number of states after which the search gives up.</param>
    /// <returns>Null if there is no solution, or the search has given up.</returns>
    public static List<TMove>? Shortest<TState, TMove>(
        TState start, Func<TState, IEnumerable<(TMove Move, TState Next)>> moves, Func<TState, bool> isWon, int maxStates = 200_000)
        where TState : notnull
    {
        if (isWon(start))
            return [];
        var cameFrom = new Dictionary<TState, (TState From, TMove Move)> { [start] = default! };
        var open = new Queue<TState>([start]);
        while (open.TryDequeue(out TState? state) && cameFrom.Count < maxStates)
        {
            foreach ((TMove move, TState next) in moves(state))
            {
                if (!cameFrom.TryAdd(next, (state, move)))
                    continue;
                if (isWon(next))
                    return PathTo(next, start, cameFrom);
                open.Enqueue(next);
            }
        }

        return null;
    }

    private static List<TMove> PathTo<TState, TMove>(TState end, TState start, Dictionary<TState, (TState From, TMove Move)> cameFrom) where TState : notnull
    {
        var way = new List<TMove>();
        for (TState at = end; !at.Equals(start); at = cameFrom[at].From)
            way.Add(cameFrom[at].Move);
        way.Reverse();
        return way;
    }
}
