using Game.Rehearsals;
using Quor_Common.EyesBlade;

namespace Workbench.Stalls;

/// <summary>Yards for the customs stall. New things come one after the other, and each must matter.</summary>
internal sealed class CustomsMaker : StallMaker
{
    private const int MostPositions = 2_500, MostToJudge = 12_000, Candidates = 4;

    private static readonly string[] _boards = ["4 3 1..1", "4 3 1... ##.1", "4 3 .....1 .....2 ..2.## ..1###"];

    private readonly Lazy<List<Box>> _pieces = new(Pieces);

    public override int Game => 12;

    public override string File => "content/pier/customs/levels.scene";

    public override Type Level => typeof(YardLevel);

    public override int Count => 50;

    public override IEnumerable<MadeLevel> First => _boards.Select((board, i) => new MadeLevel(board, Solve(board) ?? throw new InvalidOperationException($"{board} can't be won"), i));

    public override IEnumerable<MadeLevel> Draw(Random chance)
    {
        int[] seeds = [.. Enumerable.Range(0, Count).Select(_ => chance.Next())];
        return Enumerable.Range(_boards.Length, Count - _boards.Length).Select(level => Best(level, new Random(seeds[level])));
    }

    /// <summary>The game's own, from its scene.</summary>
    private static List<Box> Pieces()
    {
        using var rehearsal = new Rehearsal(ProjectFolder.Find().Built, $"{Korb_Mirel.LoadingPage.SmallGame}12");
        return rehearsal.Player.App.Scenes.Find<Manager>()!.levelObjects;
    }

    private MadeLevel Best(int level, Random chance)
    {
        var plan = YardPlan.For(level);
        (MadeLevel? Level, double Worth) best = default;
        for (int good = 0, tries = 0; good < Candidates && (tries < plan.Tries || good == 0); tries++)
        {
            string board = new YardDrawing(plan, chance).Board;
            if (Judge(board, plan) is not { } worth)
                continue;
            good++;
            if (best.Level == null || worth.Worth > best.Worth)
                best = (new MadeLevel(board, worth.Solution, level), worth.Worth);
        }

        return best.Level!;
    }

    /// <summary>How much there is to think about; none if it is unfair, too long or too short, or if something in it needn't be there.</summary>
    private (string Solution, double Worth)? Judge(string board, YardPlan plan)
    {
        if (Way(board) is not { } way || way.Count < plan.Least || way.Count > plan.Most)
            return null;
        foreach (string piece in plan.Pieces.Take(1))
        {
            string plain = piece.Aggregate(board, (text, sign) => text.Replace(sign, YardDrawing.PlainFor(sign)));
            if (plain == board || (Way(plain) is { } other && (plan.IsLesson || other.Count >= way.Count)))
                return null;
        }

        double lost = LostPart(board);
        if (lost > plan.MostLost)
            return null;
        int changes = way.Zip(way.Skip(1)).Count(pair => pair.First.Row != pair.Second.Row || pair.First.Way != pair.Second.Way);
        return (string.Join(' ', way), changes + (way.Count * 0.3) + (lost * 6));
    }

    private string? Solve(string board) => Way(board) is { } way ? string.Join(' ', way) : null;

    private List<YardPush>? Way(string board)
    {
        var yard = new YardTrial(_pieces.Value, YardText.Read(board));
        return yard.Start is { } start ? Search.Shortest(start, yard.Pushes, state => state == YardTrial.Won, MostPositions) : null;
    }

    /// <summary>Of all positions that a player can come to, those from which nobody comes home.</summary>
    private double LostPart(string board)
    {
        var yard = new YardTrial(_pieces.Value, YardText.Read(board));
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

        if (open.Count > 0 || !before.ContainsKey(YardTrial.Won))
            return 1; // Too many to tell.
        var saved = new HashSet<string> { YardTrial.Won };
        open.Enqueue(YardTrial.Won);
        while (open.TryDequeue(out string? state))
        {
            foreach (string earlier in before[state].Where(saved.Add))
                open.Enqueue(earlier);
        }

        return 1 - (saved.Count / (double)before.Count);
    }
}
