using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>The home screen, where every start and every level ends up.</summary>
public sealed partial class MainMenuPage : PursePage
{
    private const int MostPages = 8; // That can lie over each other.

    /// <summary>The home screen's own things, and what comes in their place: the list of chapters, the small games.</summary>
    public Node? mainPanel, LevelPanel, PierPanel;

    public Node? settingsPanel;
    public LoadingPage? loadingPage;
    public PopUpPage? popPopPage;

    /// <summary>Its clip "arrive" brings the buttons in, once in a run.</summary>
    public Animator? titleAnimation;

    public CollectEffect? GoldCoinCollectEffect;

    /// <summary>Pages whose own counters show what is won there.</summary>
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

    /// <summary>To a chapter's map or a small game's card.</summary>
    public void GoTo(GameLink place) => ClearTheWay(() =>
    {
        place.Choose(Scenes.Find<MainMenuLevels>(Node)!, PierPanel?.Get<EarnedCoinsMainMenu>());
        if (!place.IsChapter)
            LoadPierPanel();
    });

    /// <summary>As Escape does here.</summary>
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
            PierPanel?.Get<Animator>()?.PlayFrom("open", 1); // The home screen would shine through.
        }

        if (GameLink.Read(UtilityData.linkToOpen) is { } place)
        {
            MenuQueue.Leave();
            GoTo(place);
        }

        UtilityData.linkToOpen = "";
        OnClickNotification();
        GooglePlaySaveManager.SaveGame(); // With what small games have brought.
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
        if (!UtilityData.storePageOpen && !WithOwnPurse.Exists(page => page.IsShown)) // There they fly to its own counter.
            GoldCoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);
    }
}
