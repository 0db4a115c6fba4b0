using Zeph;

namespace Korb_Mirel;

/// <summary>Room on the disk comes back.</summary>
public sealed partial class AddressableDownloadManager
{
    /// <summary>Removes all that has come of it, be it the whole chapter or a few levels.</summary>
    public void DeleteQuorChapter(int chapterIndex)
    {
        if (QuorDownloadChapterHandles.ContainsKey(chapterIndex) || !HasAnyOf(chapterIndex))
            return;
        Data.DownloadedQuorChapters.Remove(chapterIndex);
        foreach (int level in QuorKeyPaths[chapterIndex].Keys.Where(level => !QuorDownloadLevelHandles.ContainsKey(level)))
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
        MarkAsRemoved(level);
        Hub.SaveGameData();
        OnQuorLevelDownloadCompleted?.Invoke(level);
        OnQuorChapterDownloadCompleted?.Invoke(chapterIndex); // It isn't whole any more.
        UtilityClass.AnalyticsLevelBundleDelete($"{level}");
    }

    internal static bool HasAnyOf(int chapter) => Data.DownloadedQuorChapters.Contains(chapter) || DownloadedOf(chapter).Length > 0;

    private static int[] DownloadedOf(int chapter) => [.. LevelsOf(chapter).Where(Data.DownloadedQuorLevels.Contains)];

    /// <summary>A chapter that lacks a level can be downloaded again.</summary>
    private static void MarkAsRemoved(int level)
    {
        Data.DownloadedQuorLevels.Remove(level);
        Data.DownloadedQuorChapters.Remove((int)UtilityClass.GetCategoryFromLevelNumber(level) + 1);
    }
}
