using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Levels that don't come with the game. To the player, the download is a part of the way in.</summary>
public sealed partial class LoadingPage
{
    private const int PercentOfDownload = 80;

    public void LoadAddressableScene() => _road = Run(LoadDownloadedLevel(Data.CurrentLevel));

    /// <summary>Turns a part of one range into a whole number of another.</summary>
    public static int RemapToInteger(float value, float fromMin, float fromMax, int toMin, int toMax)
    {
        float part = fromMin == fromMax ? 0 : Math.Clamp((value - fromMin) / (fromMax - fromMin), 0, 1);
        return (int)MathF.Round(toMin + ((toMax - toMin) * part));
    }

    private static int ChapterOf(int level) => (int)UtilityClass.GetCategoryFromLevelNumber(level) + 1;

    private IEnumerator<Wait?> LoadDownloadedLevel(int level)
    {
        Trouble?.Hide();
        ShowProgress(0);
        float loaded = 0;
        if (!LevelContent.IsMounted(level) && AddressableDownloadManager.Instance.Alive() is { } downloads)
        {
            // Also when it is here already: there may be a newer one.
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

        yield return Wait.RealSeconds(ShortestSeconds); // Or it would look as if nobody had tried.
        ShowTrouble("Download_StoppedText");
    }

    /// <summary>Nothing while nothing has come: most levels are here already.</summary>
    private void ShowSize(int percent, long bytes)
    {
        DownloadMbSize?.Node.Parent?.IsOn = percent > 0;
        DownloadMbSizeMover?.Text = $"{bytes / 1e8 * percent:0}";
        DownloadMbSize?.Text = LocalizationManager.Localize("Download_Size", $"{bytes / 1e6:0}");
    }

    /// <summary>Whoever plays on finds the next level here already.</summary>
    private static void AsyncDownloadNextLevel(SceneLoad load)
    {
        int next = Data.CurrentLevel + 1;
        if (ChapterOf(next) == ChapterOf(Data.CurrentLevel) && !DataManager.Instance.CheckIsLevelAddedChallenge(next) && !LevelContent.IsMounted(next))
            AddressableDownloadManager.Instance.Alive()?.OnStartDownloadQuorLevel(ChapterOf(next), next, false);
    }
}
