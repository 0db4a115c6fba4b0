namespace Platform;

/// <summary>
/// Leaderboards: one for each level, and some for small games. Each has an id, such as "Quor37_Level_2" for the second level of the chapter Quor37.
/// </summary>
public interface IBoards
{
    /// <summary>Reports a score. If the player had a better one on this board, that stays.</summary>
    /// <param name="board">The leaderboard's id, such as "Quor37_Level_2".</param>
    /// <param name="score">A time in milliseconds, of which less is better. On boards named "points-…", a number of points, of which more is better.</param>
    /// <param name="data">Any text to be kept with the score.</param>
    /// <returns>The player's entry after that; null if the request has failed.</returns>
    Task<BoardEntry?> Report(string board, double score, string? data = null);

    /// <summary>Reads a board's best entries; null if the request has failed.</summary>
    /// <param name="board">The leaderboard's id, such as "Quor37_Level_2".</param>
    /// <param name="rows">How many entries to read.</param>
    /// <param name="friends">Whether to read only those of the player and their friends.</param>
    Task<BoardPage?> Top(string board, int rows, bool friends);

    /// <summary>Reads the player's own entry on a board; null if there is none, or the request has failed.</summary>
    /// <param name="board">The leaderboard's id, such as "Quor37_Level_2".</param>
    Task<BoardEntry?> OwnEntry(string board);
}

/// <summary>A player's best score on a leaderboard.</summary>
/// <param name="Player">The player's id.</param>
/// <param name="Rank">Counted from 0.</param>
/// <param name="Score">Milliseconds, points, or finished levels, as the board has them.</param>
/// <param name="Data">Any text that was reported with the score.</param>
public sealed record BoardEntry(string Player, string Name, int Rank, double Score, string Data)
{
    public string Name { get; } = PlayerText.Name(Name); // Another player has chosen it, so it is cleaned.
}

/// <summary>The best entries of a leaderboard.</summary>
/// <param name="Total">How many entries there are in all. The page holds only the best of them.</param>
public sealed record BoardPage(int Total, IReadOnlyList<BoardEntry> Entries);
