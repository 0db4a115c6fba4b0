using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Whole chapters: one level after the other.</summary>
public sealed partial class AddressableDownloadManager
{
    // Some page asks the player, and comes back with the answer.
    public event Action<int, string>? ShowDownloadChapterPopUp;
    public event Action<int, string>? ShowDeleteChapterPopUp;

    internal void AskToDownloadChapter(int chapter)
    {
        if (Data.DontShowDownloadChapterPanel)
            OnStartDownloadQuorChapter(chapter);
        else
            ShowDownloadChapterPopUp?.Invoke(chapter, SizeOf(LevelsOf(chapter)));
    }

    internal void AskToDeleteChapter(int chapter)
    {
        if (Data.DontShowDeleteChapterPanel)
            DeleteQuorChapter(chapter);
        else
            ShowDeleteChapterPopUp?.Invoke(chapter, SizeOf(DownloadedOf(chapter)));
    }

    public void OnStartDownloadQuorChapter(int chapterIndex)
    {
        if (!QuorKeyPaths.ContainsKey(chapterIndex) || Hub.Content == null || QuorDownloadChapterHandles.ContainsKey(chapterIndex))
            return;
        AddOnce(Data.DownloadingQuorChapters, chapterIndex);
        Hub.SaveGameData();
        QuorDownloadChapterHandles[chapterIndex] = Run(DownloadChapter(chapterIndex));
        OnQuorChapterDownloadStarted?.Invoke(chapterIndex);
    }

    /// <summary>The level that is just coming still comes.</summary>
    public void CancelQuorChapter(int chapterIndex)
    {
        if (QuorDownloadChapterHandles.Remove(chapterIndex, out Routine? routine))
            routine.Stop();
        FinishChapter(chapterIndex, Cancelled);
    }

    private IEnumerator<Wait?> DownloadChapter(int chapter)
    {
        yield return Wait.For(Hub.Content!.Refresh()); // At the start of the game, nobody knows yet what there is.
        int[] levels = LevelsOf(chapter);
        if (levels.Length == 0)
        {
            FinishChapter(chapter, LevelFailed); // Nobody has answered.
            yield break;
        }

        bool hasNews = false;
        for (int i = 0; i < levels.Length; i++)
        {
            int level = levels[i];
            hasNews |= !Data.DownloadedQuorLevels.Contains(level);
            Start(level, isCounted: false);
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

    /// <param name="trouble">Null if all has come.</param>
    private void FinishChapter(int chapter, string? trouble)
    {
        QuorDownloadChapterHandles.Remove(chapter);
        Data.DownloadingQuorChapters.Remove(chapter);
        Hub.SaveGameData(); // Or it would begin again at the next start.
        if (trouble == null)
            OnQuorChapterDownloadCompleted?.Invoke(chapter);
        else
            OnQuorChapterDownloadFailed?.Invoke(chapter, trouble);
    }
}
