using Engine;

namespace Quor_Common.EyesBlade;

public sealed partial class LevelCreatingManager
{
    public int levelNumber = 1;

    /// <summary>Writes the code of each cell to the log.</summary>
    public void printMatrix()
    {
        for (int row = 0; row < GameData.rows; row++)
        {
            for (int col = 0; col < GameData.cols; col++)
                Log.Write($"[{row}][{col}]: {_codes[row, col]}");
        }
    }

    /// <summary>Saves what lies in the grid as the player's own level.</summary>
    public void createLevel()
    {
        Scan();
        CreateScriptable.createScriptable(_codes, destroyableObjects, levelNumber);
    }
}
