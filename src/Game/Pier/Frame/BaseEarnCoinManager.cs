using Engine;

namespace Korb_Mirel;

/// <summary>
/// Base of the manager in the overlay of every small game: it pays rewards, opens panels and leads home. Games don't call this class directly. They call their
/// <see cref="Quor_Common.EarnedCoinsPuzzleManager"/>, which also says what the events below mean.
/// </summary>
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

    /// <summary>Whether the panel is open that <see cref="OpenStorePanel"/> opens.</summary>
    public abstract bool IsStorePanelOpen { get; }

    public abstract void InitialzeManager();

    /// <summary>Leaves any small game for the menu.</summary>
    public abstract void OpenHomePage();

    /// <summary>
    /// Keeps the player from pressing any button until the win panel opens, as the win could be lost by that. Games that show the last move for a while before
    /// they open the panel call this when the level is won.
    /// </summary>
    /// <param name="openPanel">Opens the win panel at once. Called if the player closes the window before the game has opened the panel.</param>
    public abstract void AnnounceWin(Action openPanel);

    /// <summary>
    /// Opens the win panel of the small games 1 to 5 (<see cref="SmallGame.Number"/>), in which the player takes the stars. A table says how many the level
    /// pays. Also marks the level as completed, except in game 2. All other games must use the overload that gets the number of stars.
    /// </summary>
    /// <param name="PuzzleID">Number of the completed level: from 1 in games 1 and 5, otherwise from 0.</param>
    /// <param name="delayTime">Without effect.</param>
    public abstract void AddCoinAndAnimate(int PuzzleID, float delayTime);

    /// <summary>
    /// Opens the win panel, which pays the stars when the player takes them. Also marks the level as completed, except for the daily level
    /// (<see cref="BoardOfTheDay"/>) and in downloaded games, which do that themselves. In some games, a full-screen ad may follow.
    /// </summary>
    /// <param name="coinValue">How many stars the level pays.</param>
    /// <param name="PuzzleID">Number of the completed level, from 0. Not used for the daily level.</param>
    /// <param name="delayTime">Without effect.</param>
    public abstract void AddCoinAndAnimate(int coinValue, int PuzzleID, float delayTime);

    /// <summary>Takes gold for a walkthrough that shows how a level is won. If there isn't enough, a message says so.</summary>
    /// <param name="coinValue">The price.</param>
    /// <param name="PuzzleID">Without effect.</param>
    /// <returns>Whether there was enough gold.</returns>
    public abstract bool reduceCoinCount(int coinValue, int PuzzleID);

    /// <summary>
    /// Saves that the player has completed Urchin Home, if this is its last level, 200. Other games call this, too, but have fewer levels, so nothing happens.
    /// </summary>
    /// <param name="level">Number of the completed level, from 1.</param>
    /// <param name="puzzleID">Number of the game that is open. With any other, nothing happens.</param>
    public abstract void MiniGameLevelCompleted(int level, int puzzleID);

    /// <summary>Opens the panel in which players get more hints.</summary>
    /// <param name="id">Without effect.</param>
    public abstract void OpenStorePanel(int id);

    /// <summary>Pays stars while the game goes on. Does nothing in games that only pay for completed levels.</summary>
    /// <param name="coinValue">Number of stars.</param>
    /// <param name="transform">Object from which the stars fly to their counter.</param>
    public abstract void AddCoinAndAnimateRuntime(int coinValue, Node transform);

    public abstract void ShowPuzzleResetPanel();

    public abstract void ShowPuzzleOutOfMovesPanel();

    public abstract void ShowPuzzleRestartPanel();

    /// <summary>Opens the panel that sells more lives.</summary>
    public abstract void ShowLifeLeftPurchasePanel();

    public abstract void UpdateUi();

    /// <summary>
    /// Marks a level of the open game as completed, if that is one of the small games 13, 14, 16, 17 and 19 (<see cref="SmallGame.Number"/>). Does nothing in
    /// others. The caller has to save the player's record.
    /// </summary>
    /// <param name="levelIndex">From 0.</param>
    public abstract void SaveMiniGameCompletedNew(int levelIndex);

    public abstract void ShowBannerAd(MiniGameBannerPos pos);

    public abstract void HideBannerAd();

    /// <summary>Leaves a game that has replaced the menu, as downloaded games do, and loads the menu. <see cref="OpenHomePage"/> is for all games.</summary>
    public abstract void GoHome();

    /// <summary>
    /// Opens a walkthrough, which is a page that shows how a level is won. If this computer can't open it, the player gets back what was paid for it.
    /// </summary>
    /// <param name="link">Web address of the page, mostly from <see cref="WalkthroughLink"/>.</param>
    public abstract void LoadLink(string link);

    /// <summary>Pays this number of stars at once, without a panel or an animation.</summary>
    public abstract void AddStar(int star);

    /// <summary>
    /// Shows an ad. When the player has watched it to the end, <see cref="GiveHintsWatchAds"/> is raised, and the game gives a hint or more moves, whichever it
    /// offers.
    /// </summary>
    public abstract void LoadCommonRewardedAd();
}

/// <summary>Where a banner ad is shown in a small game.</summary>
public enum MiniGameBannerPos
{
    Top,
    Bottom,
}
