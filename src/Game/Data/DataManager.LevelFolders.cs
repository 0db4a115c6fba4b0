// Which folder of the download cache holds which level, so that the player can delete single levels.
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>
    /// Downloads levels and other content, and keeps it on this computer. Null in a game without a server: then only what was installed with the game can be
    /// played.
    /// </summary>
    public IContentStore? Content
    {
        get => field ??= HomeServer.Content;
        set;
    }

    public void AddLevelFolderName(int level, string folderName) => AddDeleteFolderData(level, folderName);

    /// <summary>
    /// Saves in which folder of the download cache a level lies, so that <see cref="DeleteFiles"/> can delete it. Does nothing if another folder was saved
    /// before and still exists.
    /// </summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    /// <param name="folderName">The folder's name, without a path.</param>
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

    /// <summary>Returns the name, without a path, of the folder in the download cache in which a level lies; empty if none was saved.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public string RetrieveDeleteFolderData(int level) => gameData.levelAndFolders?.Find(entry => entry.Level == level)?.Folder ?? "";

    /// <summary>Removes the saved folder name of a level, but no files: <see cref="DeleteFiles"/> deletes these, and then calls this.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public void RemoveDeleteFolderData(int level)
    {
        if (gameData.levelAndFolders?.Find(entry => entry.Level == level) is not { } known)
            return;
        gameData.levelAndFolders.Remove(known);
        SaveGameData();
    }

    /// <summary>Deletes the downloaded files of a level, and then its saved folder name. Does nothing if the level wasn't downloaded.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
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

    /// <summary>
    /// Deletes all content that very old versions of the game have downloaded. This happens only once; levels are downloaded again when they are opened.
    /// </summary>
    private void CheckVersionUpdate()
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
