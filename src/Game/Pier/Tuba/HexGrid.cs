using System.Numerics;

namespace Quor_Common.Quor_Extra_9;

/// <summary>A cell of the board in the tuba games. It has room for one bubble. Columns count from the left, rows down from the highest, both from 0.</summary>
public readonly record struct Cell(int Column, int Row);

/// <summary>
/// The places of all cells in which bubbles hang in the tuba games, in units in the world. Within the board's object they are the same, since that lies at 0,0
/// whenever bubbles fly. Rows count from 0 at the top; odd ones are shifted to the right by half a cell.
/// </summary>
/// <param name="First">The middle of the first cell in row 0.</param>
public readonly record struct HexGrid(Vector2 First)
{
    public const float Width = 0.65f, Height = 0.5f; // Units from one cell to the next, and from row to row.

    public Vector2 CentreOf(Cell cell) => First + new Vector2((cell.Column * Width) + Shift(cell.Row), -cell.Row * Height);

    /// <summary>Returns the cell at a place in the world. Its numbers are negative beyond the left edge or above the highest row.</summary>
    public Cell CellAt(Vector2 place)
    {
        int row = (int)MathF.Round((First.Y - place.Y) / Height);
        return new Cell((int)MathF.Round((place.X - First.X - Shift(row)) / Width), row);
    }

    /// <summary>Returns the six cells around another, clockwise from the left one. Some may lie outside the board.</summary>
    public static Cell[] Around(Cell cell)
    {
        int left = cell.Column - 1 + (cell.Row & 1);
        return
        [
            new(cell.Column - 1, cell.Row), new(left, cell.Row - 1), new(left + 1, cell.Row - 1),
            new(cell.Column + 1, cell.Row), new(left + 1, cell.Row + 1), new(left, cell.Row + 1),
        ];
    }

    private static float Shift(int row) => (row & 1) * Width / 2;
}
