using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>
/// Arranges the children of an object in rows, from the upper left corner, and calls each after its place: 0,0 and 0,1 and so on.
/// Whoever asks for a place that isn't there gets nothing, and a line in the log.
/// </summary>
public sealed partial class GridSystem : Component
{
    public Node parentObject = null!;
    public int rows;
    public int cols;

    private static readonly (string Name, int Row, int Column)[] _straight = [("up", -1, 0), ("down", 1, 0), ("left", 0, -1), ("right", 0, 1)];

    private Node[,]? _grid;

    /// <summary>Its cells, by row and column; null if there aren't as many children as places.</summary>
    public Node[,]? grid => _grid ??= Build();

    /// <returns>-1, -1 for what isn't the name of a place.</returns>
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

    /// <summary>By the words up, down, left and right.</summary>
    public IReadOnlyDictionary<string, Node> GetNeighbors(string name) => Around(name, _straight);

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
