using Quor_Common.Quor_Extra_3;

namespace Workbench.Stalls;

/// <summary>Lays tables for Seals at Tea. What is new on a table must matter: whoever takes no notice of it comes to grief.</summary>
internal class TeaMaker : StallMaker
{
    private const int Rows = 3;

    private const int Walk = 20; // The height of tables with a wheel that goes to and fro.

    // For the fourth table and those after it: rust, then chains, seals that change seats and haste in turn, all of it, and at last a wheel that walks.
    private static readonly int[] _heights = [7, 9, 12, 9, 12, 16, 9, 12, 16, 9, 12, 16, 12, 16, 19, Walk, Walk];

    public override int Game => 3;

    public override string File => "content/pier/seals/levels.scene";

    public override Type Level => typeof(Manager);

    public override int Count => 20;

    /// <summary>The first three, which were thought up by hand.</summary>
    protected virtual string[] Tables => ["cs sc 4", "cas asc 6", "clas lcas 8 2R! 5L!"];

    /// <summary>How hard a table is, and by what.</summary>
    protected virtual int Height(int level) => _heights[(level - 4) % _heights.Length];

    public override IEnumerable<MadeLevel> First => Tables.Select(table => Solve(table, 0)!);

    public override IEnumerable<MadeLevel> Draw(Random chance)
    {
        for (int level = 4; ; level++)
        {
            MadeLevel? made;
            while ((made = Solve(Lay(chance, Height(level)), level)) == null || IsDull(made.Board))
            {
            }

            yield return made;
        }
    }

    private static string Lay(Random chance, int level)
    {
        if (level == Walk)
            return $"{Mixed(TeaTable.Flavours)} {Mixed(TeaTable.Flavours)} 6 {new[] { 2, 4, 5 }[chance.Next(3)]}>";
        string seals = Mixed(TeaTable.Flavours), dumplings = Mixed(seals);
        bool isLast = level > 18;
        int seconds = level switch { < 8 => 7, < 11 => 6, < 15 => 7, < 19 => 4, _ => 5 };
        int rusty = isLast ? 1 : level switch { < 6 => 2, < 8 => 3, < 15 => 1, _ => 2 };
        var planks = Enumerable.Range(0, Rows * (Rows + 1) / 2).SelectMany(wheel => new[] { new Plank(wheel, true), new Plank(wheel, false) }).ToArray();
        chance.Shuffle(planks);
        List<string> words = [seals, dumplings, $"{seconds}", .. planks[..rusty].Order(Comparer<Plank>.Create((a, b) => a.Wheel - b.Wheel)).Select(plank => $"{plank}!")];
        if (isLast || level is > 7 and < 11)
        {
            // Chains run between planks of the same side, or they would turn the wrong way.
            Plank one = planks[rusty];
            Plank other = planks[(rusty + 1)..].First(plank => plank.IsLeft == one.IsLeft);
            words.Add($"{one}+{other}");
        }

        if (isLast || level is > 10 and < 15)
            words.Add($"{chance.Next(1, Rows + 1)}~");
        return string.Join(' ', words);

        string Mixed(string flavours)
        {
            char[] all = flavours.ToCharArray();
            chance.Shuffle(all);
            return new string(all);
        }
    }

    private static MadeLevel? Solve(string board, int level)
    {
        var rules = new TeaRules(TeaTable.Read(board));
        List<TeaMove?>? way = Search.Shortest(rules.Start, rules.Moves, TeaRules.IsWon);
        return way == null ? null : new MadeLevel(board, string.Join(' ', way.OfType<TeaMove>()), level);
    }

    /// <summary>Without its rust, its chain or its change of seats the table would be solved in the same way.</summary>
    private static bool IsDull(string board)
    {
        string[] words = board.Split(' ');
        string? solution = Solve(board, 0)!.Solution;
        return "!+~>".Where(sign => words.Any(word => word.Contains(sign))).Any(sign => Solve(string.Join(' ', words.Where(word => !word.Contains(sign))), 0)?.Solution == solution);
    }
}
