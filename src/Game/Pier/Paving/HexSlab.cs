namespace Quor_Common.Earned_Coins.P10;

/// <summary>A slab of Crazy Paving, as a level describes it. It covers several hexagonal cells.</summary>
/// <param name="Cells">The cells that the slab covers in the solution. The first is its middle, by which it is placed.</param>
/// <param name="Tray">The cell of the tray on which its middle lies until the player takes the slab.</param>
/// <param name="IsExtra">Whether the slab isn't part of the solution, so no hint shows it.</param>
public sealed record HexSlab(HexCell[] Cells, HexCell Tray, bool IsExtra = false)
{
    /// <summary>
    /// The cells that the slab covers if its middle lies on a given cell. The slab keeps its shape, but the rows of its cells can shift, since odd
    /// columns of the grid lie half a cell higher.
    /// </summary>
    public HexCell[] CellsAt(HexCell centre)
    {
        int columns = centre.Column - Cells[0].Column, rows = centre.Row - Cells[0].Row;
        int shift = !HexCell.IsOdd(columns) ? 0 : HexCell.IsOdd(centre.Column) ? 1 : -1;
        return [.. Cells.Select(cell => new HexCell(cell.Column + columns, cell.Row + rows + (HexCell.IsOdd(cell.Column - Cells[0].Column) ? shift : 0)))];
    }

    /// <summary>Whether another slab has the same shape, and lists its cells in the same order. Then each can take the other's place.</summary>
    public bool HasSameShape(HexSlab other) => CellsAt(other.Cells[0]).SequenceEqual(other.Cells);

    /// <summary>
    /// Reads a slab from a level: its cells in the solution, then its place in the tray, joined by hyphens, as in <c>3,1-3,0-3,2-7,2</c>. Each is
    /// <c>column,row</c>. A last <c>-r</c> marks a slab that isn't part of the solution; its cells only tell its shape.
    /// </summary>
    public static HexSlab Read(string text)
    {
        string[] parts = text.Split('-');
        bool isExtra = parts[^1] == "r";
        HexCell[] cells = [.. parts[..^(isExtra ? 1 : 0)].Select(HexCell.Read)];
        return new HexSlab(cells[..^1], cells[^1], isExtra);
    }

    public override string ToString() => $"{string.Join('-', Cells)}-{Tray}{(IsExtra ? "-r" : "")}";
}
