namespace Quor.ExtraPuzzle_2;

/// <summary>
/// The rules of Turnover, for the search for solutions. The tray is a text with a character for each place, row by row from the top: the number of a tart's
/// filling, from 1, <see cref="Bun"/> or <see cref="Nothing"/>. There are as many rows as places in a row.
/// </summary>
public static class TurnoverRules
{
    public const char Nothing = '.', Bun = '#';

    private static readonly TurnoverMove[] _moves = Enum.GetValues<TurnoverMove>();

    /// <summary>The number of places in a row.</summary>
    /// <param name="tray">A character for each place, as <see cref="TurnoverRules"/> explains.</param>
    public static int SizeOf(string tray) => (int)Math.Sqrt(tray.Length);

    /// <summary>Whether all tarts are sold. Buns may be left.</summary>
    /// <param name="tray">A character for each place, as <see cref="TurnoverRules"/> explains.</param>
    public static bool IsWon(string tray) => !tray.AsSpan().ContainsAnyInRange('0', '9');

    public static IEnumerable<(TurnoverMove Move, string Next)> Moves(string tray) => _moves.Select(move => (move, After(tray, move)));

    /// <summary>Returns the tray after a move, when everything has fallen, and no three tarts of one filling touch any more.</summary>
    /// <param name="tray">A character for each place, as <see cref="TurnoverRules"/> explains.</param>
    public static string After(string tray, TurnoverMove move)
    {
        int size = SizeOf(tray);
        char[] cells = Turned(tray, move);
        while (Fall(cells, size) && Sell(cells, size))
        {
        }

        return new string(cells);
    }

    /// <summary>Whether nothing on the tray would fall or be sold without a move. Levels must begin like this.</summary>
    /// <param name="tray">A character for each place, as <see cref="TurnoverRules"/> explains.</param>
    public static bool IsAtRest(string tray)
    {
        char[] cells = tray.ToCharArray();
        return !Fall(cells, SizeOf(tray)) && !Sell(cells, SizeOf(tray));
    }

    private static char[] Turned(string tray, TurnoverMove move)
    {
        int size = SizeOf(tray);
        var turned = new char[tray.Length];
        for (int row = 0; row < size; row++)
        {
            for (int column = 0; column < size; column++)
            {
                (int fromRow, int fromColumn) = move switch
                {
                    TurnoverMove.Left => (column, size - 1 - row),
                    TurnoverMove.Right => (size - 1 - column, row),
                    _ => (size - 1 - row, column),
                };
                turned[(row * size) + column] = tray[(fromRow * size) + fromColumn];
            }
        }

        return turned;
    }

    /// <summary>Moves everything on the tray down to the lowest free places.</summary>
    /// <param name="cells">The characters of the tray, as <see cref="TurnoverRules"/> explains. They change.</param>
    /// <param name="size">Number of places in a row.</param>
    /// <returns>Whether anything has moved.</returns>
    private static bool Fall(char[] cells, int size)
    {
        bool hasFallen = false;
        for (int column = 0; column < size; column++)
        {
            int free = cells.Length - size + column;
            for (int cell = free; cell >= 0; cell -= size)
            {
                if (cells[cell] == Nothing)
                    continue;
                if (free != cell)
                {
                    (cells[free], cells[cell]) = (cells[cell], Nothing);
                    hasFallen = true;
                }

                free -= size;
            }
        }

        return hasFallen;
    }

    /// <summary>Removes each tart that touches two or more of its filling, and these with it. Their places are empty then.</summary>
    /// <param name="cells">The characters of the tray, as <see cref="TurnoverRules"/> explains. They change.</param>
    /// <param name="size">Number of places in a row.</param>
    /// <returns>Whether any were removed.</returns>
    private static bool Sell(char[] cells, int size)
    {
        Span<bool> sold = stackalloc bool[cells.Length];
        for (int cell = 0; cell < cells.Length; cell++)
        {
            if (!char.IsAsciiDigit(cells[cell]))
                continue;
            bool left = cell % size > 0 && cells[cell - 1] == cells[cell];
            bool right = cell % size < size - 1 && cells[cell + 1] == cells[cell];
            bool up = cell >= size && cells[cell - size] == cells[cell];
            bool down = cell < cells.Length - size && cells[cell + size] == cells[cell];
            if ((left ? 1 : 0) + (right ? 1 : 0) + (up ? 1 : 0) + (down ? 1 : 0) < 2)
                continue;
            sold[cell] = true;
            if (left)
                sold[cell - 1] = true;
            if (right)
                sold[cell + 1] = true;
            if (up)
                sold[cell - size] = true;
            if (down)
                sold[cell + size] = true;
        }

        for (int cell = 0; cell < cells.Length; cell++)
        {
            if (sold[cell])
                cells[cell] = Nothing;
        }

        return sold.Contains(true);
    }
}
