// The panels that a game asks for, ads, and the ways home.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class EarnCoinManager
{
    public Node? ResetPanelObj, OutOfMovesObj, RestartPanelObj;
    public Node? EarnedCoins10Objs; // Panel in which players get more hints.

    private static bool _isLoading, _isGoingHome;

    public override bool IsStorePanelOpen => EarnedCoins10Objs is { IsOn: true };

    public override void ShowPuzzleResetPanel() => ShowPanel(ResetPanelObj);

    public override void ShowPuzzleOutOfMovesPanel() => ShowPanel(OutOfMovesObj);

    public override void ShowPuzzleRestartPanel() => ShowPanel(RestartPanelObj);

    public override void OpenStorePanel(int id)
    {
        EarnedCoins10Objs?.Show();
        Hub.InvokeUIUpdate(); // Updates which offers the panel has.
    }

    public override void ShowBannerAd(MiniGameBannerPos pos) => BannerAdsManager.Instance.Alive()?.ShowBannerAd(pos);

    public override void HideBannerAd() => BannerAdsManager.Instance.Alive()?.HideBannerAd();

    public override void LoadCommonRewardedAd()
    {
        Data.RewardedAdID = AdPurpose.EarnedCoins;
        UtilityClass.AnalyticsRewardedBtnClicked();
        UtilityClass.ShowRewardedAds();
    }

    /// <summary>
    /// Leaves the game. If it lies on top of the menu, only its scene is closed. Downloaded games, and those that were started without the menu, load the menu.
    /// </summary>
    public override void OpenHomePage()
    {
        if (SmallGame.IsBarrow(Game) || !LoadingPage.HasOpenSmallGame)
        {
            LoadMenu();
            return;
        }

        if (TakeReward())
            return;
        UtilityData.InMinigame = false;
        HideBannerAd();
        AdProvider.Instance.Alive()?.Gull?.FlyOff(); // By itself, it only leaves when a scene is loaded.
        Hub.InvokeUIUpdate();
        SaveTimer();
        LoadingPage.ReleaseloadedScene();
        UtilityClass.AnalyticsEarnedCoinPuzzleExit(UtilityData.currentPuzzleName);
    }

    /// <summary>Leaves the game by <see cref="OpenHomePage"/>, after the player's last move has ended. Called by the button and by Escape.</summary>
    public void FinishAndGoHome() => LeaveAfterMove(OpenHomePage);

    public override void GoHome() => LeaveAfterMove(LoadMenu);

    /// <summary>Leaves a game that has replaced the menu: loads the menu, with the page of small games open, and turns an upright screen back.</summary>
    private void LoadMenu()
    {
        if (_isGoingHome || _isLoading)
            return;
        _isGoingHome = true;
        UtilityClass.AnalyticsEarnedCoinPuzzleExit(UtilityData.currentPuzzleName);
        UtilityData.InMinigame = false;
        Hub.EnableMiniGameLoading();
        HideBannerAd();
        UtilityData.SetPortrait = false;
        Hub.SetLandscape();
        _isGoingHome = false;
        _isLoading = true;
        UtilityData.mainMenuId = UtilityData.MenuOnPier;
        Scenes.Load(UtilityData.newMainMenu).Done += _ =>
        {
            Hub.DisbleMiniGameLoading();
            _isLoading = false;
        };
    }

    /// <summary>Closes the panel after a lost level, and lets the game reset the level.</summary>
    private void ResetPuzzle()
    {
        HidePanels();
        OnPuzzleReset?.Invoke();
    }

    /// <summary>Opens a panel, unless the win panel is open.</summary>
    private void ShowPanel(Node? panel)
    {
        if (!HasWon)
            panel?.Show();
    }

    private void HidePanels()
    {
        ResetPanelObj?.Hide();
        OutOfMovesObj?.Hide();
        RestartPanelObj?.Hide();
    }

    /// <summary>Shows a full-screen ad after a level, if one is due and loaded.</summary>
    /// <param name="level">From 0.</param>
    /// <param name="firstLevel">The first level after which ads come, from 0.</param>
    private static void ShowInterstitial(int level, int firstLevel)
    {
        if (level >= firstLevel && UtilityClass.CheckCanPlayInterstitialAd() && UtilityClass.isIntertitialAdsAvailable())
            UtilityClass.PlayInterstitialAdInLevel();
    }
}
