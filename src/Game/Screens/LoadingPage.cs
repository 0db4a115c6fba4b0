using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page that covers the screen while a level or small game loads, and blocks all touches. Its object is hidden until something is to be loaded.
/// </summary>
public sealed partial class LoadingPage : Component
{
    private const float PictureSeconds = 1; // Shortest time of the loading picture: one that only flashes up looks like a fault.
    private const float AdvertSeconds = 3;
    private const float ProgressBeforeScene = 0.9f;

    public Label? progressText;
    public Picture? progressBarFill;

    /// <summary>Megabytes that have been downloaded, and the size of the whole download.</summary>
    public Label? DownloadMbSizeMover, DownloadMbSize;

    /// <summary>A tip for players, shown only while a level loads.</summary>
    public Node? Tip;

    /// <summary>Cancels the loading. Shown only during a download, which may take long.</summary>
    public Button? homeBtn;

    /// <summary>Dialog for a failed load, with buttons to try again and to return to the menu.</summary>
    public Node? ErrorDialog;
    public Label? ErrorText;

    /// <summary>Shows an advert in place of the loading picture.</summary>
    public AdView? Ad;

    private Routine? _loading;
    private Action _retry = () => { }; // Repeats the last load.
    private bool _skipsWait;

    /// <summary>The page that is loading something now, or null.</summary>
    public static LoadingPage? Shown { get; private set; }

    /// <summary>Whether any page is loading something. Escape then asks whether to leave the game, not the level.</summary>
    public static bool isLoading
    {
        get => DataManager.IsLevelLoading;
        private set => DataManager.IsLevelLoading = value;
    }

    /// <summary>The level to load, numbered through all chapters. The same as the record's current level.</summary>
    public int LevelNumber { get; set; }

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>How long the page stays at least: longer with an advert, unless the player presses that.</summary>
    private float MinimumSeconds => _skipsWait ? 0.01f : Ad is { Node.IsOn: true } ? AdvertSeconds : PictureSeconds;

    /// <summary>Shows the page and loads what the id stands for. Does nothing while something is loading.</summary>
    /// <param name="id">One of the loading ids of <see cref="UtilityData"/>.</param>
    public void showLoadingPage(int id)
    {
        if (_loading is { IsRunning: true })
            return;
        Node.Show();
        Data.loadingPageId = id;
        DataManager.Instance.SaveGameData();
        bool isLevel = id is UtilityData.LOADLEVELONLINEID or UtilityData.LOADLEVELOFFLINEID;
        Tip?.IsOn = isLevel;
        if (isLevel)
            ShowIntertitialAds();
        Begin(id switch
        {
            UtilityData.LOADLEVELONLINEID => LoadAddressableScene,
            UtilityData.LOADLEVELOFFLINEID => LoadOfflineLevel,
            UtilityData.LOADPUZZLEID => LoadPuzzleAddressableScene,
            UtilityData.LOADEARNEDCOINSCUSTOMGAME => LoadCustomEarnedCoinsGame,
            _ => () => ShowTrouble(),
        });
    }

    /// <summary>Shows an advert if one is due, but none before the player's very first level.</summary>
    public void ShowIntertitialAds()
    {
        if (Data.PlayerEnteredLevelOne == 0)
        {
            Data.PlayerEnteredLevelOne = 1;
            DataManager.Instance.SaveGameData();
        }
        else if ((CurrentActiveChallenge.IsInChallenge || UtilityClass.CheckCanPlayInterstitialAdLevelLoading()) && UtilityClass.isIntertitialAdsAvailable())
        {
            UtilityClass.PlayIntertitialAd();
        }
    }

    /// <summary>Shows an advert's card in place of the loading picture.</summary>
    public void ShowAd(AdContent card)
    {
        Ad?.Show(card);
        Ad?.Node.Show();
    }

    /// <summary>Ends the advert early. Called when the player presses it.</summary>
    public void GoOn() => _skipsWait = true;

    /// <summary>Enters the current level, which needs no download.</summary>
    public void LoadOfflineLevel() => _loading = Run(LoadLevel(UtilityClass.GetCurrentSceneName(Data.CurrentLevel), 0));

    /// <summary>Repeats a load that has failed, without another advert.</summary>
    public void RefreshFunction()
    {
        if (_loading is not { IsRunning: true })
            _retry();
    }

    /// <summary>Asks whether to leave the game. Called on Escape, which doesn't reach the pages below this one.</summary>
    public void AskToLeave() => DataManager.Instance.EscapeGame();

    protected override void Started() => homeBtn?.OnClick.Add(unLoadCurrentLoadingScene);

    protected override void Enabled()
    {
        DataManager.Instance.MiniGamesProgressUpdater += UpdateProgress;
        isLoading = true;
        Shown = this;
        _skipsWait = false;
        Ad?.Node.Hide();
        ShowLantern(false);
        ErrorDialog?.Hide();
        homeBtn?.Node.Hide();
        ShowProgress(0);
        ShowSize(0, 0);
    }

    protected override void Disabled()
    {
        isLoading = false;
        Shown = null;
        if (DataManager.Instance.Exists())
            DataManager.Instance.MiniGamesProgressUpdater -= UpdateProgress;
    }

    private void Begin(Action load)
    {
        _retry = load;
        load();
    }

    /// <param name="from">Where the progress bar begins, from 0 to 1.</param>
    private IEnumerator<Wait?> LoadLevel(string scene, float from)
    {
        ErrorDialog?.Hide();
        double start = Time.RealNow;
        Task<Scene>? level = LevelContent.IsMounted(Data.CurrentLevel) ? Scenes.Prepare(scene) : null;
        yield return Wait.For(LocalizationManager.LoadDictionaryCoroutine(Math.Max(1, Data.currentLanguage), Data.CurrentLevel));
        for (float part = 0; part < 1; part = (float)(Time.RealNow - start) / MinimumSeconds)
        {
            ShowProgress(from + (part * (ProgressBeforeScene - from)));
            yield return null;
        }

        ShowProgress(ProgressBeforeScene);
        SceneLoad? load = level != null ? Scenes.Load(scene, level) : null;
        load?.Done += AsyncDownloadNextLevel;
        yield return load;
        if (load is not { HasFailed: false })
            ShowTrouble();
    }

    private void ShowTrouble(string key = "Loading_TroubleText")
    {
        ErrorText?.Key = key;
        ShowProgress(0);
        ErrorDialog?.Show();
    }

    private void ShowProgress(float part)
    {
        progressText?.Text = $"{MathF.Round(part * 100)}%";
        progressBarFill?.Fill = part;
    }
}
