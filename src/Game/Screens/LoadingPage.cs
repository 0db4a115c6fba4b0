using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page that covers the screen while a level or a small game is loading. Nothing below it can be clicked. Its object is hidden while nothing is loading.
/// </summary>
public sealed partial class LoadingPage : Component
{
    private const float PictureSeconds = 1; // Shortest time for which the picture is shown: if it only flashed up, it would look like a fault.
    private const float AdvertSeconds = 3; // The same for an ad.
    private const float ProgressBeforeScene = 0.9f; // How far the progress bar is filled before the scene itself is loaded.

    public Label? progressText;
    public Picture? progressBarFill;

    /// <summary>Texts during a download: the megabytes that have arrived, and the size of the whole download.</summary>
    public Label? DownloadMbSizeMover, DownloadMbSize;

    /// <summary>A tip for players. Shown only while a level is loading.</summary>
    public Node? Tip;

    /// <summary>Button that cancels the loading. Shown only during a download, which can take long.</summary>
    public Button? homeBtn;

    /// <summary>Dialog that appears when loading has failed. The player can try again or return to the menu.</summary>
    public Node? ErrorDialog;
    public Label? ErrorTitle, ErrorText;

    /// <summary>Shows an ad in place of the loading page's picture.</summary>
    public AdView? Ad;

    private Routine? _loading;
    private Action _retry = () => { }; // Repeats the last load.
    private bool _isAdSkipped;

    /// <summary>The page that is shown because something is loading; null if nothing is.</summary>
    public static LoadingPage? Shown { get; private set; }

    /// <summary>
    /// Whether a <see cref="LoadingPage"/> is shown because something is loading. Meanwhile, Escape asks whether to leave the game, not the level.
    /// </summary>
    public static bool isLoading
    {
        get => DataManager.IsLevelLoading;
        private set => DataManager.IsLevelLoading = value;
    }

    /// <summary>Number of the level that is loading or was loaded last, counted from 1 through all chapters, such as 717.</summary>
    public int LevelNumber { get; set; }

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>How many seconds the page is shown at least. With an ad they are more, unless the player clicks the ad.</summary>
    private float MinimumSeconds => _isAdSkipped ? 0.01f : Ad is { Node.IsOn: true } ? AdvertSeconds : PictureSeconds;

    /// <summary>Shows this page and loads a level or a small game. Does nothing if something is being loaded.</summary>
    /// <param name="id">What to load: one of the LOAD… constants of <see cref="UtilityData"/>.</param>
    public void showLoadingPage(int id)
    {
        if (_loading is { IsRunning: true })
            return;
        Node.Show();
        Data.loadingPageId = id;
        if (id == UtilityData.LOADLEVELOFFLINEID)
            Data.firstTimeNoAds = 1; // In spite of the name: the player has entered the level that comes with the game. Nothing reads it yet.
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
            _ => () => ShowError(),
        });
    }

    /// <summary>
    /// Shows an ad while a level is loading. Players see none before their very first level, or if they have bought days without ads. With
    /// a pass for 5 or 10 hours of free help, they see one only before a friend's challenge.
    /// </summary>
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

    /// <summary>Shows the content of an ad in place of the loading page's picture. Called by the interstitial ad that opens while this page is shown.</summary>
    public void ShowAd(AdContent card)
    {
        Ad?.Show(card);
        Ad?.Node.Show();
    }

    /// <summary>Ends the extra time for which this page is shown because of an ad. Called when the player clicks the ad.</summary>
    public void GoOn() => _isAdSkipped = true;

    /// <summary>Loads the scene of the current level, whose files are stored already.</summary>
    public void LoadOfflineLevel() => _loading = Run(LoadLevel(UtilityClass.GetCurrentSceneName(Data.CurrentLevel), 0));

    /// <summary>Tries to load again what has failed to load, without showing another ad.</summary>
    public void RefreshFunction()
    {
        if (_loading is not { IsRunning: true })
            _retry();
    }

    /// <summary>
    /// Asks whether to leave the game. Called when the player presses Escape while this page is shown. Does nothing while a small game opens on top of the menu:
    /// that takes only a moment, and the question would still be open then.
    /// </summary>
    public void AskToLeave()
    {
        if (PierLantern is not { IsOn: true })
            DataManager.Instance.EscapeGame();
    }

    protected override void Started() => homeBtn?.OnClick.Add(unLoadCurrentLoadingScene);

    protected override void Enabled()
    {
        DataManager.Instance.MiniGamesProgressUpdater += UpdateProgress;
        isLoading = true;
        Shown = this;
        _isAdSkipped = false;
        Ad?.Node.Hide();
        ShowLantern(false);
        ErrorDialog?.Hide();
        ErrorTitle?.Key = "Loading_Trouble";
        homeBtn?.Node.Hide();
        ShowProgress(0);
        ShowSize(0, 0);
    }

    protected override void EachFrame()
    {
        if (_loading is not { HasFailed: true })
            return;
        _loading = null;
        LevelContent.Close(Data.CurrentLevel); // So that the next try downloads the level anew.
        ShowError(TroubleTexts.File); // For example, the file with the level's texts is damaged.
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

    /// <summary>Loads the scene of a level, and its texts.</summary>
    /// <param name="from">How far the progress bar is filled at the beginning, from 0 to 1: a download has filled a part of it.</param>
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
        if (level == null)
        {
            ShowError(TroubleTexts.File);
            yield break;
        }

        SceneLoad load = Scenes.Load(scene, level);
        load.Done += AsyncDownloadNextLevel;
        load.IfFailed = ShowError;
        yield return load;
    }

    private void ShowError(SceneLoad load)
    {
        LevelContent.Close(Data.CurrentLevel); // So that the next try downloads a level anew if its file is damaged.
        ShowError(TroublePage.TextFor(load));
    }

    /// <summary>Shows the dialog for a failed load.</summary>
    /// <param name="key">Text key of the reason.</param>
    private void ShowError(string key = "Loading_TroubleText")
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
