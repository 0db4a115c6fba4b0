using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

// Small games that are downloaded when the player opens them (barrows). They are played on an upright screen and replace the menu's scene.
public sealed partial class LoadingPage
{
    private static (string Scene, string File, BundleArchive Archive)? _openBarrow; // The file of the downloaded small game that is open, and the game's scene.

    public string assetBundleName = BarrowContent.BundlePrefix; // Beginning of the names of downloaded small games. The game's number follows.

    /// <summary>
    /// Opens a small game that isn't installed with the game, and downloads it first if needed. Before the call, set its number in
    /// <see cref="UtilityData.dailyPuzzleState"/> and the name of its scene in <see cref="UtilityData.miniGameSceneName"/>.
    /// </summary>
    public void LoadCustomEarnedCoinsGame() => _loading = Run(LoadCustomMiniGame());

    /// <summary>Starts the downloaded small game again that the player has played last. Called on the page with its result.</summary>
    public static void RestartBarrow() => EnterBarrow(DataManager.Instance);

    private IEnumerator<Wait?> LoadCustomMiniGame()
    {
        ErrorDialog?.Hide();
        ErrorTitle?.Key = SmallGameErrorTitle;
        DataManager hub = DataManager.Instance;
        string name = $"{assetBundleName}{UtilityData.dailyPuzzleState}", file = BarrowContent.PathOf(name);
        bool isMounted = Scenes.Source?.Has(UtilityData.miniGameSceneName) == true; // Tools and tests read the built content, which needs no download.
        yield return Wait.For(WaitForDownload(name));
        Task<long>? missing = isMounted ? null : hub.Content?.MissingBytes(name);
        yield return Wait.Until(() => missing?.IsCompleted != false);
        if (!isMounted && (!File.Exists(file) || missing is { IsCompletedSuccessfully: true, Result: > 0 }))
        {
            // Downloads the bundle if it is missing or isn't the current version. If that fails, an older one is used.
            hub.DownloadCustomGamesAssetBundle(name, UtilityData.dailyPuzzleState);
            yield return Wait.For(WaitForDownload(name));
        }

        if (!isMounted && (!File.Exists(file) || !Mount(file)))
        {
            ShowError("Download_StoppedText");
            yield break;
        }

        EnterBarrow(hub).IfFailed = _ => ShowError();
    }

    private IEnumerator<Wait?> WaitForDownload(string name)
    {
        HashSet<string> downloads = DataManager.Instance.downloadingBundles;
        homeBtn?.Node.IsOn = downloads.Contains(name);
        yield return Wait.Until(() => !downloads.Contains(name));
        homeBtn?.Node.Hide();
    }

    private static SceneLoad EnterBarrow(DataManager hub)
    {
        hub.SetPortrait();
        UtilityData.SetPortrait = true;
        hub.EnableMiniGameLoading();
        SceneLoad load = App.Current.Scenes.Load(UtilityData.miniGameSceneName);
        load.Done += OnBarrowLoaded;
        return load;
    }

    /// <summary>
    /// Opens the downloaded file of a small game, so that the game can read what is in it. If the file is damaged, deletes it: the next try then downloads it
    /// again.
    /// </summary>
    /// <param name="file">The file's full path.</param>
    /// <returns>False if the file was damaged, or can't be opened now.</returns>
    private static bool Mount(string file)
    {
        CloseBarrow();
        try
        {
            _openBarrow = (UtilityData.miniGameSceneName, file, new BundleArchive(file));
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Write($"{file} can't be read: {trouble.Message}");
            if (trouble is InvalidDataException) // The file is damaged. Other errors can pass, such as when another program has it open.
                File.Delete(file);
            return false;
        }

        App.Current.Assets.Mount(_openBarrow.Value.Archive);
        return true;
    }

    private static void OnBarrowLoaded(SceneLoad load)
    {
        DataManager hub = DataManager.Instance;
        hub.DisbleMiniGameLoading();
        hub.CloseGamePause();
        hub.CloseGamePauseCongratulations();
        if (load.HasFailed)
        {
            hub.SetLandscape();
            UtilityData.SetPortrait = false;
            string? file = _openBarrow?.File;
            CloseBarrow();
            if (file != null)
                File.Delete(file);
        }
        else
        {
            App.Current.Scenes.Loaded -= CloseWhenLeft;
            App.Current.Scenes.Loaded += CloseWhenLeft;
        }
    }

    /// <summary>
    /// Called after each change of the scene. Closes the small game's file, unless the small game or the page with its result is open: from there, the player
    /// can start it again.
    /// </summary>
    private static void CloseWhenLeft(Scene scene)
    {
        if (_openBarrow is not { } open || App.Current.Scenes.IsOpen(open.Scene) || App.Current.Scenes.IsOpen(EarnedCoinsPuzzleManager.ResultScene))
            return;
        App.Current.Scenes.Loaded -= CloseWhenLeft;
        CloseBarrow();
    }

    private static void CloseBarrow()
    {
        if (_openBarrow is not { } open)
            return;
        _openBarrow = null;
        App.Current.Assets.Unmount(open.Archive);
        open.Archive.Dispose();
    }

    private void UpdateProgress(int game, float progress)
    {
        if (!UtilityData.InMinigame || game != UtilityData.dailyPuzzleState)
            return;
        progressBarFill?.Fill = progress;
        progressText?.Text = $"{Formats.Number(progress * 100, "0.##")} %";
    }
}
