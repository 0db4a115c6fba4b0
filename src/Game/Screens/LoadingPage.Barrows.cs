using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>Small games that are downloaded stand upright, and take the menu's place.</summary>
public sealed partial class LoadingPage
{
    private static (string Scene, string File, BundleArchive Archive)? _openBarrow;

    public string assetBundleName = BarrowContent.Bundles;

    public void LoadCustomEarnedCoinsGame() => _road = Run(LoadCustomMiniGame());

    /// <summary>From the page that tells how a level went.</summary>
    public static void EnterBarrowAgain() => EnterBarrow(DataManager.Instance, () => { });

    private IEnumerator<Wait?> LoadCustomMiniGame()
    {
        Trouble?.Hide();
        DataManager hub = DataManager.Instance;
        string name = $"{assetBundleName}{UtilityData.dailyPuzzleState}", file = BarrowContent.PlaceOf(name);
        bool isMounted = Scenes.Source?.Has(UtilityData.miniGameSceneName) == true; // Tools have everything at hand.
        yield return Wait.For(WaitForDownload(name));
        Task<long>? missing = isMounted ? null : hub.Content?.MissingBytes(name);
        yield return Wait.Until(() => missing?.IsCompleted != false);
        if (!isMounted && (!File.Exists(file) || missing is { IsCompletedSuccessfully: true, Result: > 0 }))
        {
            // One of before an update of the game may not go with it any more. If no other comes, it must do.
            hub.DownloadCustomGamesAssetBundle(name, UtilityData.dailyPuzzleState);
            yield return Wait.For(WaitForDownload(name));
        }

        if (!isMounted && (!File.Exists(file) || !Mount(file)))
        {
            ShowTrouble("Download_StoppedText");
            yield break;
        }

        EnterBarrow(hub, () => ShowTrouble());
    }

    private IEnumerator<Wait?> WaitForDownload(string name)
    {
        HashSet<string> coming = DataManager.Instance.downloadingBundles;
        homeBtn?.Node.IsOn = coming.Contains(name);
        yield return Wait.Until(() => !coming.Contains(name));
        homeBtn?.Node.Hide();
    }

    private static void EnterBarrow(DataManager hub, Action failed)
    {
        hub.SetPortrait();
        UtilityData.SetPortrait = true;
        hub.EnableMiniGameLoading();
        App.Current.Scenes.Load(UtilityData.miniGameSceneName).Done += load => ArriveInBarrow(load, hub, failed);
    }

    /// <summary>A file that can't be read is of no use: the next try fetches it anew.</summary>
    private static bool Mount(string file)
    {
        CloseBarrow();
        try
        {
            _openBarrow = (UtilityData.miniGameSceneName, file, new BundleArchive(file));
        }
        catch (Exception trouble) when (trouble is IOException or InvalidDataException)
        {
            Log.Write($"{file} can't be read: {trouble.Message}");
            File.Delete(file);
            return false;
        }

        App.Current.Assets.Mount(_openBarrow.Value.Archive);
        return true;
    }

    private static void ArriveInBarrow(SceneLoad load, DataManager hub, Action failed)
    {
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
            failed();
        }
        else
        {
            App.Current.Scenes.Loaded -= CloseWhenLeft;
            App.Current.Scenes.Loaded += CloseWhenLeft;
        }
    }

    /// <summary>From the page of the result, the player may go back into it.</summary>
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
        if (UtilityData.InMinigame && game == UtilityData.dailyPuzzleState)
            ShowProgress(progress);
    }
}
