using Engine;

namespace Korb_Mirel;

/// <summary>A level's times, in whole seconds.</summary>
[Savable]
public sealed class BestTimeCompletion
{
    public bool initialCheck; // There is a time.
    public int bestTimeCompletion;
    public int lastTimeCompletion;
}

[Savable]
public sealed class LevelCompletionData
{
    public int LevelNo;
    public int LevelTime;
}

/// <summary>Where the files of a downloaded level lie.</summary>
[Savable]
public sealed class LevelFolder
{
    public int Level;
    public string Folder = "";

    public LevelFolder() { }

    public LevelFolder(int level, string folder) => (Level, Folder) = (level, folder);
}
