using Quor_Common.Earned_Coins.P11;

namespace Workbench.Stalls;

/// <summary>
/// Generates the levels of Urchin Home. In this small game, the player slides and turns stones until their grooves form a road from the urchin to its pool. The
/// road should lead over all three starfish. To make a level, this class makes a solved board, and goes back from it move by move.
/// </summary>
internal sealed class UrchinGenerator : LevelGenerator
{
    private const int EveryRoadPays = 20; // Up to this level, every road that can be built leads over all three starfish.
    private const int StonesSlideAndTurn = 40; // From this level on, there are stones that can both slide and turn.
    private const int LargeBoards = 110; // From this level on, boards are larger.
    private const int MostBoards = 120_000; // A search for a level gives up after so many boards.

    private static readonly Stone[] _sides = [Stone.North, Stone.East, Stone.South, Stone.West];

    public override int Game => 11;

    public override string File => "content/pier/urchin/levels.scene";

    public override Type Level => typeof(LevelLoader);

    public override int Count => 200;

    public override IEnumerable<GeneratedLevel> Handmade =>
    [
        new("## ## ## ## ## / sE EW* -- EW* gW / ## ## EW* ## ##", "c3N", 1),
        new("## ## ## ## / sE ES*@! ## ## / ## NW*@! EW*! gW", "b2@ b3@", 2),
        new("sS -- ## gS / -- ## ES NW / NS* NE* EW* NW", "a3N b3W c3W d3W", 3),
    ];

    public override IEnumerable<GeneratedLevel> Generate(Random random)
    {
        for (int level = 4; ; level++)
            yield return UntilMade(() => Try(random, level));
    }

    /// <summary>How many moves the shortest solution of a level must have. Later levels need more, but every fifth level is easier.</summary>
    /// <param name="level">The level's number, from 1.</param>
    private static int SolutionLength(int level)
    {
        double part = Math.Min(1, (level - 4) / 190.0);
        int length = (int)Math.Round(2 + (16 * Math.Pow(part, 0.8)));
        return level % 5 == 0 ? Math.Max(2, length * 2 / 3) : length;
    }

    /// <summary>Makes one random level; null if that fails, if its solution is monotonous, or if the shortest solution hasn't the right length.</summary>
    /// <param name="level">The level's number, from 1. Later levels have larger boards.</param>
    private static GeneratedLevel? Try(Random random, int level)
    {
        int length = SolutionLength(level);
        (int columns, int rows) = level switch
        {
            < 8 => (4, 3),
            < EveryRoadPays => random.Next(2) == 0 ? (4, 3) : (5, 3),
            < LargeBoards => random.Next(3) == 0 ? (4, 4) : (5, 3),
            _ => random.Next(4) == 0 ? (5, 3) : (5, 4),
        };
        var rules = new UrchinRules(columns, rows);
        if (SolvedBoard(rules, random, level) is not { } solved || GoBack(rules, solved, length, random) is not { } start)
            return null;
        if (level <= EveryRoadPays && !IsEveryRoadFull(rules, start))
            return null;
        List<UrchinMove>? way = Search.Shortest(start, rules.Moves,
            board => rules.Road(board) is { IsComplete: true, Starfish: UrchinRules.MaxStarfish }, MostBoards);
        if (way == null || way.Count != length || IsMonotonous(rules, way))
            return null;
        return new GeneratedLevel(rules.Write(start), string.Join(' ', way), level);
    }

    /// <summary>
    /// Makes a random board, as <see cref="UrchinRules"/> has it, with a complete road from the urchin to the pool. Null if the road has got stuck between its
    /// own stones.
    /// </summary>
    /// <param name="level">The level's number, from 1. Later levels can have longer roads.</param>
    private static string? SolvedBoard(UrchinRules rules, Random random, int level)
    {
        int cells = rules.Columns * rules.Rows;
        var road = new List<int> { random.Next(cells) };
        int length = random.Next(5, Math.Min(cells - 3, 6 + (level / 25)) + 1);
        var ways = new List<Stone>();
        while (road.Count < length)
        {
            Stone[] open = [.. _sides.Where(side => rules.Beside(road[^1], side) is >= 0 and var next && !road.Contains(next))];
            if (open.Length == 0)
                return null;
            ways.Add(open[random.Next(open.Length)]);
            road.Add(rules.Beside(road[^1], ways[^1]));
        }

        // Most early boards have only one kind of stones: those that turn, or those that slide.
        bool hasTurns = level >= StonesSlideAndTurn ? random.Next(3) > 0 : level >= EveryRoadPays || level % 2 == 0;
        bool hasSlides = level >= EveryRoadPays || level % 2 == 1 || level % 4 == 0;
        var board = new Stone[cells];
        Array.Fill(board, Stone.Stuck);
        for (int i = 1; i < road.Count - 1; i++)
            board[road[i]] = UrchinRules.Opposite(ways[i - 1]) | ways[i] | RandomManner();
        board[road[0]] = Stone.Start | Stone.Stuck | ways[0];
        board[road[^1]] = Stone.Goal | Stone.Stuck | UrchinRules.Opposite(ways[^1]);
        int[] inner = [.. road[1..^1]];
        random.Shuffle(inner);
        foreach (int cell in inner.Take(UrchinRules.MaxStarfish))
            board[cell] |= Stone.Starfish;

        int[] others = [.. Enumerable.Range(0, cells).Except(road)];
        random.Shuffle(others);
        int gaps = hasSlides ? random.Next(1, 4) : 0;
        for (int i = 0; i < others.Length; i++)
        {
            if (i < gaps)
                board[others[i]] = Stone.Gap;
            else if (random.Next(3) > 0)
                board[others[i]] = RandomGroove() | RandomManner();
        }

        return string.Concat(board.Select(stone => (char)stone));

        Stone RandomGroove()
        {
            int first = random.Next(4);
            return _sides[first] | _sides[(first + random.Next(1, 4)) % 4];
        }

        Stone RandomManner()
        {
            bool turns = hasTurns && random.Next(5) < 2;
            if (!hasSlides)
                return Stone.Stuck | (random.Next(4) > 0 ? Stone.Turns : 0);
            return turns ? Stone.Turns | (level >= StonesSlideAndTurn && random.Next(2) == 0 ? 0 : Stone.Stuck) : random.Next(8) == 0 ? Stone.Stuck : 0;
        }
    }

    /// <summary>
    /// Returns a board, as <see cref="UrchinRules"/> has it, from which this number of moves leads to the solved one; null if none was found. Its shortest
    /// solution may still have fewer moves.
    /// </summary>
    private static string? GoBack(UrchinRules rules, string solved, int moves, Random random)
    {
        var known = new HashSet<string> { solved };
        List<string> edge = [solved];
        for (int i = 0; i < moves; i++)
        {
            List<string> next = [];
            foreach (string board in edge)
            {
                foreach (string before in PreviousBoards(rules, board))
                {
                    if (known.Add(before) && !rules.Road(before).IsComplete)
                        next.Add(before);
                }
            }

            if (next.Count == 0 || known.Count > MostBoards)
                return null;
            edge = next;
        }

        return edge[random.Next(edge.Count)];
    }

    /// <summary>Returns all boards, as <see cref="UrchinRules"/> has them, from which one move leads to this one.</summary>
    private static IEnumerable<string> PreviousBoards(UrchinRules rules, string board)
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

    /// <summary>Whether every road that the player can build from this board leads over all starfish. False also if too many boards can be reached.</summary>
    /// <param name="start">The board, as <see cref="UrchinRules"/> has it.</param>
    private static bool IsEveryRoadFull(UrchinRules rules, string start)
    {
        var known = new HashSet<string> { start };
        var open = new Queue<string>(known);
        while (open.TryDequeue(out string? board) && known.Count < MostBoards)
        {
            if (rules.Road(board) is { IsComplete: true, Starfish: < UrchinRules.MaxStarfish })
                return false;
            foreach ((_, string next) in rules.Moves(board))
            {
                if (known.Add(next))
                    open.Enqueue(next);
            }
        }

        return open.Count == 0;
    }

    /// <summary>
    /// Whether a solution turns one stone three times or more, or, if it has at least four moves, slides the same stone in more than half of them.
    /// </summary>
    /// <param name="way">The solution.</param>
    private static bool IsMonotonous(UrchinRules rules, List<UrchinMove> way)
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
