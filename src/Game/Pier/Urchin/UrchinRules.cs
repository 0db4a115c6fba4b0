namespace Quor_Common.Earned_Coins.P11;

/// <summary>
/// Stones with grooves slide into gaps, and ringed ones turn, until a road leads from the urchin to his pool. A board is a text with a
/// <see cref="Stone"/> in each place, row by row, so that boards can be compared.
/// </summary>
public sealed class UrchinRules(int columns, int rows)
{
    public const int MostStarfish = 3;

    /// <summary>How levels are written. A gap is <c>--</c>, a rock <c>##</c>.</summary>
    public static readonly IReadOnlyDictionary<char, Stone> Letters = new Dictionary<char, Stone>
    {
        ['N'] = Stone.North,
        ['E'] = Stone.East,
        ['S'] = Stone.South,
        ['W'] = Stone.West,
        ['s'] = Stone.Start | Stone.Stuck,
        ['g'] = Stone.Goal | Stone.Stuck,
        ['*'] = Stone.Starfish,
        ['@'] = Stone.Turns,
        ['!'] = Stone.Stuck,
        ['#'] = Stone.Stuck,
    };

    private static readonly Stone[] _sides = [Stone.North, Stone.East, Stone.South, Stone.West];

    public int Columns { get; } = columns;
    public int Rows { get; } = rows;

    public static UrchinRules Read(string text, out string board)
    {
        string[][] rows = [.. text.Split('/').Select(row => row.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        board = string.Concat(rows.SelectMany(row => row).Select(cell => (char)cell.Aggregate(Stone.Gap, (stone, letter) => stone | Letters.GetValueOrDefault(letter))));
        return new UrchinRules(rows[0].Length, rows.Length);
    }

    public string Write(string board) => string.Join(" / ", board.Chunk(Columns).Select(row => string.Join(' ', row.Select(stone => Write((Stone)stone)))));

    /// <summary>The cell beside another, or −1 beyond the edge.</summary>
    public int Beside(int cell, Stone side) => side switch
    {
        Stone.North when cell >= Columns => cell - Columns,
        Stone.East when (cell + 1) % Columns != 0 => cell + 1,
        Stone.South when cell < Columns * (Rows - 1) => cell + Columns,
        Stone.West when cell % Columns != 0 => cell - 1,
        _ => -1,
    };

    public static Stone Opposite(Stone side) => (Stone)(((int)side << 2 | (int)side >> 2) & (int)Stone.Sides);

    /// <summary>A quarter clockwise.</summary>
    public static Stone Turned(Stone stone)
    {
        int sides = (int)(stone & Stone.Sides);
        return (stone & ~Stone.Sides) | (Stone)((sides << 1 | sides >> 3) & (int)Stone.Sides);
    }

    public bool CanSlide(string board, int cell, Stone side) =>
        board[cell] != (char)Stone.Gap && ((Stone)board[cell] & Stone.Stuck) == 0 && Beside(cell, side) is >= 0 and var to && board[to] == (char)Stone.Gap;

    public string Slide(string board, int cell, Stone side)
    {
        Span<char> next = stackalloc char[board.Length];
        board.CopyTo(next);
        int to = Beside(cell, side);
        (next[to], next[cell]) = (next[cell], next[to]);
        return new string(next);
    }

    public static string Turn(string board, int cell)
    {
        Span<char> next = stackalloc char[board.Length];
        board.CopyTo(next);
        next[cell] = (char)Turned((Stone)board[cell]);
        return new string(next);
    }

    public string After(string board, UrchinMove move)
    {
        int cell = (move.Row * Columns) + move.Column;
        return move.Side == Stone.Gap ? Turn(board, cell) : Slide(board, cell, move.Side);
    }

    /// <summary>All that a player can do. Once a road is complete, the urchin has gone.</summary>
    public IEnumerable<(UrchinMove Move, string Next)> Moves(string board)
    {
        if (Road(board).IsComplete)
            yield break;
        for (int cell = 0; cell < board.Length; cell++)
        {
            if (((Stone)board[cell] & Stone.Turns) != 0)
                yield return (new UrchinMove(cell % Columns, cell / Columns, Stone.Gap), Turn(board, cell));
            foreach (Stone side in _sides)
            {
                if (CanSlide(board, cell, side))
                    yield return (new UrchinMove(cell % Columns, cell / Columns, side), Slide(board, cell, side));
            }
        }
    }

    /// <summary>Follows the grooves from the start, as far as they are joined.</summary>
    /// <param name="cells">Gets the cells that are passed, the start first.</param>
    public UrchinRoad Road(string board, List<int>? cells = null)
    {
        int cell = 0;
        while (((Stone)board[cell] & Stone.Start) == 0)
            cell++;
        Stone way = (Stone)board[cell] & Stone.Sides;
        int starfish = 0;
        cells?.Add(cell);
        while (Beside(cell, way) is >= 0 and var next && ((Stone)board[next] & Opposite(way)) != 0)
        {
            cell = next;
            cells?.Add(cell);
            var stone = (Stone)board[cell];
            if ((stone & Stone.Starfish) != 0)
                starfish++;
            if ((stone & Stone.Goal) != 0)
                return new UrchinRoad(IsComplete: true, starfish);
            way = stone & Stone.Sides & ~Opposite(way);
        }

        return new UrchinRoad(IsComplete: false, starfish);
    }

    private static string Write(Stone stone)
    {
        if ((stone & Stone.Sides) == 0)
            return stone == Stone.Gap ? "--" : "##";
        string ends = (stone & Stone.Start) != 0 ? "s" : (stone & Stone.Goal) != 0 ? "g" : "";
        bool isMarked = ends == "" && (stone & Stone.Stuck) != 0;
        string sides = string.Concat(_sides.Where(side => (stone & side) != 0).Select(side => $"{side}"[0]));
        return ends + sides + ((stone & Stone.Starfish) != 0 ? "*" : "") + ((stone & Stone.Turns) != 0 ? "@" : "") + (isMarked ? "!" : "");
    }
}

/// <summary>How far the road leads.</summary>
public readonly record struct UrchinRoad(bool IsComplete, int Starfish);
