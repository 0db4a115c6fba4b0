using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Leads into every level. It lies on the picture that covers the screen meanwhile, hidden until it is asked; from then on nothing else
/// can be pressed, and asking again changes nothing.
/// </summary>
public sealed partial class LoadingPage : Component
{
    private const float SecondsOfPicture = 1; // One that only flashes up looks like a fault.
    private const float SecondsOfCard = 3;
    private const float PartBeforeScene = 0.9f;

    public Label? progressText;
    public Picture? progressBarFill;

    /// <summary>How much has come of a download, of how much. Between them lies what joins the two.</summary>
    public Label? DownloadMbSizeMover, DownloadMbSize;

    /// <summary>What helps in levels.</summary>
    public Node? Tip;

    /// <summary>The way out while something is downloaded, which may take long.</summary>
    public Button? homeBtn;

    /// <summary>Shown when a level didn't come: the ways on and back.</summary>
    public Node? Trouble;
    public Label? TroubleText;

    /// <summary>A sponsor's card in place of the picture.</summary>
    public SponsorCardView? Interval;

    private Routine? _road;
    private Action _again = () => { }; // Begins the same road anew.
    private bool _isHurried;

    /// <summary>The one that covers the screen just now.</summary>
    public static LoadingPage? Shown { get; private set; }

    /// <summary>Some page is loading: Escape then means leaving the game, not the level.</summary>
    public static bool isLoading
    {
        get => DataManager.IsLevelLoading;
        private set => DataManager.IsLevelLoading = value;
    }

    /// <summary>The level to load, numbered through all chapters. The same as the record's current level.</summary>
    public int LevelNumber { get; set; }

    private static GameData Data => DataManager.Instance.gameData;

    private float ShortestSeconds => _isHurried ? 0.01f : Interval is { Node.IsOn: true } ? SecondsOfCard : SecondsOfPicture;

    /// <param name="id">One of the loading ids of <see cref="UtilityData"/>.</param>
    public void showLoadingPage(int id)
    {
        if (_road is { IsRunning: true })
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

    /// <summary>Never on the way into the very first level.</summary>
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

    public void ShowCard(SponsorCard card)
    {
        Interval?.Show(card);
        Interval?.Node.Show();
    }

    /// <summary>The player has seen enough of the card.</summary>
    public void GoOn() => _isHurried = true;

    public void LoadOfflineLevel() => _road = Run(LoadLevel(UtilityClass.GetCurrentSceneName(Data.CurrentLevel), 0));

    /// <summary>Tries again what failed. The player has seen their card already.</summary>
    public void RefreshFunction()
    {
        if (_road is not { IsRunning: true })
            _again();
    }

    /// <summary>As Escape does here: what lies under this page doesn't hear it.</summary>
    public void AskToLeave() => DataManager.Instance.EscapeGame();

    protected override void Started() => homeBtn?.OnClick.Add(unLoadCurrentLoadingScene);

    protected override void Enabled()
    {
        DataManager.Instance.MiniGamesProgressUpdater += UpdateProgress;
        isLoading = true;
        Shown = this;
        _isHurried = false;
        Interval?.Node.Hide();
        UseLantern(false);
        Trouble?.Hide();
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

    private void Begin(Action road)
    {
        _again = road;
        road();
    }

    /// <param name="from">How far the bar is already.</param>
    private IEnumerator<Wait?> LoadLevel(string scene, float from)
    {
        Trouble?.Hide();
        double start = Time.RealNow;
        Task<Scene>? level = LevelContent.IsMounted(Data.CurrentLevel) ? Scenes.Prepare(scene) : null;
        yield return Wait.For(LocalizationManager.LoadDictionaryCoroutine(Math.Max(1, Data.currentLanguage), Data.CurrentLevel));
        for (float part = 0; part < 1; part = (float)(Time.RealNow - start) / ShortestSeconds)
        {
            ShowProgress(from + (part * (PartBeforeScene - from)));
            yield return null;
        }

        ShowProgress(PartBeforeScene);
        SceneLoad? load = level != null ? Scenes.Load(scene, level) : null;
        load?.Done += AsyncDownloadNextLevel;
        yield return load;
        if (load is not { HasFailed: false })
            ShowTrouble();
    }

    private void ShowTrouble(string key = "Loading_TroubleText")
    {
        TroubleText?.Key = key;
        ShowProgress(0);
        Trouble?.Show();
    }

    private void ShowProgress(float part)
    {
        progressText?.Text = $"{MathF.Round(part * 100)}%";
        progressBarFill?.Fill = part;
    }
}
