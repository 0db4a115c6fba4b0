using Engine;
using Zeph;

namespace Korb_Mirel;

// Downloads of whole chapters, one level after the other.
public sealed partial class AddressableDownloadManager
{
    // Raised when a chapter is to be downloaded or deleted, with its number and size as text. A page then asks the player, and calls the method that does it.
    public event Action<int, string>? ShowDownloadChapterPopUp;
    public event Action<int, string>? ShowDeleteChapterPopUp;

    /// <summary>Lets a dialog ask the player whether to download a chapter. If the player has switched such questions off, downloads it at once.</summary>
    /// <param name="chapter">The chapter's number, from 1.</param>
    internal void AskToDownloadChapter(int chapter)
    {
        if (Data.DontShowDownloadChapterPanel)
            OnStartDownloadQuorChapter(chapter);
        else
            ShowDownloadChapterPopUp?.Invoke(chapter, SizeOf([.. LevelsOf(chapter).Except(Data.DownloadedQuorLevels)]));
    }

    /// <summary>
    /// Lets a dialog ask the player whether to delete a chapter's downloaded levels. If the player has switched such questions off, deletes them at once.
    /// </summary>
    /// <param name="chapter">The chapter's number, from 1.</param>
    internal void AskToDeleteChapter(int chapter)
    {
        if (Data.DontShowDeleteChapterPanel)
            DeleteQuorChapter(chapter);
        else
            ShowDeleteChapterPopUp?.Invoke(chapter, SizeOf(DownloadedOf(chapter)));
    }

    /// <summary>Begins to download a chapter, unless it is being downloaded already.</summary>
    /// <param name="chapterIndex">The chapter's number, from 1.</param>
    public void OnStartDownloadQuorChapter(int chapterIndex)
    {
        if (!QuorKeyPaths.ContainsKey(chapterIndex) || Hub.Content == null || QuorDownloadChapterHandles.ContainsKey(chapterIndex))
            return;
        AddOnce(Data.DownloadingQuorChapters, chapterIndex);
        Hub.SaveGameData();
        QuorDownloadChapterHandles[chapterIndex] = Run(DownloadChapter(chapterIndex));
        OnQuorChapterDownloadStarted?.Invoke(chapterIndex);
    }

    /// <summary>Stops the download of a chapter. The level that is being downloaded is still completed.</summary>
    /// <param name="chapterIndex">The chapter's number, from 1.</param>
    public void CancelQuorChapter(int chapterIndex)
    {
        if (QuorDownloadChapterHandles.Remove(chapterIndex, out Routine? routine))
            routine.Stop();
        FinishChapter(chapterIndex, Cancelled);
    }

    private IEnumerator<Wait?> DownloadChapter(int chapter)
    {
        yield return Wait.For(Hub.Content!.Refresh()); // At the start of the game, the list of levels isn't loaded yet.
        int[] levels = LevelsOf(chapter);
        if (levels.Length == 0)
        {
            FinishChapter(chapter, LevelFailed); // The server didn't answer.
            yield break;
        }

        bool hasNews = false;
        for (int i = 0; i < levels.Length; i++)
        {
            int level = levels[i];
            hasNews |= !Data.DownloadedQuorLevels.Contains(level);
            Start(level, isRequested: false);
            while (QuorDownloadLevelHandles.ContainsKey(level))
            {
                OnQuorChapterDownloadProgress?.Invoke(chapter, ((i * 100) + PercentOf(level)) / levels.Length);
                yield return null;
            }

            if (!Data.DownloadedQuorLevels.Contains(level))
            {
                FinishChapter(chapter, LevelFailed);
                yield break;
            }
        }

        AddOnce(Data.DownloadedQuorChapters, chapter);
        FinishChapter(chapter, null);
        if (hasNews)
            UtilityClass.AnalyticsChapterBundleDownload(chapter);
    }

    /// <summary>Removes a chapter from the running downloads, and raises the event for its completion or failure.</summary>
    /// <param name="chapter">The chapter's number, from 1.</param>
    /// <param name="trouble">The reason of the failure; null if the whole chapter was downloaded.</param>
    private void FinishChapter(int chapter, string? trouble)
    {
        QuorDownloadChapterHandles.Remove(chapter);
        Data.DownloadingQuorChapters.Remove(chapter);
        Hub.SaveGameData(); // Otherwise the next start of the game would resume this download.
        if (trouble == null)
            OnQuorChapterDownloadCompleted?.Invoke(chapter);
        else
            OnQuorChapterDownloadFailed?.Invoke(chapter, trouble);
    }
}
