using Zeph;

namespace Korb_Mirel;

/// <summary>Room on the disk comes back.</summary>
public sealed partial class AddressableDownloadManager
{
    public void DeleteQuorChapter(int chapterIndex)
    {
        if (QuorDownloadChapterHandles.ContainsKey(chapterIndex) || !Data.DownloadedQuorChapters.Contains(chapterIndex))
            return;
        Data.DownloadedQuorChapters.Remove(chapterIndex);
        foreach (int level in QuorKeyPaths[chapterIndex].Keys)
        {
            Hub.DeleteFiles(level);
            Data.DownloadedQuorLevels.Remove(level);
            OnQuorLevelDownloadCompleted?.Invoke(level);
        }

        Hub.SaveGameData();
        OnQuorChapterDownloadCompleted?.Invoke(chapterIndex);
        UtilityClass.AnalyticsChapterBundleDelete(chapterIndex);
    }

    public void DeleteQuorLevel(int chapterIndex, int level)
    {
        bool isComing = QuorDownloadChapterHandles.ContainsKey(chapterIndex) || QuorDownloadLevelHandles.ContainsKey(level);
        if (isComing || !Data.DownloadedQuorLevels.Contains(level) || !QuorKeyPaths.GetValueOrDefault(chapterIndex, []).ContainsKey(level))
            return;
        Hub.DeleteFiles(level);
        Forget(level);
        Hub.SaveGameData();
        OnQuorLevelDownloadCompleted?.Invoke(level);
        OnQuorChapterDownloadCompleted?.Invoke(chapterIndex); // It isn't whole any more.
        UtilityClass.AnalyticsLevelBundleDelete($"{level}");
    }

    /// <summary>A chapter that lacks a level can be downloaded again.</summary>
    private static void Forget(int level)
    {
        Data.DownloadedQuorLevels.Remove(level);
        Data.DownloadedQuorChapters.Remove((int)UtilityClass.GetCategoryFromLevelNumber(level) + 1);
    }
}
