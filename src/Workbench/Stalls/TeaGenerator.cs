using Quor_Common.Quor_Extra_3;

namespace Workbench.Stalls;

/// <summary>
/// Generates the levels of Seals at Tea, which are called tables. In this small game, dumplings roll down over planks, which the player opens, to seals, and
/// each seal must get one of its own flavour. Tables are made harder, for example by rusty planks, which don't open. Each such difficulty must matter: without
/// it, the table would have another solution.
/// </summary>
internal class TeaGenerator : LevelGenerator
{
    private const int Rows = 3; // Rows of wheels, between which the planks lie.

    private const int MovingWheel = 20; // The difficulty of tables in which a wheel moves to and fro.

    // The difficulties of the tables from the fourth on. See Draw.
    private static readonly int[] _difficulties = [7, 9, 12, 9, 12, 16, 9, 12, 16, 9, 12, 16, 12, 16, 19, MovingWheel, MovingWheel];

    public override int Game => 3;

    public override string File => "content/pier/seals/levels.scene";

    public override Type Level => typeof(Manager);

    public override int Count => 20;

    /// <summary>The boards of the first three levels, as <see cref="TeaTable"/> reads them.</summary>
    protected virtual string[] HandmadeTables => ["cs sc 4", "cas asc 6", "clas lcas 8 2R! 5L!"];

    /// <summary>The difficulty of a generated level, from 5 to 20. It decides what makes the level hard, such as planks that don't open.</summary>
    /// <param name="level">The level's number, from 4, since the first three are handmade.</param>
    protected virtual int DifficultyOf(int level) => _difficulties[(level - 4) % _difficulties.Length];

    public override IEnumerable<GeneratedLevel> Handmade => HandmadeTables.Select(table => Solve(table, 0)!);

    public override IEnumerable<GeneratedLevel> Generate(Random random)
    {
        for (int level = 4; ; level++)
            yield return UntilMade(() => Solve(Draw(random, DifficultyOf(level)), level) is { } made && !HasNeedlessPart(made.Board) ? made : null);
    }

    /// <summary>
    /// Makes a random table, that is, a level of Seals at Tea, as text such as <c>clas lcas 8 3R! 4L+6L</c> (<see cref="TeaTable"/>). With difficulties up to
    /// 19, it has planks that don't open. Besides, 8 to 10 have two planks that open together, 11 to 14 have two seals that keep changing seats, 15 to 18 less
    /// time, and 19 all of that. Tables of difficulty 20 have only a wheel that moves to and fro. Not every table has a solution.
    /// </summary>
    /// <param name="difficulty">From 5 to 20.</param>
    private static string Draw(Random random, int difficulty)
    {
        if (difficulty == MovingWheel)
            return $"{Mixed(TeaTable.Flavours)} {Mixed(TeaTable.Flavours)} 6 {new[] { 2, 4, 5 }[random.Next(3)]}>";
        string seals = Mixed(TeaTable.Flavours), dumplings = Mixed(seals);
        bool isLast = difficulty > 18;
        int seconds = difficulty switch { < 8 => 7, < 11 => 6, < 15 => 7, < 19 => 4, _ => 5 };
        int rusty = isLast ? 1 : difficulty switch { < 6 => 2, < 8 => 3, < 15 => 1, _ => 2 };
        var planks = Enumerable.Range(0, Rows * (Rows + 1) / 2).SelectMany(wheel => new[] { new Plank(wheel, true), new Plank(wheel, false) }).ToArray();
        random.Shuffle(planks);
        List<string> words = [seals, dumplings, $"{seconds}", .. planks[..rusty]
            .Order(Comparer<Plank>.Create((a, b) => a.Wheel - b.Wheel)).Select(plank => $"{plank}!")];
        if (isLast || difficulty is > 7 and < 11)
        {
            // A chain joins two left planks or two right ones; others would turn the wrong way.
            Plank one = planks[rusty];
            Plank other = planks[(rusty + 1)..].First(plank => plank.IsLeft == one.IsLeft);
            words.Add($"{one}+{other}");
        }

        if (isLast || difficulty is > 10 and < 15)
            words.Add($"{random.Next(1, Rows + 1)}~");
        return string.Join(' ', words);

        string Mixed(string flavours)
        {
            char[] all = flavours.ToCharArray();
            random.Shuffle(all);
            return new string(all);
        }
    }

    private static GeneratedLevel? Solve(string board, int level)
    {
        var rules = new TeaRules(TeaTable.Read(board));
        List<TeaMove?>? way = Search.Shortest(rules.Start, rules.Moves, TeaRules.IsWon);
        return way == null ? null : new GeneratedLevel(board, string.Join(' ', way.OfType<TeaMove>()), level);
    }

    /// <summary>
    /// Whether a table has a difficulty (rusty planks, chained planks, changing seats or a moving wheel) without which its solution would be the same.
    /// </summary>
    /// <param name="board">The table as text, such as <c>clas lcas 8 3R! 4L+6L</c> (<see cref="TeaTable"/>).</param>
    private static bool HasNeedlessPart(string board)
    {
        string[] words = board.Split(' ');
        string? solution = Solve(board, 0)!.Solution;
        return "!+~>".Where(sign => words.Any(word => word.Contains(sign)))
            .Any(sign => Solve(string.Join(' ', words.Where(word => !word.Contains(sign))), 0)?.Solution == solution);
    }
}
