using Zeph;

namespace Korb_Mirel;

// Deletes downloaded levels and chapters from the disk.
public sealed partial class AddressableDownloadManager
{
    /// <summary>
    /// Deletes a chapter's downloaded levels from the disk, except for those that are being downloaded now. Does nothing while the whole chapter is being
    /// downloaded.
    /// </summary>
    /// <param name="chapterIndex">The chapter's number, from 1.</param>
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

    /// <summary>Deletes a downloaded level from the disk. Does nothing while the level or its chapter is being downloaded.</summary>
    /// <param name="chapterIndex">The chapter's number, from 1.</param>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public void DeleteQuorLevel(int chapterIndex, int level)
    {
        bool isComing = QuorDownloadChapterHandles.ContainsKey(chapterIndex) || QuorDownloadLevelHandles.ContainsKey(level);
        if (isComing || !Data.DownloadedQuorLevels.Contains(level) || !QuorKeyPaths.GetValueOrDefault(chapterIndex, []).ContainsKey(level))
            return;
        Hub.DeleteFiles(level);
        MarkAsRemoved(level);
        Hub.SaveGameData();
        OnQuorLevelDownloadCompleted?.Invoke(level);
        OnQuorChapterDownloadCompleted?.Invoke(chapterIndex); // Lets pages redraw the chapter, which is incomplete now.
        UtilityClass.AnalyticsLevelBundleDelete($"{level}");
    }

    /// <summary>Whether any level of the chapter is downloaded.</summary>
    /// <param name="chapter">The chapter's number, from 1.</param>
    internal static bool HasAnyOf(int chapter) => Data.DownloadedQuorChapters.Contains(chapter) || DownloadedOf(chapter).Length > 0;

    private static int[] DownloadedOf(int chapter) => [.. LevelsOf(chapter).Where(Data.DownloadedQuorLevels.Contains)];

    /// <summary>
    /// Removes a level from the saved list of downloaded levels, and its chapter from that of downloaded chapters, since it is incomplete now. The caller must
    /// save <see cref="GameData"/> afterwards.
    /// </summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    private static void MarkAsRemoved(int level)
    {
        Data.DownloadedQuorLevels.Remove(level);
        Data.DownloadedQuorChapters.Remove((int)UtilityClass.GetCategoryFromLevelNumber(level) + 1);
    }
}
