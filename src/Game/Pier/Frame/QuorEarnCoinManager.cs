using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Passes the calls of a small game's <see cref="EarnedCoinsPuzzleManager"/> on to the <see cref="Korb_Mirel.BaseEarnCoinManager"/>, and its events back. Both
/// are in the overlay, a scene with the panels and buttons that all small games have. Without a manager, a plain panel appears for two seconds in place of the
/// usual ones, but nothing happens after wins for which the game itself says how many stars they pay.
/// </summary>
public sealed partial class QuorEarnCoinManager : Component
{
    private const float PanelSeconds = 2;

    public BaseEarnCoinManager? BaseEarnCoinManager;
    public Node? CoinCollectPanel; // The plain panel.

    public Action? PuzzleReset;
    public Action? PuzzleContine;
    public Action? OnPuzzleNext;
    public Action? PuzzlePlay;
    public Action? PuzzlePause;
    public Action? GiveHintsWatchAds;
    public Action? GiveHintsPurchase;
    public Action<string>? GiveRewardPurchased;

    public bool IsStorePanelOpen => Manager is { IsStorePanelOpen: true };

    private BaseEarnCoinManager? Manager => BaseEarnCoinManager.Alive();

    public void InitializeEarnCoinManager()
    {
        if (Manager is not { } manager)
            return;
        manager.InitialzeManager();
        manager.OnPuzzleReset += OnPuzzleReset;
        manager.OnPuzzleContinue += OnPuzzleContinue;
        manager.OnPuzzlePlay += OnPuzzlePlay;
        manager.OnPuzzlePause += OnPuzzlePause;
        manager.GiveHintsWatchAds += OnGiveHintWatchAds;
        manager.GiveHintsPurchase += OnGiveHintPurchase;
        manager.OnPuzzleNext += onPuzzleNext;
        manager.GiveRewardedPurchased += OnGiveRewaredPurchased;
    }

    public void OnPuzzleReset() => PuzzleReset?.Invoke();

    public void OnPuzzleContinue() => PuzzleContine?.Invoke();

    public void OnPuzzlePlay() => PuzzlePlay?.Invoke();

    public void OnPuzzlePause() => PuzzlePause?.Invoke();

    public void OnGiveHintWatchAds() => GiveHintsWatchAds?.Invoke();

    public void OnGiveHintPurchase() => GiveHintsPurchase?.Invoke();

    public void OnGiveRewaredPurchased(string productId) => GiveRewardPurchased?.Invoke(productId);

    public void onPuzzleNext() => OnPuzzleNext?.Invoke();

    public void AnnounceWin(Action openPanel) => Manager?.AnnounceWin(openPanel);

    public void AddCoinAndAnimate(int PuzzleID, float delayTime)
    {
        if (Manager is { } manager)
            manager.AddCoinAndAnimate(PuzzleID, delayTime);
        else
            ShowPlainPanel(OnPuzzleContinue);
    }

    public void AddCoinAndAnimate(int coinValue, int PuzzleID, float delayTime) => Manager?.AddCoinAndAnimate(coinValue, PuzzleID, delayTime);

    public void AddCoinAtRuntime(int coinValue, Node transform) => Manager?.AddCoinAndAnimateRuntime(coinValue, transform);

    public bool reduceCoinCount(int coinValue, int PuzzleID) => Manager?.reduceCoinCount(coinValue, PuzzleID) ?? false;

    public void MiniGameLevelCompleted(int level, int puzzleID) => Manager?.MiniGameLevelCompleted(level, puzzleID);

    public void OpenStorePanel(int id) => Manager?.OpenStorePanel(id);

    public void ShowPuzzleResetPanel()
    {
        if (Manager is { } manager)
            manager.ShowPuzzleResetPanel();
        else
            ShowPlainPanel(OnPuzzleReset);
    }

    public void ShowPuzzleOutOfMovesPanel()
    {
        if (Manager is { } manager)
            manager.ShowPuzzleOutOfMovesPanel();
        else
            ShowPlainPanel(OnPuzzleReset);
    }

    public void ShowPuzzleRestartPanel()
    {
        if (Manager is { } manager)
            manager.ShowPuzzleRestartPanel();
        else
            ShowPlainPanel(OnPuzzleReset);
    }

    public void SaveMiniGameCompletedNew(int level) => Manager?.SaveMiniGameCompletedNew(level);

    public void ShowBannerAds(MiniGameBannerPos bannerPos) => Manager?.ShowBannerAd(bannerPos);

    public void HideBannerAds() => Manager?.HideBannerAd();

    public void GoHome() => Manager?.GoHome();

    public void LoadLink(string link) => Manager?.LoadLink(link);

    public void AddStar(int star) => Manager?.AddStar(star);

    protected override void Destroyed()
    {
        if (BaseEarnCoinManager is not { } manager)
            return;
        manager.OnPuzzleReset -= OnPuzzleReset;
        manager.OnPuzzleContinue -= OnPuzzleContinue;
        manager.OnPuzzlePlay -= OnPuzzlePlay;
        manager.OnPuzzlePause -= OnPuzzlePause;
        manager.GiveHintsWatchAds -= OnGiveHintWatchAds;
        manager.GiveHintsPurchase -= OnGiveHintPurchase;
        manager.OnPuzzleNext -= onPuzzleNext;
        manager.GiveRewardedPurchased -= OnGiveRewaredPurchased;
    }

    /// <summary>Shows a plain panel for two seconds. It replaces the usual panels if the overlay has no <see cref="BaseEarnCoinManager"/>.</summary>
    /// <param name="then">Called afterwards: what the button of the usual panel would do.</param>
    private void ShowPlainPanel(Action then)
    {
        CoinCollectPanel?.Show();
        Later(PanelSeconds, () =>
        {
            CoinCollectPanel?.Hide();
            then();
        });
    }
}
