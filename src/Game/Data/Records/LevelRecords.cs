using Engine;

namespace Korb_Mirel;

/// <summary>The player's best time in a level, and their first one, which in spite of its name is <c>lastTimeCompletion</c>. Both in seconds.</summary>
[Savable]
public sealed class BestTimeCompletion
{
    public bool initialCheck; // Whether the player has completed the level, so that the times are valid.
    public int bestTimeCompletion;
    public int lastTimeCompletion;
}

/// <summary>A level that the player has completed, and their best time there, in seconds. The level's number is counted from 1 through all chapters.</summary>
[Savable]
public sealed class LevelCompletionData
{
    public int LevelNo;
    public int LevelTime;
}

/// <summary>A downloaded level, and the name of its folder in the download cache. Saved, so that the player can delete single levels.</summary>
[Savable]
public sealed class LevelFolder
{
    public int Level;
    public string Folder = "";

    public LevelFolder() { }

    public LevelFolder(int level, string folder) => (Level, Folder) = (level, folder);
}
