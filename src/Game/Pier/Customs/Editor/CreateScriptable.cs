using Engine;
using Korb_Mirel;

/// <summary>Saves and reads the level that the player has built in the editor of Held at Customs. There is only one: a new one replaces the last.</summary>
public static class CreateScriptable
{
    private const string RecordName = "Packed Yard";

    private static BoxMatrixData? _data;

    /// <summary>The level of Held at Customs that the player has built, read from its file if needed. Null if there is none.</summary>
    public static BoxMatrixData? boxMatrixData => _data ??= Read();

    /// <param name="matrix">Code of each cell, by row and column.</param>
    /// <param name="destroyableObjects">Number of crates.</param>
    /// <param name="levelNumber">Only written to the log.</param>
    public static void createScriptable(int[,] matrix, int destroyableObjects, int levelNumber)
    {
        var level = new BoxMatrixData();
        level.setMatrix(matrix);
        level.setDestroyableObjects(destroyableObjects);
        _data = level;
        Log.Write($"Assets/EarneMiniGames/Eyes Blate/Levels/level_{levelNumber}.asset");
        BaseDataManager.Saves.Save(RecordName, level);
    }

    private static BoxMatrixData? Read()
    {
        var level = new BoxMatrixData();
        return BaseDataManager.Saves.Load(RecordName, ref level) is RecordFate.Read or RecordFate.Restored ? level : null;
    }
}
