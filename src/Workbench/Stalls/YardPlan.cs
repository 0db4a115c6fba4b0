namespace Workbench.Stalls;

/// <summary>What a level of the customs game must be like.</summary>
/// <param name="Width">Cells across the open part of the yard, at least.</param>
/// <param name="Pairs">How many pairs of equal crates the yard has.</param>
/// <param name="Pieces">Signs of the other pieces; those of one text belong together. Without the first text's, the level must be shorter or impossible.</param>
/// <param name="Least">Pushes of the shortest solution, at least; "Most" is the highest number.</param>
/// <param name="MostHopeless">The largest allowed share of positions from which the level can't be won any more.</param>
/// <param name="IsLesson">The first piece is new and helpful, and the level can't be won without it.</param>
internal sealed record YardPlan(int Width, int Height, int Pairs, string[] Pieces, int Least, int Most, double MostHopeless, bool IsLesson)
{
    // The levels, counted from 0, in which pieces appear for the first time. There, the game explains them by leaflets.
    private static readonly (int Level, string Pieces)[] _introductions =
        [(4, "="), (8, "t"), (9, "p"), (11, ")"), (13, "Ee"), (16, "bc"), (20, "Mm"), (24, "S"), (26, "g"), (28, "q"), (32, ">"), (35, "(")];

    /// <summary>How many random yards are tried for the level. More are, if none of them is good.</summary>
    public int Tries => 20_000 / Width;

    private const string Dangers = "tg>()"; // Pieces that make levels harder, not easier.

    /// <param name="level">Counted from 0.</param>
    public static YardPlan For(int level)
    {
        string[] known = [.. _introductions.Where(item => item.Level < level).Select(item => item.Pieces)];
        string[] pieces = _introductions.Where(item => item.Level == level).Select(item => item.Pieces).ToArray() is { Length: > 0 } now ? now : Some(known, level);
        double part = level / 49.0;
        int least = 2 + (int)(part * 12);
        return new YardPlan(5 + (int)(part * 4.5), 3 + (int)(part * 3.5), level < 6 ? 2 : 2 + (level % 3), pieces, least, least + 3, level < 12 ? 0.05 : 0.33,
            _introductions.Any(item => item.Level == level && !Dangers.Contains(item.Pieces)));
    }

    /// <summary>Chooses from the pieces that are known already: each in its turn, later two at once.</summary>
    private static string[] Some(string[] known, int level)
    {
        if (known.Length == 0 || (level % 4 == 2 && level < 30))
            return []; // An easier level, with crates alone.
        string one = known[level % known.Length], other = known[(level + 1 + (level / 7)) % known.Length];
        return level < 22 || one == other ? [one] : [one, other];
    }
}
