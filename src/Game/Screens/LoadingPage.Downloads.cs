using Engine;
using Zeph;

namespace Korb_Mirel;

// Levels that have to be downloaded. The progress bar shows the download first, then the loading.
public sealed partial class LoadingPage
{
    private const int PercentOfDownload = 80; // Part of the progress bar that is filled by the download.

    /// <summary>
    /// Loads the scene of the current level. If the level isn't stored in its newest version, downloads it first. If that fails, loads the stored version;
    /// without one, shows an error.
    /// </summary>
    public void LoadAddressableScene() => _loading = Run(LoadDownloadedLevel(Data.CurrentLevel));

    /// <summary>Converts a value from one range to another, such as 0–1 to 0–80, and rounds it. Values outside of the range count as its nearest end.</summary>
    public static int RemapToInteger(float value, float fromMin, float fromMax, int toMin, int toMax)
    {
        float part = fromMin == fromMax ? 0 : Math.Clamp((value - fromMin) / (fromMax - fromMin), 0, 1);
        return (int)MathF.Round(toMin + ((toMax - toMin) * part));
    }

    private static int ChapterOf(int level) => (int)UtilityClass.GetCategoryFromLevelNumber(level) + 1;

    private IEnumerator<Wait?> LoadDownloadedLevel(int level)
    {
        ErrorDialog?.Hide();
        ShowProgress(0);
        float loaded = 0;
        if (!LevelContent.IsMounted(level) && AddressableDownloadManager.Instance.Alive() is { } downloads)
        {
            // Stored levels are asked for, too: there may be a newer version.
            downloads.OnStartDownloadQuorLevel(ChapterOf(level), level, false);
            homeBtn?.Node.Show();
            while (downloads.QuorDownloadLevelHandles.ContainsKey(level))
            {
                loaded = RemapToInteger(downloads.PercentOf(level), 0, 100, 0, PercentOfDownload) / 100f;
                ShowProgress(loaded);
                ShowSize(downloads.PercentOf(level), LevelContent.SizeOf(level));
                yield return null;
            }

            homeBtn?.Node.Hide();
            ShowSize(0, 0);
        }

        if (LevelContent.Mount(level))
        {
            yield return Wait.For(LoadLevel(UtilityClass.GetCurrentSceneName(level), loaded));
            yield break;
        }

        yield return Wait.RealSeconds(MinimumSeconds); // A failure at once would look as if nothing had been tried.
        ShowError("Download_StoppedText");
    }

    /// <summary>
    /// Shows how many megabytes of a level were downloaded, and how many there are. Hidden at 0 percent: most levels are stored already, and need no download.
    /// </summary>
    /// <param name="bytes">Size of the whole download.</param>
    private void ShowSize(int percent, long bytes)
    {
        DownloadMbSize?.Node.Parent?.IsOn = percent > 0;
        DownloadMbSizeMover?.Text = $"{bytes / 1e8 * percent:0}";
        DownloadMbSize?.Text = LocalizationManager.Localize("Download_Size", $"{bytes / 1e6:0}");
    }

    /// <summary>
    /// Called when the loading of a level has ended, even if it has failed. Starts to download the next one of its chapter, so that the player needn't wait for
    /// it later.
    /// </summary>
    private static void AsyncDownloadNextLevel(SceneLoad load)
    {
        int next = Data.CurrentLevel + 1;
        if (ChapterOf(next) == ChapterOf(Data.CurrentLevel) && !DataManager.Instance.CheckIsLevelAddedChallenge(next) && !LevelContent.IsMounted(next))
            AddressableDownloadManager.Instance.Alive()?.OnStartDownloadQuorLevel(ChapterOf(next), next, false);
    }
}
