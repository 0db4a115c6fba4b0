namespace Workbench.Stalls;

/// <summary>What a level of the customs stall shall be like.</summary>
/// <param name="Width">Of the open part of the yard.</param>
/// <param name="Pairs">How many twins are held.</param>
/// <param name="Pieces">The signs of the things that lie about. Those of one text belong together, and without the first the level must be easier or hopeless.</param>
/// <param name="Least">Pushes of the best solution.</param>
/// <param name="MostLost">So large a part of all positions may be hopeless.</param>
/// <param name="IsLesson">Something helpful is new, and nobody comes home without it.</param>
internal sealed record YardPlan(int Width, int Height, int Pairs, string[] Pieces, int Least, int Most, double MostLost, bool IsLesson)
{
    // The level that brings each for the first time, by its place in the list. The game has leaflets for them.
    private static readonly (int Level, string Pieces)[] _news =
        [(4, "="), (8, "t"), (9, "p"), (11, ")"), (13, "Ee"), (16, "bc"), (20, "Mm"), (24, "S"), (26, "g"), (28, "q"), (32, ">"), (35, "(")];

    /// <summary>So many boards are drawn, and the best is taken.</summary>
    public int Tries => 20_000 / Width;

    private const string Dangers = "tg>()";

    public static YardPlan For(int level)
    {
        string[] known = [.. _news.Where(item => item.Level < level).Select(item => item.Pieces)];
        string[] pieces = _news.Where(item => item.Level == level).Select(item => item.Pieces).ToArray() is { Length: > 0 } now ? now : Some(known, level);
        double part = level / 49.0;
        int least = 2 + (int)(part * 12);
        return new YardPlan(5 + (int)(part * 4.5), 3 + (int)(part * 3.5), level < 6 ? 2 : 2 + (level % 3), pieces, least, least + 3, level < 12 ? 0.05 : 0.33,
            _news.Any(item => item.Level == level && !Dangers.Contains(item.Pieces)));
    }

    /// <summary>Known things come again in turn, later two at once.</summary>
    private static string[] Some(string[] known, int level)
    {
        if (known.Length == 0 || (level % 4 == 2 && level < 30))
            return []; // A rest, with nothing but crates.
        string one = known[level % known.Length], other = known[(level + 1 + (level / 7)) % known.Length];
        return level < 22 || one == other ? [one] : [one, other];
    }
}
