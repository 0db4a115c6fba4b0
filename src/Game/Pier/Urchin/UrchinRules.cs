namespace Quor_Common.Earned_Coins.P11;

/// <summary>
/// The rules of Urchin Home, for the game and for the search for solutions: stones slide into gaps and some turn, until their grooves form a road from the
/// urchin to its pool. A board is a string that has a <see cref="Stone"/> as the character for each cell, row by row from the top. Cells are indices into it.
/// </summary>
public sealed class UrchinRules(int columns, int rows)
{
    public const int MaxStarfish = 3; // In a level.

    /// <summary>
    /// What each letter adds to a cell in the text of a level, such as <c>Es EW / -- NS@</c>: <c>N E S W</c> a side of its groove, <c>s</c> the urchin,
    /// <c>g</c> its pool, <c>*</c> a starfish; <c>@</c>: the stone can be turned, <c>!</c>: it can't slide. A gap is written as <c>--</c>, a rock as <c>##</c>.
    /// </summary>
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

    /// <summary>
    /// Reads the text of a level, such as <c>Es EW / -- NS@</c>: spaces part the cells, slashes the rows. <see cref="Letters"/> tells what each letter means.
    /// </summary>
    /// <param name="board">Gets the level's board.</param>
    /// <returns>The rules for boards of this size.</returns>
    public static UrchinRules Read(string text, out string board)
    {
        string[][] rows = [.. text.Split('/').Select(row => row.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        board = string.Concat(rows.SelectMany(row => row)
            .Select(cell => (char)cell.Aggregate(Stone.Gap, (stone, letter) => stone | Letters.GetValueOrDefault(letter))));
        return new UrchinRules(rows[0].Length, rows.Length);
    }

    /// <summary>Returns a board as the text of a level, such as <c>Es EW / -- NS@</c>, which <see cref="Read"/> reads.</summary>
    /// <param name="board">A <see cref="Stone"/> as the character for each cell, row by row from the top.</param>
    public string Write(string board) => string.Join(" / ", board.Chunk(Columns).Select(row => string.Join(' ', row.Select(stone => Write((Stone)stone)))));

    /// <summary>Returns the index of the cell that lies beside another on the given side; -1 if the board ends there.</summary>
    /// <param name="side">One of the four sides of a cell, such as <see cref="Stone.North"/> for the upper one.</param>
    public int Beside(int cell, Stone side) => side switch
    {
        Stone.North when cell >= Columns => cell - Columns,
        Stone.East when (cell + 1) % Columns != 0 => cell + 1,
        Stone.South when cell < Columns * (Rows - 1) => cell + Columns,
        Stone.West when cell % Columns != 0 => cell - 1,
        _ => -1,
    };

    public static Stone Opposite(Stone side) => (Stone)(((int)side << 2 | (int)side >> 2) & (int)Stone.Sides);

    /// <summary>Returns what a stone is after a turn by a quarter clockwise: its groove joins other sides.</summary>
    public static Stone Turned(Stone stone)
    {
        int sides = (int)(stone & Stone.Sides);
        return (stone & ~Stone.Sides) | (Stone)((sides << 1 | sides >> 3) & (int)Stone.Sides);
    }

    /// <summary>Whether the cell with this index has a stone that can slide, and the next cell on this side is a gap.</summary>
    /// <param name="board">A <see cref="Stone"/> as the character for each cell, row by row from the top.</param>
    /// <param name="side">One of the four sides of a cell, such as <see cref="Stone.North"/> for the upper one.</param>
    public bool CanSlide(string board, int cell, Stone side) =>
        board[cell] != (char)Stone.Gap && ((Stone)board[cell] & Stone.Stuck) == 0 && Beside(cell, side) is >= 0 and var to && board[to] == (char)Stone.Gap;

    /// <summary>Returns the board after the stone with this index has slid into the gap on this side. Doesn't check whether that is possible.</summary>
    /// <param name="board">A <see cref="Stone"/> as the character for each cell, row by row from the top.</param>
    /// <param name="side">One of the four sides of a cell, such as <see cref="Stone.North"/> for the upper one.</param>
    public string Slide(string board, int cell, Stone side)
    {
        Span<char> next = stackalloc char[board.Length];
        board.CopyTo(next);
        int to = Beside(cell, side);
        (next[to], next[cell]) = (next[cell], next[to]);
        return new string(next);
    }

    /// <summary>Returns the board after the stone in one cell has turned by a quarter clockwise.</summary>
    /// <param name="board">A <see cref="Stone"/> as the character for each cell, row by row from the top.</param>
    /// <param name="cell">Index of the cell in the board.</param>
    public static string Turn(string board, int cell)
    {
        Span<char> next = stackalloc char[board.Length];
        board.CopyTo(next);
        next[cell] = (char)Turned((Stone)board[cell]);
        return new string(next);
    }

    /// <summary>Returns the board after a move, which must be possible.</summary>
    /// <param name="board">A <see cref="Stone"/> as the character for each cell, row by row from the top.</param>
    public string After(string board, UrchinMove move)
    {
        int cell = (move.Row * Columns) + move.Column;
        return move.Side == Stone.Gap ? Turn(board, cell) : Slide(board, cell, move.Side);
    }

    /// <summary>Returns all moves that the player can make, each with the board that follows. There are none once the road is complete.</summary>
    /// <param name="board">A <see cref="Stone"/> as the character for each cell, row by row from the top.</param>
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

    /// <summary>Follows the grooves from the urchin, as far as each leads on into the next.</summary>
    /// <param name="board">A <see cref="Stone"/> as the character for each cell, row by row from the top.</param>
    /// <param name="cells">If given, the cells of this road are added to it, that of the urchin first.</param>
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

/// <summary>What <see cref="UrchinRules.Road"/> has found.</summary>
/// <param name="IsComplete">Whether the road leads to the pool.</param>
/// <param name="Starfish">How many starfish lie on it.</param>
public readonly record struct UrchinRoad(bool IsComplete, int Starfish);
