namespace Platform;

/// <summary>Lists of the best players, one for each level and some more.</summary>
public interface IBoards
{
    /// <summary>The better one of this and an earlier score stays.</summary>
    /// <returns>The player's entry as it is now; null if nobody answers.</returns>
    Task<Entry?> Report(string board, double score, string? data = null);

    Task<BoardPage?> Top(string board, int rows, bool friends);

    /// <returns>Null if there is none.</returns>
    Task<Entry?> Own(string board);
}

/// <param name="Player">The id.</param>
/// <param name="Rank">Counted from 0.</param>
public sealed record Entry(string Player, string Name, int Rank, double Score, string Data)
{
    public string Name { get; } = PlayerText.Name(Name); // Other people's words.
}

/// <param name="Total">How many players are on the board.</param>
public sealed record BoardPage(int Total, IReadOnlyList<Entry> Entries);
