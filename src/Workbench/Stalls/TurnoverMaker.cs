using Quor.ExtraPuzzle_2;

namespace Workbench.Stalls;

/// <summary>Fills trays by chance, and keeps those that take as many turns as the level should.</summary>
internal class TurnoverMaker : StallMaker
{
    private const int SpareMoves = 2;
    private const int Others = 2; // So many other ways lie between two levels that are won in the same one.
    private const int MostTrays = 5000; // Looked at for one level.

    public override int Game => 2;

    public override string File => "content/pier/turnover/levels.scene";

    public override Type Level => typeof(LevelParent);

    public override int Count => 30;

    /// <summary>What the player can do.</summary>
    protected virtual TurnoverMove[] Hands { get; } = Enum.GetValues<TurnoverMove>();

    /// <summary>How often blind turns should win, at least and at most. It falls from level to level, or a hard one would stand before an easy one.</summary>
    protected virtual (double Least, double Most) LuckAt(double height)
    {
        double luck = 0.25 * Math.Pow(0.01, height);
        return (luck * 0.7, luck * 1.4);
    }

    /// <summary>How many turns the best way takes.</summary>
    protected virtual int TurnsAt(double height) => (int)Math.Round(2 + (6 * height));

    /// <summary>So many times the same in a row is no fun.</summary>
    protected virtual int DullRow => 3;

    /// <summary>How far a level lies on the way from the easiest to the hardest, 0 to 1.</summary>
    protected virtual double Height(int level) => (level - 4) / 26.0;

    public override IEnumerable<MadeLevel> First =>
    [
        new(".... .... .1.2 2211", "Left", 1),
        new(".... ...1 ..21 .212", "Flip", 2),
        new("..... ..... 2.... 1..#. 1221.", "Flip Left", 3),
    ];

    public override IEnumerable<MadeLevel> Draw(Random chance)
    {
        List<string> ways = [.. First.Select(made => made.Solution)];
        for (int level = 4; ; level++)
        {
            MadeLevel? made;
            while ((made = Try(chance, level)) == null || ways.TakeLast(Others).Contains(made.Solution))
            {
            }

            ways.Add(made.Solution);
            yield return made;
        }
    }

    private MadeLevel? Try(Random chance, int level)
    {
        double height = Height(level);
        int best = TurnsAt(height);
        int size = height < 0.42 ? 5 : 6;
        int step = 4 + (int)Math.Round(26 * height);
        string tray = Fill(chance, size, fillings: Math.Min(5, 2 + (step / 7)), buns: chance.Next(1, 3 + (step / 6)));
        if (!TurnoverRules.IsAtRest(tray))
            return null;
        List<TurnoverMove>? way = Search.Shortest(tray, Hopeful, TurnoverRules.IsWon, MostTrays);
        if (way == null || way.Count != best || IsDull(tray, way))
            return null;
        double luck = Luck(tray, best + SpareMoves);
        (double least, double most) = LuckAt(height);
        if (luck < least || luck > most)
            return null;
        return new MadeLevel(string.Join(' ', tray.Chunk(size).Select(row => new string(row))), string.Join(' ', way), level);
    }

    /// <summary>Two of a filling that are left over will never be sold.</summary>
    private IEnumerable<(TurnoverMove Move, string Next)> Hopeful(string tray) =>
        TurnoverRules.Moves(tray).Where(move => Hands.Contains(move.Move) && !Enumerable.Range('1', 5).Any(filling => move.Next.AsSpan().Count((char)filling) is 1 or 2));

    /// <summary>Whoever only spins the tray may not win, and the best way isn't mostly that either.</summary>
    private bool IsDull(string tray, List<TurnoverMove> way)
    {
        for (int i = DullRow; i <= way.Count; i++)
        {
            if (way[(i - DullRow)..i].Distinct().Count() == 1)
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
    private double Luck(string tray, int moves)
    {
        var trays = new Dictionary<string, double> { [tray] = 1 };
        double won = 0;
        for (int i = 0; i < moves; i++)
        {
            var next = new Dictionary<string, double>();
            foreach ((string before, double part) in trays)
            {
                foreach (TurnoverMove move in Hands)
                {
                    string after = TurnoverRules.After(before, move);
                    if (TurnoverRules.IsWon(after))
                        won += part / Hands.Length;
                    else
                        next[after] = next.GetValueOrDefault(after) + (part / Hands.Length);
                }
            }

            trays = next;
        }

        return won;
    }
}
