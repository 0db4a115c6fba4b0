using Engine;

namespace Korb_Mirel;

/// <summary>Where downloaded levels lie.</summary>
public sealed partial class DataManager
{
    public void AddLevelFolderName(int level, string folderName) => AddDeleteFolderData(level, folderName);

    /// <summary>Remembers where a downloaded level lies. Its first folder counts.</summary>
    public void AddDeleteFolderData(int level, string folder)
    {
        List<LevelFolder> known = gameData.levelAndFolders ??= [];
        if (known.Exists(entry => entry.Level == level))
        {
            Log.Write($"Level {level} lies in another folder already");
            return;
        }

        known.Add(new LevelFolder(level, folder));
        SaveGameData();
    }
}
