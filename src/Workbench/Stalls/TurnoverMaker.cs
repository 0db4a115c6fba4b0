using Quor.ExtraPuzzle_2;

namespace Workbench.Stalls;

/// <summary>Fills trays by chance, and keeps those that take as many turns as the level should.</summary>
internal sealed class TurnoverMaker : StallMaker
{
    private const int ChanceMustLose = 4; // From this level on, whoever turns without looking hardly ever wins.
    private const double MostLuck = 0.05;
    private const int SpareMoves = 2;
    private const int MostTrays = 5000; // Looked at for one level.

    public override int Game => 2;

    public override string File => "content/pier/turnover/levels.scene";

    public override Type Level => typeof(LevelParent);

    public override int Count => 30;

    public override IEnumerable<MadeLevel> First =>
    [
        new(".... .... .1.2 2211", "Left", 1),
        new(".... ...1 ..21 .212", "Flip", 2),
        new("..... ..... 2.... #..1. 21.21", "Flip Right", 3),
    ];

    public override IEnumerable<MadeLevel> Draw(Random chance)
    {
        for (int level = 4; ; level++)
        {
            MadeLevel? made;
            while ((made = Try(chance, level)) == null)
            {
            }

            yield return made;
        }
    }

    private static MadeLevel? Try(Random chance, int level)
    {
        int best = (int)Math.Round(3 + (5 * (level - 4) / 26.0));
        int size = level < 15 ? 5 : 6;
        string tray = Fill(chance, size, fillings: Math.Min(5, 2 + (level / 7)), buns: chance.Next(1, 3 + (level / 6)));
        if (!TurnoverRules.IsAtRest(tray))
            return null;
        List<TurnoverMove>? way = Search.Shortest(tray, Hopeful, TurnoverRules.IsWon, MostTrays);
        if (way == null || way.Count != best || (level >= ChanceMustLose && (IsDull(tray, way) || Luck(tray, best + SpareMoves) > MostLuck)))
            return null;
        return new MadeLevel(string.Join(' ', tray.Chunk(size).Select(row => new string(row))), string.Join(' ', way), level);
    }

    /// <summary>Two of a filling that are left over will never be sold.</summary>
    private static IEnumerable<(TurnoverMove Move, string Next)> Hopeful(string tray) =>
        TurnoverRules.Moves(tray).Where(move => !Enumerable.Range('1', 5).Any(filling => move.Next.AsSpan().Count((char)filling) is 1 or 2));

    /// <summary>Whoever only spins the tray may not win, and the best way isn't mostly that either.</summary>
    private static bool IsDull(string tray, List<TurnoverMove> way)
    {
        for (int i = 3; i <= way.Count; i++)
        {
            if (way[(i - 3)..i].Distinct().Count() == 1)
                return true;
        }

        foreach (TurnoverMove move in new[] { TurnoverMove.Left, TurnoverMove.Right })
        {
            string spun = tray;
            for (int i = 0; i < way.Count + SpareMoves; i++)
            {
                spun = TurnoverRules.After(spun, move);
                if (TurnoverRules.IsWon(spun))
                    return true;
            }
        }

        return false;
    }

    private static string Fill(Random chance, int size, int fillings, int buns)
    {
        char[] pieces = [.. Enumerable.Range(0, fillings).SelectMany(filling => Enumerable.Repeat((char)('1' + filling), chance.Next(3, 5))), .. Enumerable.Repeat(TurnoverRules.Bun, buns)];
        chance.Shuffle(pieces);
        char[] tray = [.. Enumerable.Repeat(TurnoverRules.Nothing, size * size)];
        foreach (char piece in pieces)
        {
            int column;
            do
                column = chance.Next(size);
            while (tray[column] != TurnoverRules.Nothing);
            int row = size - 1;
            while (tray[(row * size) + column] != TurnoverRules.Nothing)
                row--;
            tray[(row * size) + column] = piece;
        }

        return new string(tray);
    }

    /// <summary>How often blind turns win.</summary>
    private static double Luck(string tray, int moves)
    {
        var trays = new Dictionary<string, double> { [tray] = 1 };
        double won = 0;
        for (int i = 0; i < moves; i++)
        {
            var next = new Dictionary<string, double>();
            foreach ((string before, double part) in trays)
            {
                foreach ((_, string after) in TurnoverRules.Moves(before))
                {
                    if (TurnoverRules.IsWon(after))
                        won += part / 3;
                    else
                        next[after] = next.GetValueOrDefault(after) + (part / 3);
                }
            }

            trays = next;
        }

        return won;
    }
}
