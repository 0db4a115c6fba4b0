using Engine;
using Zeph;

namespace Korb_Mirel;

// Downloads of single levels.
public sealed partial class AddressableDownloadManager
{
    // Raised when a level is to be downloaded or deleted, with the numbers of its chapter and level. A page then asks the player, and calls the method that does it.
    public event Action<int, int>? ShowDownloadLevelPopUp;
    public event Action<int, int>? ShowDeleteLevelPopUp;

    /// <summary>Raised when a level couldn't be downloaded that the player has asked for, not when the game downloads the next level by itself.</summary>
    internal event Action? OnRequestedLevelFailed;

    /// <summary>Lets a dialog ask the player whether to download a level. If the player has switched such questions off, downloads it at once.</summary>
    /// <param name="chapter">The chapter's number, from 1.</param>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    internal void AskToDownloadLevel(int chapter, int level)
    {
        if (Data.DontShowDownloadLevelPanel)
            OnStartDownloadQuorLevel(chapter, level, true);
        else
            ShowDownloadLevelPopUp?.Invoke(chapter, level);
    }

    /// <summary>Lets a dialog ask the player whether to delete a downloaded level. If the player has switched such questions off, deletes it at once.</summary>
    /// <param name="chapter">The chapter's number, from 1.</param>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    internal void AskToDeleteLevel(int chapter, int level)
    {
        if (Data.DontShowDeleteLevelPanel)
            DeleteQuorLevel(chapter, level);
        else
            ShowDeleteLevelPopUp?.Invoke(chapter, level);
    }

    /// <summary>Begins to download a level, unless it is being downloaded already.</summary>
    /// <param name="chapterIndex">The chapter's number, from 1.</param>
    /// <param name="levelIndex">The level's number, counted from 1 through all chapters, such as 717.</param>
    /// <param name="bLog">Whether the player has asked for the download. Then it is logged for analytics, and a failure is reported.</param>
    public void OnStartDownloadQuorLevel(int chapterIndex, int levelIndex, bool bLog)
    {
        if (!QuorKeyPaths.TryGetValue(chapterIndex, out Dictionary<int, string>? levels) || !levels.ContainsKey(levelIndex))
        {
            Log.Write($"Level {levelIndex} isn't in chapter {chapterIndex}.");
            return;
        }

        if (Hub.Content != null)
            Start(levelIndex, bLog);
    }

    private void Start(int level, bool isRequested)
    {
        if (QuorDownloadLevelHandles.ContainsKey(level))
            return;
        AddOnce(Data.DownloadingQuorLevels, level);
        Hub.SaveGameData();
        QuorDownloadLevelHandles[level] = Run(DownloadLevel(level, isRequested));
        OnQuorLevelDownloadStarted?.Invoke(level);
    }

    private IEnumerator<Wait?> DownloadLevel(int level, bool isRequested)
    {
        yield return null; // So that the caller can first enter this routine in the list of downloads.
        string? folder = null;
        bool isNew = !Data.DownloadedQuorLevels.Contains(level), isFromSecond = false;
        yield return Wait.For(DownloadBundle(LevelContent.NameOf(level), second => AddressOf(level, isFromSecond = second), percent => SetProgress(level, percent), end => folder = end));
        if (folder != null && isNew)
            (isFromSecond ? (Action)UtilityClass.AnalyticsLoadCloudServer : UtilityClass.AnalyticsLoadKorbServer)();
        FinishLevel(level, folder, isRequested && isNew);
        if (folder == null && isRequested)
            OnRequestedLevelFailed?.Invoke();
    }

    /// <summary>
    /// Reports the progress of a download, unless it is lower than before: if the first address fails, the second attempt begins at 0 again, and progress bars
    /// shouldn't go back.
    /// </summary>
    private void SetProgress(int level, int percent)
    {
        if (percent <= PercentOf(level))
            return;
        _percents[level] = percent;
        OnQuorLevelDownloadProgress?.Invoke(level, percent);
    }

    private void FinishLevel(int level, string? folder, bool isCounted)
    {
        QuorDownloadLevelHandles.Remove(level);
        _percents.Remove(level);
        Data.DownloadingQuorLevels.Remove(level);
        if (folder == null)
        {
            RemoveMissingLevels(); // The old files may have been deleted before the download, because they were damaged.
            Hub.SaveGameData();
            OnQuorLevelDownloadFailed?.Invoke(level, LevelFailed);
            return;
        }

        AddOnce(Data.DownloadedQuorLevels, level);
        int chapter = (int)UtilityClass.GetCategoryFromLevelNumber(level) + 1;
        if (!QuorDownloadChapterHandles.ContainsKey(chapter) && DownloadedOf(chapter).Length == LevelsOf(chapter).Length)
            AddOnce(Data.DownloadedQuorChapters, chapter); // This was the chapter's last missing level.
        Hub.AddLevelFolderName(level, folder);
        Hub.SaveGameData();
        OnQuorLevelDownloadCompleted?.Invoke(level);
        if (isCounted)
            UtilityClass.AnalyticsLevelBundleDownload($"{level}");
    }

    private static string AddressOf(int level, bool isSecond)
    {
        DataManager.ChangeAddressableLoadMethod(isSecond);
        return DataManager.GetBundleAddress(UtilityClass.GetQuorAddressableBundleName(level));
    }

    private static void AddOnce(List<int> list, int number)
    {
        if (!list.Contains(number))
            list.Add(number);
    }
}
