using Engine;

namespace Quor_Common.Quor_Level_735;

// More ways to get cells. Not used by the level yet.
public sealed partial class GridSystem
{
    private static readonly (string Name, int Row, int Column)[] _slanted = [("top-left", -1, -1), ("top-right", -1, 1), ("bottom-left", 1, -1), ("bottom-right", 1, 1)];

    /// <summary>
    /// Returns the up to eight cells around a cell. The keys are the directions up, down, left, right, top-left, top-right, bottom-left and bottom-right.
    /// </summary>
    /// <param name="name">Name of the cell: row and column from 0 at the upper left, such as 1,4.</param>
    public IReadOnlyDictionary<string, Node> GetSurroundings(string name) => Around(name, [.. _slanted, .. _straight]);

    /// <summary>Returns all cells of the row to which the cell with this name belongs; null if there is no such cell.</summary>
    public Node[]? GetRowElements(string name) => Line(name, "row", cols, static (place, i) => (place.Row, i));

    /// <summary>Returns all cells of the column to which the cell with this name belongs; null if there is no such cell.</summary>
    public Node[]? GetColumnElements(string name) => Line(name, "column", rows, static (place, i) => (i, place.Column));

    public Node[] GetAllElements() => grid == null ? [] : [.. grid.Cast<Node>()];

    private Node[]? Line(string name, string kind, int length, Func<(int Row, int Column), int, (int Row, int Column)> at)
    {
        (int Row, int Column) place = ConvertNameToCoordinates(name);
        if (IsValidCoordinates(place) && grid is { } cells)
            return [.. Enumerable.Range(0, length).Select(i => at(place, i)).Select(cell => cells[cell.Row, cell.Column])];
        Log.Write($"Invalid item name or coordinates: {name}. Cannot fetch {kind}.");
        return null;
    }
}
