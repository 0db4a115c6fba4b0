namespace Quor_Common.EyesBlade;

/// <summary>Who stands where.</summary>
public sealed partial class Manager
{
    public readonly int[,] levelMat = new int[GameData.rows, GameData.cols];
    internal readonly Box?[,] presentObjects = new Box?[GameData.rows, GameData.cols];
    internal readonly Box?[,] props = new Box?[GameData.rows, GameData.cols];

    /// <summary>Everything that the level was built of.</summary>
    internal readonly List<Box> TotalBoxes = [];

    public Box? getBox(int row, int col) => GameData.IsOnBoard(row, col) ? presentObjects[row, col] : null;

    public bool isAnyObjectInCell(int i, int j) => getBox(i, j) != null;

    public Box? getPropsBox(int row, int col) => GameData.IsOnBoard(row, col) ? props[row, col] : null;

    public void setValuesDataOnMatrix(Box box, int i, int j)
    {
        presentObjects[i, j] = box;
        (box.i, box.j) = (i, j);
    }

    public void setValuesDataOnPropsMatrix(Box box, int i, int j)
    {
        props[i, j] = box;
        (box.i, box.j) = (i, j);
    }

    public void removeValuesFromMatrix(Box box)
    {
        if (presentObjects[box.i, box.j] == box)
            presentObjects[box.i, box.j] = null;
    }

    public Box getLevelObjects(int objectId) => levelObjects[objectId];

    /// <summary>The first thing below a cell.</summary>
    public Box? FindLowestEmptyRow(int startRow, int col)
    {
        for (int row = startRow + 1; row < GameData.rows; row++)
        {
            if (presentObjects[row, col] is { } box)
                return box;
        }

        return null;
    }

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
    /// Builds the yard. Codes from 1 to 99 are the numbers of pieces, 0 is nothing, what is below 0 is panelling. From 100 on they are a chute's
    /// entry, from 200 on a crane; less than nothing of the same size, its exit and its switch.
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

    /// <summary>Which piece a code of a level means.</summary>
    internal static int PieceIndexOf(int code) => code switch
    {
        >= 200 => Crane,
        <= -200 => CraneSwitch,
        >= 100 => ChuteEntry,
        <= -100 => ChuteExit,
        < 0 => 0,
        _ => code,
    };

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
