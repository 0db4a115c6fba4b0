using Engine;

namespace Korb_Mirel;

/// <summary>What lies over every small game: its panels, its rewards, and the way home. The games never meet it; they ask their host.</summary>
public abstract partial class BaseEarnCoinManager : Component
{
    public Action? OnPuzzleReset;
    public Action? OnPuzzleContinue;
    public Action? OnPuzzlePlay;
    public Action? OnPuzzlePause;
    public Action? OnPuzzleNext;
    public Action? GiveHintsWatchAds;
    public Action? GiveHintsPurchase;
    public Action<string>? GiveRewardedPurchased;

    public abstract void InitialzeManager();

    public abstract void OpenHomePage();

    /// <summary>The level is won; what it pays stands in a table.</summary>
    public abstract void AddCoinAndAnimate(int PuzzleID, float delayTime);

    public abstract void AddCoinAndAnimate(int coinValue, int PuzzleID, float delayTime);

    /// <returns>Whether there was enough gold.</returns>
    public abstract bool reduceCoinCount(int coinValue, int PuzzleID);

    public abstract void MiniGameLevelCompleted(int level, int puzzleID);

    public abstract void OpenStorePanel(int id);

    public abstract void AddCoinAndAnimateRuntime(int coinValue, Node transform);

    public abstract void ShowPuzzleResetPanel();

    public abstract void ShowPuzzleOutOfMovesPanel();

    public abstract void ShowPuzzleRestartPanel();

    public abstract void ShowLifeLeftPurchasePanel();

    public abstract void UpdateUi();

    public abstract void SaveMiniGameCompletedNew(int levelIndex);

    public abstract void ShowBannerAd(MiniGameBannerPos pos);

    public abstract void HideBannerAd();

    public abstract void GoHome();

    public abstract void LoadLink(string link);

    public abstract void AddStar(int star);

    public abstract void LoadCommonRewardedAd();
}

public enum MiniGameBannerPos
{
    Top,
    Bottom,
}
