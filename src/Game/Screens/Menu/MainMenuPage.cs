using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>The home screen of the menu. It appears after the start of the game, and when the player leaves a level.</summary>
public sealed partial class MainMenuPage : PursePage
{
    private const int MaxOpenPages = 8; // Ends the loop that closes all pages, in case that one doesn't close. There are never as many open at once.

    /// <summary>mainPanel: the home screen; LevelPanel: the list of chapters; PierPanel: the small games. One of them is shown at a time.</summary>
    public Node? mainPanel, LevelPanel, PierPanel;

    public Node? settingsPanel;
    public LoadingPage? loadingPage;
    public PopUpPage? popPopPage;

    /// <summary>Animation with the clip "arrive", in which the home screen's buttons appear. It is played once in each run of the game.</summary>
    public Animator? titleAnimation;

    public CollectEffect? GoldCoinCollectEffect;

    private bool _isReloadDue, _isReloadDueAtHome;

    /// <summary>
    /// Pages that have a coin counter of their own. While one of them is shown, coins that the player gets don't fly to the counter of the home screen.
    /// </summary>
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

    /// <summary>Closes the page of small games. The home screen appears, or what was open before a link has led to that page.</summary>
    public void ClosePierPanel()
    {
        PierPanel?.Hide();
        mainPanel?.Show();
        WayBack.Follow();
    }

    public void LoadSettingsPage()
    {
        settingsPanel?.Show();
        Hub.InvokeUIUpdate();
    }

    /// <summary>
    /// Closes all other pages, and opens the chapter's map or the small game to which a link leads. The closed pages come back when the player leaves the map
    /// or the page of small games.
    /// </summary>
    public void GoTo(GameLink place) => AfterSmallGame(() =>
    {
        bool isHere = !place.IsChapter && PierPanel != null && BackKey.OpenPage?.Node == PierPanel;
        Action? wayBack = isHere ? WayBack.Next : WayBack.FromHere();
        WayBack.Next = null; // Closing the map or the page of small games would otherwise open the pages of an earlier link again.
        ClosePages();
        place.Choose(Scenes.Find<MainMenuLevels>(Node)!, PierPanel?.Get<EarnedCoinsMainMenu>());
        if (!place.IsChapter)
            LoadPierPanel();
        WayBack.Next = wayBack;
    });

    /// <summary>
    /// Loads the menu again, because the player is on another server now, or has another account. If they have begun a level or a small game since, waits until
    /// they return. Also waits until an ad is over, because its reward may belong to an open page.
    /// </summary>
    public void Reload() => _isReloadDue = true;

    /// <summary>
    /// Loads the menu again when the player has closed all pages, because progress has come from another computer. Until then, some pages show the former one,
    /// such as opened gifts on the map.
    /// </summary>
    public void ReloadWhenHome() => _isReloadDueAtHome = true;

    /// <summary>Asks whether to leave the game, as the Escape key does on the home screen.</summary>
    public void AskToLeave() => Hub.EscapeGame();

    /// <summary>Updates the counters of the player's coins, keys, hints and the like.</summary>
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
            Action? wayBack = WayBack.Next; // Leads to the scene in which the player has followed the link.
            GoTo(place);
            WayBack.Next = wayBack;
        }
        else if (UtilityData.mainMenuId != UtilityData.MenuOnPier)
        {
            WayBack.Next = null; // After a small game that has replaced the menu, the player is still on the page to which the link led.
        }

        UtilityData.linkToOpen = "";
        OnClickNotification();
        GooglePlaySaveManager.SaveGame(); // Also saves what small games have brought.
    }

    /// <summary>Loads the menu again if that is due. Not called while a small game is open on top of the menu, so that the game isn't interrupted.</summary>
    protected override void EachFrame()
    {
        _isReloadDue |= _isReloadDueAtHome && !BackKey.IsAnyShown;
        if (!_isReloadDue || IsInterrupted)
            return;
        _isReloadDue = false;
        Scenes.Load(UtilityData.newMainMenuSceneName);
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
