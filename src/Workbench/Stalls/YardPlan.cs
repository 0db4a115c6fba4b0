namespace Workbench.Stalls;

/// <summary>
/// What a level of Held at Customs must be like. In this small game, the player pushes crates in a yard; they fall, and equal ones disappear when they touch.
/// </summary>
/// <param name="Width">Columns of the part of the yard that isn't filled with panelling. Half of the yards get one more, at random.</param>
/// <param name="Height">Rows of that part. Half of the yards get one more, at random.</param>
/// <param name="Pairs">How many pairs of equal crates the yard has.</param>
/// <param name="Pieces">
/// The other pieces, as characters of <see cref="Quor_Common.EyesBlade.YardText"/>. Those in one text belong together, such as a button and what it opens.
/// Those in the first text must matter: without them, the level has a shorter solution, or none.
/// </param>
/// <param name="Least">How many pushes the shortest solution must have at least.</param>
/// <param name="Most">How many pushes the shortest solution may have at most.</param>
/// <param name="MostHopeless">The largest allowed share of positions from which the level can't be won any more.</param>
/// <param name="IsLesson">Whether the first piece is new to the player, and so helpful that the level can't be won without it.</param>
internal sealed record YardPlan(int Width, int Height, int Pairs, string[] Pieces, int Least, int Most, double MostHopeless, bool IsLesson)
{
    // The levels, counted from 0, in which pieces appear for the first time. There, the game explains them by leaflets.
    private static readonly (int Level, string Pieces)[] _introductions =
        [(4, "="), (8, "t"), (9, "p"), (11, ")"), (13, "Ee"), (16, "bc"), (20, "Mm"), (24, "S"), (26, "g"), (28, "q"), (32, ">"), (35, "(")];

    /// <summary>How many random yards are tried at most for a level. Only if none of them fits this plan, the search goes on until one does.</summary>
    public int Tries => 20_000 / Width;

    private const string Dangers = "tg>()"; // Pieces that make levels harder, not easier.

    /// <summary>Returns what a level of Held at Customs must be like: its size, its pieces, and how long its solution is.</summary>
    /// <param name="level">The level's number, from 0.</param>
    public static YardPlan For(int level)
    {
        string[] known = [.. _introductions.Where(item => item.Level < level).Select(item => item.Pieces)];
        string[] pieces = _introductions.Where(item => item.Level == level).Select(item => item.Pieces).ToArray() is { Length: > 0 } now
            ? now
            : Some(known, level);
        double part = level / 49.0;
        int least = 2 + (int)(part * 12);
        return new YardPlan(5 + (int)(part * 4.5), 3 + (int)(part * 3.5), level < 6 ? 2 : 2 + (level % 3), pieces, least, least + 3, level < 12 ? 0.05 : 0.33,
            _introductions.Any(item => item.Level == level && !Dangers.Contains(item.Pieces)));
    }

    /// <summary>
    /// Chooses the pieces besides crates for a level that introduces no new one: one that the player knows already, in later levels two. Empty for some levels,
    /// which are easier.
    /// </summary>
    /// <param name="known">The pieces that earlier levels have introduced, as in <see cref="Pieces"/>.</param>
    /// <param name="level">The level's number, from 0.</param>
    private static string[] Some(string[] known, int level)
    {
        if (known.Length == 0 || (level % 4 == 2 && level < 30))
            return []; // An easier level, with crates alone.
        string one = known[level % known.Length], other = known[(level + 1 + (level / 7)) % known.Length];
        return level < 22 || one == other ? [one] : [one, other];
    }
}
