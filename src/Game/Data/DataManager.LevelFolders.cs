// Which folder of the cache holds which level, so that levels can be deleted.
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>The store of downloaded bundles. Null in a game without a server: then only what came with the game can be played.</summary>
    public IContentStore? Content
    {
        get => field ??= HomeServer.Content;
        set;
    }

    public void AddLevelFolderName(int level, string folderName) => AddDeleteFolderData(level, folderName);

    /// <summary>Notes which folder holds a level. A folder that was noted before is replaced only if it doesn't exist any more.</summary>
    public void AddDeleteFolderData(int level, string folderName)
    {
        List<LevelFolder> known = gameData.levelAndFolders ??= [];
        if (known.Find(entry => entry.Level == level) is { } first)
        {
            if (first.Folder == folderName || Content?.Has(first.Folder) == true)
                return;
            known.Remove(first);
        }

        known.Add(new LevelFolder(level, folderName));
        SaveGameData();
    }

    /// <returns>The level's folder; empty if none was noted.</returns>
    public string RetrieveDeleteFolderData(int level) => gameData.levelAndFolders?.Find(entry => entry.Level == level)?.Folder ?? "";

    /// <summary>Forgets which folder holds a level. Deletes no files.</summary>
    public void RemoveDeleteFolderData(int level)
    {
        if (gameData.levelAndFolders?.Find(entry => entry.Level == level) is not { } known)
            return;
        gameData.levelAndFolders.Remove(known);
        SaveGameData();
    }

    /// <summary>Deletes the files of a level, and then forgets its folder.</summary>
    public void DeleteFiles(int level)
    {
        if (RetrieveDeleteFolderData(level) is not { Length: > 2 } folder)
            return;
        LevelContent.Close(level); // Some systems can't delete files that are open.
        if (Content?.Delete(folder) != true)
            return;
        UtilityClass.DeleteLocalizationFiles(level);
        RemoveDeleteFolderData(level);
    }

    /// <summary>Deletes content that very old versions have downloaded. This happens once; what is needed is downloaded again.</summary>
    partial void CheckVersionUpdate()
    {
        if (!versionData.IsCurrentVersion236)
        {
            ClearAllOldBundle();
            versionData.IsCurrentVersion236 = true;
            SaveVersionData();
        }

        if (!versionData.IsCurrentVersionEarnedCoins6)
        {
            DeleteCustomGamesFolder();
            versionData.IsCurrentVersionEarnedCoins6 = true;
            SaveVersionData();
        }
    }

    private void ClearAllOldBundle()
    {
        string cache = Path.Combine(App.Settings.SaveFolder, HomeServer.LevelCache);
        if (Directory.Exists(cache))
        {
            foreach (string folder in Directory.GetDirectories(cache))
                Directory.Delete(folder, recursive: true);
        }

        // Otherwise these levels would still be shown as downloaded.
        gameData.levelAndFolders?.Clear();
        gameData.DownloadedQuorLevels.Clear();
        gameData.DownloadedQuorChapters.Clear();
        SaveGameData();
    }

    private void DeleteCustomGamesFolder()
    {
        string folder = Path.Combine(App.Settings.SaveFolder, BarrowContent.Folder);
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }
}
