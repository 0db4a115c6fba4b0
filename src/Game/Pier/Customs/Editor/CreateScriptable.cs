using Engine;
using Korb_Mirel;

/// <summary>Makes a level of what lies in the editor. The last one is kept for the player, who may leave the editor in many ways.</summary>
public static class CreateScriptable
{
    private const string RecordName = "Packed Yard";

    private static BoxMatrixData? _data;

    /// <summary>The last that was made, also by a player who has come back since.</summary>
    public static BoxMatrixData? boxMatrixData => _data ??= Read();

    public static void createScriptable(int[,] matrix, int destroyableObjects, int levelNumber)
    {
        var level = new BoxMatrixData();
        level.setMatrix(matrix);
        level.setDestroyableObjects(destroyableObjects);
        _data = level;
        Save(level, $"Assets/EarneMiniGames/Eyes Blate/Levels/level_{levelNumber}.asset");
    }

    private static void Save(BoxMatrixData level, string path)
    {
        Log.Write(path);
        BaseDataManager.Saves.Save(RecordName, level);
    }

    private static BoxMatrixData? Read()
    {
        var level = new BoxMatrixData();
        return BaseDataManager.Saves.Load(RecordName, ref level) is RecordFate.Read or RecordFate.Restored ? level : null;
    }
}
