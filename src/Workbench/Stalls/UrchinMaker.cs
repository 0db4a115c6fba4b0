using Quor_Common.Earned_Coins.P11;

namespace Workbench.Stalls;

/// <summary>Lays a road over three starfish, and then takes it apart backwards.</summary>
internal sealed class UrchinMaker : StallMaker
{
    private const int EveryRoadPays = 20; // Up to this level, no road leads past a starfish.
    private const int StonesSlideAndTurn = 40;
    private const int LargeBoards = 110;
    private const int MostBoards = 120_000; // Looked at for one level.

    private static readonly Stone[] _sides = [Stone.North, Stone.East, Stone.South, Stone.West];

    public override int Game => 11;

    public override string File => "content/pier/urchin/levels.scene";

    public override Type Level => typeof(LevelLoader);

    public override int Count => 200;

    public override IEnumerable<MadeLevel> First =>
    [
        new("## ## ## ## ## / sE EW* -- EW* gW / ## ## EW* ## ##", "c3N", 1),
        new("## ## ## ## / sE ES*@! ## ## / ## NW*@! EW*! gW", "b2@ b3@", 2),
        new("sS -- ## gS / -- ## ES NW / NS* NE* EW* NW", "a3N b3W c3W d3W", 3),
    ];

    public override IEnumerable<MadeLevel> Draw(Random chance)
    {
        for (int level = 4; ; level++)
        {
            int best = Best(level);
            MadeLevel? made;
            while ((made = Try(chance, level, best)) == null)
            {
            }

            yield return made;
        }
    }

    /// <summary>Harder and harder, with a breath after every fourth.</summary>
    private static int Best(int level)
    {
        double part = Math.Min(1, (level - 4) / 190.0);
        int best = (int)Math.Round(2 + (16 * Math.Pow(part, 0.8)));
        return level % 5 == 0 ? Math.Max(2, best * 2 / 3) : best;
    }

    private static MadeLevel? Try(Random chance, int level, int best)
    {
        (int columns, int rows) = level switch
        {
            < 8 => (4, 3),
            < EveryRoadPays => chance.Next(2) == 0 ? (4, 3) : (5, 3),
            < LargeBoards => chance.Next(3) == 0 ? (4, 4) : (5, 3),
            _ => chance.Next(4) == 0 ? (5, 3) : (5, 4),
        };
        var rules = new UrchinRules(columns, rows);
        if (Finished(rules, chance, level) is not { } finished || Scatter(rules, finished, best, chance) is not { } start)
            return null;
        if (level <= EveryRoadPays && !IsEveryRoadFull(rules, start))
            return null;
        List<UrchinMove>? way = Search.Shortest(start, rules.Moves, board => rules.Road(board) is { IsComplete: true, Starfish: UrchinRules.MostStarfish }, MostBoards);
        if (way == null || way.Count != best || IsDull(rules, way))
            return null;
        return new MadeLevel(rules.Write(start), string.Join(' ', way), level);
    }

    /// <summary>A board as it is when the urchin can go.</summary>
    private static string? Finished(UrchinRules rules, Random chance, int level)
    {
        int cells = rules.Columns * rules.Rows;
        var road = new List<int> { chance.Next(cells) };
        int length = chance.Next(5, Math.Min(cells - 3, 6 + (level / 25)) + 1);
        var ways = new List<Stone>();
        while (road.Count < length)
        {
            Stone[] open = [.. _sides.Where(side => rules.Beside(road[^1], side) is >= 0 and var next && !road.Contains(next))];
            if (open.Length == 0)
                return null;
            ways.Add(open[chance.Next(open.Length)]);
            road.Add(rules.Beside(road[^1], ways[^1]));
        }

        // Early boards teach one thing each.
        bool hasTurns = level >= StonesSlideAndTurn ? chance.Next(3) > 0 : level >= EveryRoadPays || level % 2 == 0;
        bool hasSlides = level >= EveryRoadPays || level % 2 == 1 || level % 4 == 0;
        var board = new Stone[cells];
        Array.Fill(board, Stone.Stuck);
        for (int i = 1; i < road.Count - 1; i++)
            board[road[i]] = UrchinRules.Opposite(ways[i - 1]) | ways[i] | Manner();
        board[road[0]] = Stone.Start | Stone.Stuck | ways[0];
        board[road[^1]] = Stone.Goal | Stone.Stuck | UrchinRules.Opposite(ways[^1]);
        int[] inner = [.. road[1..^1]];
        chance.Shuffle(inner);
        foreach (int cell in inner.Take(UrchinRules.MostStarfish))
            board[cell] |= Stone.Starfish;

        int[] others = [.. Enumerable.Range(0, cells).Except(road)];
        chance.Shuffle(others);
        int gaps = hasSlides ? chance.Next(1, 4) : 0;
        for (int i = 0; i < others.Length; i++)
        {
            if (i < gaps)
                board[others[i]] = Stone.Gap;
            else if (chance.Next(3) > 0)
                board[others[i]] = Groove() | Manner();
        }

        return string.Concat(board.Select(stone => (char)stone));

        Stone Groove()
        {
            int first = chance.Next(4);
            return _sides[first] | _sides[(first + chance.Next(1, 4)) % 4];
        }

        Stone Manner()
        {
            bool turns = hasTurns && chance.Next(5) < 2;
            if (!hasSlides)
                return Stone.Stuck | (chance.Next(4) > 0 ? Stone.Turns : 0);
            return turns ? Stone.Turns | (level >= StonesSlideAndTurn && chance.Next(2) == 0 ? 0 : Stone.Stuck) : chance.Next(8) == 0 ? Stone.Stuck : 0;
        }
    }

    /// <summary>A board from which the finished one is at least so many moves away, unless another road is nearer.</summary>
    private static string? Scatter(UrchinRules rules, string finished, int moves, Random chance)
    {
        var known = new HashSet<string> { finished };
        List<string> edge = [finished];
        for (int i = 0; i < moves; i++)
        {
            List<string> next = [];
            foreach (string board in edge)
            {
                foreach (string before in Before(rules, board))
                {
                    if (known.Add(before) && !rules.Road(before).IsComplete)
                        next.Add(before);
                }
            }

            if (next.Count == 0 || known.Count > MostBoards)
                return null;
            edge = next;
        }

        return edge[chance.Next(edge.Count)];
    }

    /// <summary>Boards that are one move earlier.</summary>
    private static IEnumerable<string> Before(UrchinRules rules, string board)
    {
        for (int cell = 0; cell < board.Length; cell++)
        {
            if (((Stone)board[cell] & Stone.Turns) != 0)
                yield return UrchinRules.Turn(UrchinRules.Turn(UrchinRules.Turn(board, cell), cell), cell);
            foreach (Stone side in _sides)
            {
                if (rules.CanSlide(board, cell, side))
                    yield return rules.Slide(board, cell, side);
            }
        }
    }

    private static bool IsEveryRoadFull(UrchinRules rules, string start)
    {
        var known = new HashSet<string> { start };
        var open = new Queue<string>(known);
        while (open.TryDequeue(out string? board) && known.Count < MostBoards)
        {
            if (rules.Road(board) is { IsComplete: true, Starfish: < UrchinRules.MostStarfish })
                return false;
            foreach ((_, string next) in rules.Moves(board))
            {
                if (known.Add(next))
                    open.Enqueue(next);
            }
        }

        return open.Count == 0;
    }

    /// <summary>Three taps on one stone, or one stone that is pushed about for half of the time.</summary>
    private static bool IsDull(UrchinRules rules, List<UrchinMove> way)
    {
        int[] stones = [.. Enumerable.Range(0, rules.Columns * rules.Rows)];
        var taps = new int[stones.Length];
        var slides = new int[stones.Length];
        foreach (UrchinMove move in way)
        {
            int cell = (move.Row * rules.Columns) + move.Column;
            if (move.Side == Stone.Gap)
            {
                taps[stones[cell]]++;
                continue;
            }

            slides[stones[cell]]++;
            int to = rules.Beside(cell, move.Side);
            (stones[to], stones[cell]) = (stones[cell], stones[to]);
        }

        return taps.Max() > 2 || (way.Count > 3 && slides.Max() * 2 > way.Count);
    }
}
