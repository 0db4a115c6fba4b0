namespace Quor_Common.Earned_Coins.P10;

/// <summary>A slab of several cells as a level describes it.</summary>
/// <param name="Cells">Where it lies in the solution, its middle first.</param>
/// <param name="Tray">Where it waits.</param>
/// <param name="IsExtra">No hint shows it.</param>
public sealed record HexSlab(HexCell[] Cells, HexCell Tray, bool IsExtra = false)
{
    /// <summary>The cells that it covers when its middle lies on another. It never turns, but in columns of the other kind its neighbours are half a cell off.</summary>
    public HexCell[] At(HexCell centre)
    {
        int columns = centre.Column - Cells[0].Column, rows = centre.Row - Cells[0].Row;
        int shift = !HexCell.IsOdd(columns) ? 0 : HexCell.IsOdd(centre.Column) ? 1 : -1;
        return [.. Cells.Select(cell => new HexCell(cell.Column + columns, cell.Row + rows + (HexCell.IsOdd(cell.Column - Cells[0].Column) ? shift : 0)))];
    }

    /// <summary>Whether another has the same shape, cell for cell.</summary>
    public bool IsLike(HexSlab other) => At(other.Cells[0]).SequenceEqual(other.Cells);

    public static HexSlab Read(string text)
    {
        string[] parts = text.Split('-');
        bool isExtra = parts[^1] == "r";
        HexCell[] cells = [.. parts[..^(isExtra ? 1 : 0)].Select(HexCell.Read)];
        return new HexSlab(cells[..^1], cells[^1], isExtra);
    }

    public override string ToString() => $"{string.Join('-', Cells)}-{Tray}{(IsExtra ? "-r" : "")}";
}
