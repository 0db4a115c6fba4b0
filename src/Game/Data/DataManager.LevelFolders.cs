using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Which folder of the cache holds which level, so that its room can be had back.</summary>
public sealed partial class DataManager
{
    /// <summary>Null in a game without a server: then only what came with it can be played.</summary>
    public IContentStore? Content
    {
        get => field ??= HomeServer.Content;
        set;
    }

    public void AddLevelFolderName(int level, string folderName) => AddDeleteFolderData(level, folderName);

    /// <summary>A level has one folder. Another one takes its place only if the first is gone.</summary>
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

    /// <returns>Empty if nothing is known.</returns>
    public string RetrieveDeleteFolderData(int level) => gameData.levelAndFolders?.Find(entry => entry.Level == level)?.Folder ?? "";

    public void RemoveDeleteFolderData(int level)
    {
        if (gameData.levelAndFolders?.Find(entry => entry.Level == level) is not { } known)
            return;
        gameData.levelAndFolders.Remove(known);
        SaveGameData();
    }

    /// <summary>Frees the room of a level. The record stays while its folder does.</summary>
    public void DeleteFiles(int level)
    {
        if (RetrieveDeleteFolderData(level) is not { Length: > 2 } folder)
            return;
        LevelContent.Close(level); // Some systems remove no open file.
        if (Content?.Delete(folder) != true)
            return;
        UtilityClass.DeleteLocalizationFiles(level);
        RemoveDeleteFolderData(level);
    }

    /// <summary>Content of the oldest versions is removed, once. It comes again when it is needed.</summary>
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
        string cache = Path.Combine(App.Settings.SaveFolder, HomeServer.Cache);
        if (Directory.Exists(cache))
        {
            foreach (string folder in Directory.GetDirectories(cache))
                Directory.Delete(folder, recursive: true);
        }

        // Or levels that are gone would still be shown as downloaded.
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
