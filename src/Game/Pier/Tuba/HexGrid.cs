using System.Numerics;

namespace Quor_Common.Quor_Extra_9;

/// <summary>One place for a bubble. Rows are counted down from the highest.</summary>
public readonly record struct Cell(int Column, int Row);

/// <summary>Cells in rows, every other row shifted by half a cell.</summary>
/// <param name="First">The centre of the highest cell on the left.</param>
public readonly record struct HexGrid(Vector2 First)
{
    public const float Width = 0.65f, Height = 0.5f;

    public Vector2 CentreOf(Cell cell) => First + new Vector2((cell.Column * Width) + Shift(cell.Row), -cell.Row * Height);

    public Cell CellAt(Vector2 place)
    {
        int row = (int)MathF.Round((First.Y - place.Y) / Height);
        return new Cell((int)MathF.Round((place.X - First.X - Shift(row)) / Width), row);
    }

    /// <summary>The six that touch it, on the left first.</summary>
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
