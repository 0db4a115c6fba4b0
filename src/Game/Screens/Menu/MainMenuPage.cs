using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>The home screen, to which each start and each level leads.</summary>
public sealed partial class MainMenuPage : PursePage
{
    private const int MaxOpenPages = 8; // More pages than can be open at once. It ends the loop that closes them, should one refuse to close.

    /// <summary>The home screen, and the pages that replace it: the list of chapters, and the small games.</summary>
    public Node? mainPanel, LevelPanel, PierPanel;

    public Node? settingsPanel;
    public LoadingPage? loadingPage;
    public PopUpPage? popPopPage;

    /// <summary>Its clip "arrive" moves the buttons in at the first visit of each run.</summary>
    public Animator? titleAnimation;

    public CollectEffect? GoldCoinCollectEffect;

    /// <summary>Pages with coin counters of their own. While one is shown, coins don't fly to the home screen's counter.</summary>
    public List<Node> WithOwnPurse = [];

    public void LoadLevelPanel()
    {
        Node.Get<MainMenuUpdated>()?.RefreshCards();
        LevelPanel?.Show();
        mainPanel?.Hide();
    }

    public void CloseLevelPanel()
    {
        LevelPanel?.Hide();
        mainPanel?.Show();
    }

    public void LoadPierPanel()
    {
        PierPanel?.Show();
        mainPanel?.Hide();
    }

    public void ClosePierPanel()
    {
        PierPanel?.Hide();
        mainPanel?.Show();
    }

    public void LoadSettingsPage()
    {
        settingsPanel?.Show();
        Hub.InvokeUIUpdate();
    }

    /// <summary>Closes all other pages, then opens the chapter's map or the small game's card that a link leads to.</summary>
    public void GoTo(GameLink place) => CloseAllPages(() =>
    {
        place.Choose(Scenes.Find<MainMenuLevels>(Node)!, PierPanel?.Get<EarnedCoinsMainMenu>());
        if (!place.IsChapter)
            LoadPierPanel();
    });

    /// <summary>Asks whether to leave the game, as Escape does.</summary>
    public void AskToLeave() => Hub.EscapeGame();

    public void UpdateUi()
    {
        ShowPurse();
        ShowCounters();
    }

    protected override void Enabled()
    {
        Hub.gameData.isPlayerInLevel = 0;
        CurrentActiveChallenge.Return();
        Hub.SaveGameData();
        Hub.OnUIUpdate += UpdateUi;
        Hub.OnGoldCoinCollectEffect += OnGoldCoinCollectEffect;
        UpdateUi();
    }

    protected override void Started()
    {
        if (UtilityData.isStart)
            titleAnimation?.JumpToEnd("arrive");
        else
            titleAnimation?.Play("arrive");
        UtilityData.isStart = true;
        BannerAdsManager.Instance.Alive()?.HideBannerAd();
        if (UtilityData.mainMenuId == UtilityData.MenuOnPier)
        {
            LoadPierPanel();
            PierPanel?.Get<Animator>()?.PlayFrom("open", 1); // Jumps to the clip's end, as the home screen would be seen through its beginning.
        }

        if (GameLink.Read(UtilityData.linkToOpen) is { } place)
        {
            AutoOpenQueue.Cancel();
            GoTo(place);
        }

        UtilityData.linkToOpen = "";
        OnClickNotification();
        GooglePlaySaveManager.SaveGame(); // Also saves what small games have brought.
    }

    protected override void Disabled()
    {
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= UpdateUi;
        Hub.OnGoldCoinCollectEffect -= OnGoldCoinCollectEffect;
        UtilityData.mainMenuId = 0;
    }

    private void OnGoldCoinCollectEffect(int amount)
    {
        if (!UtilityData.storePageOpen && !WithOwnPurse.Exists(page => page.IsShown)) // Those pages let the coins fly to their own counters.
            GoldCoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);
    }
}
