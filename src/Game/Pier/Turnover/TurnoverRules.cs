namespace Quor.ExtraPuzzle_2;

/// <summary>
/// What becomes of a tray of tarts when it is turned. A tray is square and written row by row from the top, without gaps: a digit is a tart of
/// that filling, <see cref="Bun"/> a stale bun, <see cref="Nothing"/> an empty place.
/// </summary>
public static class TurnoverRules
{
    public const char Nothing = '.', Bun = '#';

    private static readonly TurnoverMove[] _moves = Enum.GetValues<TurnoverMove>();

    public static int SizeOf(string tray) => (int)Math.Sqrt(tray.Length);

    /// <summary>Buns may stay.</summary>
    public static bool IsWon(string tray) => !tray.AsSpan().ContainsAnyInRange('0', '9');

    public static IEnumerable<(TurnoverMove Move, string Next)> Moves(string tray) => _moves.Select(move => (move, After(tray, move)));

    /// <summary>Turned, fallen, and sold until it is still.</summary>
    public static string After(string tray, TurnoverMove move)
    {
        int size = SizeOf(tray);
        char[] cells = Turned(tray, move);
        while (Fall(cells, size) && Sell(cells, size))
        {
        }

        return new string(cells);
    }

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

    /// <returns>Whether anything did.</returns>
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

    /// <summary>Three of a filling go, in a line or round a corner: one of them touches the other two.</summary>
    /// <returns>Whether any did.</returns>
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
