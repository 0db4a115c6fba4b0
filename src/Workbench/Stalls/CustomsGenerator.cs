using Game.Walkthroughs;
using Quor_Common.EyesBlade;

namespace Workbench.Stalls;

/// <summary>
/// Generates the levels of Held at Customs. In this small game, the player pushes crates in a yard. They fall, and equal ones disappear when they touch. A
/// level is won when all crates are gone. <see cref="YardPlan"/> tells what each level must be like.
/// </summary>
internal sealed class CustomsGenerator : LevelGenerator
{
    private const int MostPositions = 2_500; // After so many positions, the search for a solution gives up.
    private const int MostToJudge = 12_000; // Positions that are searched to find out from how many the level can't be won any more.
    private const int Candidates = 4; // Of so many good yards, the best becomes the level.

    private static readonly string[] _boards = ["4 3 1..1", "4 3 1... ##.1", "4 3 .....1 .....2 ..2.## ..1###"];

    private readonly Lazy<List<Box>> _pieces = new(Pieces);

    public override int Game => 12;

    public override string File => "content/pier/customs/levels.scene";

    public override Type Level => typeof(YardLevel);

    public override int Count => 50;

    public override IEnumerable<GeneratedLevel> Handmade => _boards
        .Select((board, i) => new GeneratedLevel(board, Solve(board) ?? throw new InvalidOperationException($"{board} can't be won"), i));

    public override IEnumerable<GeneratedLevel> Generate(Random random)
    {
        int[] seeds = [.. Enumerable.Range(0, Count).Select(_ => random.Next())];
        return Enumerable.Range(_boards.Length, Count - _boards.Length).Select(level => Best(level, new Random(seeds[level])));
    }

    /// <summary>Returns the pieces of which yards are built: crates, stones and so on, as the game's scene defines them.</summary>
    private static List<Box> Pieces()
    {
        using var game = new ScriptedGame(ProjectFolder.Find().Built, $"{Korb_Mirel.LoadingPage.SmallGamePrefix}12");
        return game.Player.App.Scenes.Find<Manager>()!.levelObjects;
    }

    /// <summary>Makes random yards, the boards of this game's levels, until there are enough good ones. Returns the best of these.</summary>
    /// <param name="level">The level's number, from 0.</param>
    private GeneratedLevel Best(int level, Random random)
    {
        var plan = YardPlan.For(level);
        (GeneratedLevel? Level, double Worth) best = default;
        for (int good = 0, tries = 0; good < Candidates && (tries < plan.Tries || good == 0); tries++)
        {
            string board = new YardDrawing(plan, random).Board;
            if (Judge(board, plan) is not { } worth)
                continue;
            good++;
            if (best.Level == null || worth.Worth > best.Worth)
                best = (new GeneratedLevel(board, worth.Solution, level), worth.Worth);
        }

        return best.Level!;
    }

    /// <summary>
    /// Solves a yard and rates it. A yard is worth more if its solution is long and often changes between rows and directions, and if there are some wrong
    /// moves after which it can't be won. Null if the yard doesn't fit the plan: its solution is too short or too long, there are too many such wrong moves, or
    /// the first of <see cref="YardPlan.Pieces"/> doesn't matter.
    /// </summary>
    /// <param name="board">The yard as text, such as <c>4 3 1... ##.1</c>, with a character for each piece (<see cref="YardText"/>).</param>
    /// <returns>The solution has a word for each push, such as <c>eg&lt; egv</c> (<see cref="YardPush"/>).</returns>
    private (string Solution, double Worth)? Judge(string board, YardPlan plan)
    {
        if (ShortestSolution(board) is not { } way || way.Count < plan.Least || way.Count > plan.Most)
            return null;
        foreach (string piece in plan.Pieces.Take(1))
        {
            string plain = piece.Aggregate(board, (text, sign) => text.Replace(sign, YardDrawing.PlainFor(sign)));
            if (plain == board || (ShortestSolution(plain) is { } other && (plan.IsLesson || other.Count >= way.Count)))
                return null;
        }

        double hopeless = HopelessShare(board);
        if (hopeless > plan.MostHopeless)
            return null;
        int changes = way.Zip(way.Skip(1)).Count(pair => pair.First.Row != pair.Second.Row || pair.First.Direction != pair.Second.Direction);
        return (string.Join(' ', way), changes + (way.Count * 0.3) + (hopeless * 6));
    }

    private string? Solve(string board) => ShortestSolution(board) is { } way ? string.Join(' ', way) : null;

    private List<YardPush>? ShortestSolution(string board)
    {
        var yard = new YardSimulation(_pieces.Value, YardText.Read(board));
        return yard.Start is { } start ? Search.Shortest(start, yard.Pushes, state => state == YardSimulation.Won, MostPositions) : null;
    }

    /// <summary>
    /// Returns which share of all positions that players can reach is hopeless: the yard can't be won from there any more. 1 if there are too many positions to
    /// search.
    /// </summary>
    /// <param name="board">The yard as text, such as <c>4 3 1... ##.1</c>, with a character for each piece (<see cref="YardText"/>).</param>
    private double HopelessShare(string board)
    {
        var yard = new YardSimulation(_pieces.Value, YardText.Read(board));
        var before = new Dictionary<string, List<string>> { [yard.Start!] = [] };
        var open = new Queue<string>([yard.Start!]);
        while (open.TryDequeue(out string? state) && before.Count < MostToJudge)
        {
            foreach ((_, string next) in yard.Pushes(state))
            {
                if (before.TryAdd(next, []))
                    open.Enqueue(next);
                before[next].Add(state);
            }
        }

        if (open.Count > 0 || !before.ContainsKey(YardSimulation.Won))
            return 1; // Not searched to the end, or never won.
        var hopeful = new HashSet<string> { YardSimulation.Won };
        open.Enqueue(YardSimulation.Won);
        while (open.TryDequeue(out string? state))
        {
            foreach (string earlier in before[state].Where(hopeful.Add))
                open.Enqueue(earlier);
        }

        return 1 - (hopeful.Count / (double)before.Count);
    }
}
