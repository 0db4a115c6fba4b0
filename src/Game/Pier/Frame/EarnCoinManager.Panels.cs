using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The panels that a game asks for, adverts, and the ways home.</summary>
public sealed partial class EarnCoinManager
{
    public Node? ResetPanelObj, OutOfMovesObj, RestartPanelObj;
    public Node? EarnedCoins10Objs; // Where hints come from.

    private static bool _isLoading, _isGoingHome;

    public override void ShowPuzzleResetPanel() => ShowPanel(ResetPanelObj);

    public override void ShowPuzzleOutOfMovesPanel() => ShowPanel(OutOfMovesObj);

    public override void ShowPuzzleRestartPanel() => ShowPanel(RestartPanelObj);

    public override void OpenStorePanel(int id)
    {
        EarnedCoins10Objs?.Show();
        Hub.InvokeUIUpdate(); // What can be had now is shown.
    }

    public override void ShowBannerAd(MiniGameBannerPos pos) => BannerAdsManager.Instance.Alive()?.ShowBannerAd(pos);

    public override void HideBannerAd() => BannerAdsManager.Instance.Alive()?.HideBannerAd();

    public override void LoadCommonRewardedAd()
    {
        Data.RewardedAdID = AdPurpose.EarnedCoins;
        UtilityClass.AnalyticsRewardedBtnClicked();
        UtilityClass.ShowRewardedAds();
    }

    /// <summary>Out of a game that lies on top of the menu. Whoever began with the game alone gets there too.</summary>
    public override void OpenHomePage()
    {
        if (SmallGame.IsBarrow(Game) || !LoadingPage.HasOpenSmallGame)
        {
            GoHome();
            return;
        }

        UtilityData.InMinigame = false;
        HideBannerAd();
        Hub.InvokeUIUpdate();
        SaveTimer();
        LoadingPage.ReleaseloadedScene();
        UtilityClass.AnalyticsEarnedCoinPuzzleExit(UtilityData.currentPuzzleName);
    }

    /// <summary>Out of a game that has replaced the menu. These may stand upright.</summary>
    public override void GoHome()
    {
        if (_isGoingHome || _isLoading)
            return;
        _isGoingHome = true;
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

    private void ResetPuzzle()
    {
        HidePanels();
        OnPuzzleReset?.Invoke();
    }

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

    private static void ShowInterstitial(int level, int firstLevel)
    {
        if (level >= firstLevel && UtilityClass.CheckCanPlayInterstitialAd() && UtilityClass.isIntertitialAdsAvailable())
            UtilityClass.PlayInterstitialAdInLevel();
    }
}
