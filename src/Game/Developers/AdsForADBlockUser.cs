using Engine;

namespace Korb_Mirel;

/// <summary>
/// Downloads the levels of a chapter one after the other, and logs their sizes. For developers' test scenes. Despite the name, it has nothing to do with ads.
/// </summary>
public sealed class AdsForADBlockUser : Component
{
    /// <summary>Number of the chapter that <see cref="Download"/> downloads, from 1.</summary>
    public int Chapter = 1;

    public void Download()
    {
        DataManager.Instance.gameData.CurrentLevelCategory = (EnumLevelCategory)(Chapter - 1);
        Run(CheckDownloadSize());
    }

    private IEnumerator<Wait?> CheckDownloadSize()
    {
        if (DataManager.Instance.Content is not { } store || AddressableDownloadManager.Instance.Alive() is not { } downloads)
            yield break;
        yield return Wait.For(store.Refresh());
        int[] levels = AddressableDownloadManager.LevelsOf(Chapter);
        Log.Write($"Chapter {Chapter}: {levels.Length} levels, {AddressableDownloadManager.SizeOf(levels)}");
        foreach (int level in levels)
        {
            downloads.OnStartDownloadQuorLevel(Chapter, level, false);
            while (downloads.QuorDownloadLevelHandles.ContainsKey(level))
                yield return null;
            string folder = DataManager.Instance.RetrieveDeleteFolderData(level);
            Log.Write($"Level {level}: {AddressableDownloadManager.SizeOf([level])}, {(folder == "" ? "didn't come" : $"in {folder}")}");
        }
    }
}
