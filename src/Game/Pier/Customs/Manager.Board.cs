// The board: which piece lies in which cell, and how a level's codes become pieces.
namespace Quor_Common.EyesBlade;

public sealed partial class Manager
{
    public readonly int[,] levelMat = new int[GameData.rows, GameData.cols]; // Codes of the level at its start; see Build.
    internal readonly Box?[,] presentObjects = new Box?[GameData.rows, GameData.cols]; // The piece that fills each cell now.
    internal readonly Box?[,] props = new Box?[GameData.rows, GameData.cols]; // Pieces that don't fill their cell, such as brushes.

    /// <summary>All pieces that the level began with, also those that have disappeared since.</summary>
    internal readonly List<Box> TotalBoxes = [];

    /// <returns>The piece that fills a cell; null if there is none, or outside the board.</returns>
    public Box? getBox(int row, int col) => GameData.IsOnBoard(row, col) ? presentObjects[row, col] : null;

    public bool isAnyObjectInCell(int row, int column) => getBox(row, column) != null;

    /// <returns>The piece that lies in a cell without filling it, such as a brush; null if there is none, or outside the board.</returns>
    public Box? getPropsBox(int row, int col) => GameData.IsOnBoard(row, col) ? props[row, col] : null;

    /// <summary>
    /// Enters in the data of the board that a piece of Held at Customs lies in a cell; doesn't move it on the screen. Its last cell must be emptied before, by
    /// <see cref="removeValuesFromMatrix"/>.
    /// </summary>
    /// <param name="row">From 0 at the top.</param>
    public void setValuesDataOnMatrix(Box box, int row, int column)
    {
        presentObjects[row, column] = box;
        (box.i, box.j) = (row, column);
    }

    /// <summary>
    /// Enters in the data of the board that a piece lies in a cell without filling it, as brushes do: another piece can be there, too. Doesn't move it on the
    /// screen.
    /// </summary>
    /// <param name="row">From 0 at the top.</param>
    public void setValuesDataOnPropsMatrix(Box box, int row, int column)
    {
        props[row, column] = box;
        (box.i, box.j) = (row, column);
    }

    /// <summary>Marks the cell that a piece fills as empty in the data of the board. Called before the piece moves or disappears.</summary>
    public void removeValuesFromMatrix(Box box)
    {
        if (presentObjects[box.i, box.j] == box)
            presentObjects[box.i, box.j] = null;
    }

    /// <returns>Template of a piece.</returns>
    /// <param name="objectId">Index in <see cref="levelObjects"/>.</param>
    public Box getLevelObjects(int objectId) => levelObjects[objectId];

    /// <summary>Returns the first piece below a cell, not an empty row as the name says. Null if all cells below are empty.</summary>
    public Box? FindLowestEmptyRow(int startRow, int col)
    {
        for (int row = startRow + 1; row < GameData.rows; row++)
        {
            if (presentObjects[row, col] is { } box)
                return box;
        }

        return null;
    }

    /// <summary>
    /// Takes over the number of crates in a level, and its codes, which say what lies in each cell. <see cref="Build"/> then creates the pieces.
    /// </summary>
    internal void ReadLevel(BoxMatrixData level)
    {
        for (int row = 0; row < GameData.rows; row++)
        {
            for (int col = 0; col < GameData.cols; col++)
                levelMat[row, col] = level.getMatrixAt(row, col);
        }

        destroyedObjects = 0;
        destroyableObjectsCount = level.getDestroyableObject();
    }

    /// <summary>
    /// Creates the pieces of a level of Held at Customs from the codes in <see cref="levelMat"/>: 0 is an empty cell, 1 to 99 an index in
    /// <see cref="levelObjects"/>, −1 to −99 panelling, which is the wall round the open cells. 100 to 199 is the entry of a chute, from 200 on a crane. The
    /// exit of a chute has the code of its entry with a minus, and the switch of a crane that of the crane with a minus. Then lets the pieces fall.
    /// </summary>
    internal void Build()
    {
        Array.Clear(presentObjects);
        Array.Clear(props);
        for (int row = 0; row < GameData.rows; row++)
        {
            for (int col = 0; col < GameData.cols; col++)
            {
                if (levelMat[row, col] is not 0 and int value)
                    AddPiece(value, row, col);
            }
        }

        _cranes.Clear();
        _cranes.AddRange(TotalBoxes.Where(box => box.isMagnet));
        foreach (Box box in TotalBoxes)
        {
            if (box.isFrom)
                box.toBox = TotalBoxes.Find(other => other.isTo && other.code == -box.code);
            if (box.isMagnetSwitch)
                box.MagnetBox = TotalBoxes.Find(other => other.isMagnet && other.code == -box.code);
            box.SaveStart();
            box.startTriggers();
        }

        ApplyGravity();
    }

    /// <summary>Index in <see cref="levelObjects"/> of the piece that a cell's code stands for.</summary>
    /// <param name="code">As <see cref="Build"/> explains, but not 0, which is an empty cell.</param>
    internal static int PieceIndexOf(int code) => code switch
    {
        >= 200 => Crane,
        <= -200 => CraneSwitch,
        >= 100 => ChuteEntry,
        <= -100 => ChuteExit,
        < 0 => 0,
        _ => code,
    };

    /// <param name="value">The cell's code; see <see cref="Build"/>.</param>
    private void AddPiece(int value, int row, int col)
    {
        int piece = PieceIndexOf(value);
        Box box = CreatePiece(levelObjects[piece], row, col);
        if (piece is >= ChuteEntry and <= CraneSwitch)
            box.code = value;
        if (box.isProps)
            setValuesDataOnPropsMatrix(box, row, col);
        else
            setValuesDataOnMatrix(box, row, col);
        TotalBoxes.Add(box);
    }
}
