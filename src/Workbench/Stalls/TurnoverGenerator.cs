using Quor.ExtraPuzzle_2;

namespace Workbench.Stalls;

/// <summary>
/// Generates the levels of Turnover. In this small game, tarts lie on an upright tray, which the player turns by a quarter or flips upside down. The tarts then
/// fall, and three of one filling that touch are sold. The trays are random. Those are kept whose shortest solution has as many moves as the level should have.
/// </summary>
internal class TurnoverGenerator : LevelGenerator
{
    private const int SpareMoves = 2; // The test of how easily random moves win a tray makes so many more moves than the shortest solution has.
    private const int DifferentInARow = 2; // A level's solution must differ from those of so many levels before it.
    private const int MostTrays = 5000; // After so many trays, the search for a solution gives up.

    public override int Game => 2;

    public override string File => "content/pier/turnover/levels.scene";

    public override Type Level => typeof(LevelParent);

    public override int Count => 30;

    protected virtual TurnoverMove[] AllowedMoves { get; } = Enum.GetValues<TurnoverMove>();

    /// <summary>How often random moves may win a level, from 0 (never) to 1 (always). Later levels have lower limits, so that they are harder.</summary>
    /// <param name="progress">From 0 for the first generated level to 1 for the last, see <see cref="Progress"/>.</param>
    protected virtual (double Least, double Most) LimitsOfLuck(double progress)
    {
        double luck = 0.25 * Math.Pow(0.01, progress);
        return (luck * 0.7, luck * 1.4);
    }

    /// <summary>Exactly how many moves the shortest solution of a level must have.</summary>
    /// <param name="progress">From 0 for the first generated level to 1 for the last, see <see cref="Progress"/>.</param>
    protected virtual int SolutionLength(double progress) => (int)Math.Round(2 + (6 * progress));

    /// <summary>A level isn't used if its solution has the same move so many times in a row.</summary>
    protected virtual int TooManyInARow => 3;

    /// <summary>Where a level stands between the first generated one (0) and the last, which is the hardest (1).</summary>
    /// <param name="level">The level's number, from 1.</param>
    protected virtual double Progress(int level) => (level - 4) / 26.0;

    public override IEnumerable<GeneratedLevel> Handmade =>
    [
        new(".... .... .1.2 2211", "Left", 1),
        new(".... ...1 ..21 .212", "Flip", 2),
        new("..... ..... 2.... 1..#. 1221.", "Flip Left", 3),
    ];

    public override IEnumerable<GeneratedLevel> Generate(Random random)
    {
        List<string> ways = [.. Handmade.Select(made => made.Solution)];
        for (int level = 4; ; level++)
        {
            GeneratedLevel next = UntilMade(() => Try(random, level) is { } made && !ways.TakeLast(DifferentInARow).Contains(made.Solution) ? made : null);
            ways.Add(next.Solution);
            yield return next;
        }
    }

    /// <summary>Makes one random level; null if it is too easy, too hard or monotonous.</summary>
    /// <param name="level">The level's number, from 1.</param>
    private GeneratedLevel? Try(Random random, int level)
    {
        double progress = Progress(level);
        int length = SolutionLength(progress);
        int size = progress < 0.42 ? 5 : 6;
        int step = 4 + (int)Math.Round(26 * progress);
        string tray = Fill(random, size, fillings: Math.Min(5, 2 + (step / 7)), buns: random.Next(1, 3 + (step / 6)));
        if (!TurnoverRules.IsAtRest(tray))
            return null;
        List<TurnoverMove>? way = Search.Shortest(tray, PromisingMoves, TurnoverRules.IsWon, MostTrays);
        if (way == null || way.Count != length || IsMonotonous(tray, way))
            return null;
        double luck = LuckOf(tray, length + SpareMoves);
        (double least, double most) = LimitsOfLuck(progress);
        if (luck < least || luck > most)
            return null;
        return new GeneratedLevel(string.Join(' ', tray.Chunk(size).Select(row => new string(row))), string.Join(' ', way), level);
    }

    /// <summary>
    /// Returns the moves after which a tray can still be won, each with the tray that follows. If only one or two tarts of a filling are left, they can't be
    /// sold any more.
    /// </summary>
    /// <param name="tray">The tray as text, row by row from the top: digits are tarts, # a bun, dots free places.</param>
    private IEnumerable<(TurnoverMove Move, string Next)> PromisingMoves(string tray) =>
        TurnoverRules.Moves(tray).Where(move => AllowedMoves.Contains(move.Move)
            && !Enumerable.Range('1', 5).Any(filling => move.Next.AsSpan().Count((char)filling) is 1 or 2));

    /// <summary>Whether the solution repeats a move too often, or the player could win just by turning the tray in one direction again and again.</summary>
    /// <param name="tray">The tray as text, row by row from the top: digits are tarts, # a bun, dots free places.</param>
    /// <param name="way">The solution.</param>
    private bool IsMonotonous(string tray, List<TurnoverMove> way)
    {
        for (int i = TooManyInARow; i <= way.Count; i++)
        {
            if (way[(i - TooManyInARow)..i].Distinct().Count() == 1)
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

    /// <summary>
    /// Drops random tarts and buns into an empty tray. Returns the tray as text, row by row from the top, without anything between rows: digits from 1 are
    /// tarts, # a bun, dots free places.
    /// </summary>
    /// <param name="size">Tarts in a row, and rows.</param>
    /// <param name="fillings">How many kinds of tarts there are.</param>
    /// <param name="buns">How many buns there are. They can't be sold, and are in the way.</param>
    private static string Fill(Random random, int size, int fillings, int buns)
    {
        char[] pieces =
        [
            .. Enumerable.Range(0, fillings).SelectMany(filling => Enumerable.Repeat((char)('1' + filling), random.Next(3, 5))),
            .. Enumerable.Repeat(TurnoverRules.Bun, buns),
        ];
        random.Shuffle(pieces);
        char[] tray = [.. Enumerable.Repeat(TurnoverRules.Nothing, size * size)];
        foreach (char piece in pieces)
        {
            int column;
            do
                column = random.Next(size);
            while (tray[column] != TurnoverRules.Nothing);
            int row = size - 1;
            while (tray[(row * size) + column] != TurnoverRules.Nothing)
                row--;
            tray[(row * size) + column] = piece;
        }

        return new string(tray);
    }

    /// <summary>How often random moves win a tray, from 0 (never) to 1 (always).</summary>
    /// <param name="tray">The tray as text, row by row from the top: digits are tarts, # a bun, dots free places.</param>
    /// <param name="moves">How many moves are made at most.</param>
    private double LuckOf(string tray, int moves)
    {
        var trays = new Dictionary<string, double> { [tray] = 1 };
        double won = 0;
        for (int i = 0; i < moves; i++)
        {
            var next = new Dictionary<string, double>();
            foreach ((string before, double part) in trays)
            {
                foreach (TurnoverMove move in AllowedMoves)
                {
                    string after = TurnoverRules.After(before, move);
                    if (TurnoverRules.IsWon(after))
                        won += part / AllowedMoves.Length;
                    else
                        next[after] = next.GetValueOrDefault(after) + (part / AllowedMoves.Length);
                }
            }

            trays = next;
        }

        return won;
    }
}
