using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>
/// A grid whose cells are the children of an object, row by row from the upper left corner. Each cell is renamed after its row and column: 0,0 then 0,1 and so
/// on. For a name without a cell, the methods return null or an empty dictionary, and write a line into the log.
/// </summary>
public sealed partial class GridSystem : Component
{
    /// <summary>The object whose children are the cells. It must have as many as <see cref="rows"/> and <see cref="cols"/> make.</summary>
    public Node parentObject = null!;
    public int rows;
    public int cols;

    private static readonly (string Name, int Row, int Column)[] _straight = [("up", -1, 0), ("down", 1, 0), ("left", 0, -1), ("right", 0, 1)];

    private Node[,]? _grid;

    /// <summary>The cells as [row, column], from 0 at the upper left. Null if <see cref="parentObject"/> hasn't the right number of children.</summary>
    public Node[,]? grid => _grid ??= Build();

    /// <summary>Reads row and column from a cell's name, such as 1,4. Doesn't check whether there is such a cell.</summary>
    /// <returns>-1 for both if the name has another form.</returns>
    public static (int Row, int Column) ConvertNameToCoordinates(string name)
    {
        if (name is not { Length: >= 3 } || name[1] != ',')
            return Refuse("Name should be in the format 'row,col'.");
        string[] parts = name.Split(',');
        return parts.Length == 2 && int.TryParse(parts[0], out int row) && int.TryParse(parts[1], out int column)
            ? (row, column)
            : Refuse("Both row and column must be valid integers.");

        (int Row, int Column) Refuse(string reason)
        {
            Log.Write($"Invalid name format: {name}. {reason}");
            return (-1, -1);
        }
    }

    public bool IsValidCoordinates((int Row, int Column) place) => place.Row >= 0 && place.Row < rows && place.Column >= 0 && place.Column < cols;

    /// <summary>
    /// Returns the cells next to a cell. The keys are the words up, down, left and right; at the grid's edge, some are missing.
    /// </summary>
    /// <param name="name">Name of the cell: row and column from 0 at the upper left, such as 1,4.</param>
    public IReadOnlyDictionary<string, Node> GetNeighbors(string name) => Around(name, _straight);

    /// <summary>Returns the cell with this name; null if there is none.</summary>
    /// <param name="name">Row and column from 0 at the upper left, such as 1,4.</param>
    public Node? GetElement(string name) => Find(name) is { } place ? grid?[place.Row, place.Column] : null;

    private Dictionary<string, Node> Around(string name, (string Name, int Row, int Column)[] ways)
    {
        var found = new Dictionary<string, Node>();
        if (Find(name) is not { } place || grid == null)
            return found;
        foreach ((string way, int row, int column) in ways)
        {
            if (IsValidCoordinates((place.Row + row, place.Column + column)))
                found[way] = grid[place.Row + row, place.Column + column];
        }

        return found;
    }

    private (int Row, int Column)? Find(string name)
    {
        (int Row, int Column) place = ConvertNameToCoordinates(name);
        if (IsValidCoordinates(place))
            return place;
        Log.Write($"Invalid coordinates: {place}. Index is out of bounds.");
        return null;
    }

    private Node[,]? Build()
    {
        if (parentObject.Children.Count != rows * cols)
        {
            Log.Write($"Child count ({parentObject.Children.Count}) does not match grid dimensions ({rows}x{cols}).");
            return null;
        }

        var cells = new Node[rows, cols];
        for (int i = 0; i < rows * cols; i++)
        {
            Node cell = cells[i / cols, i % cols] = parentObject.Children[i];
            cell.Name = $"{i / cols},{i % cols}";
        }

        return cells;
    }
}
