// What a small game can ask for. Most requests are passed on to the overlay: BaseEarnCoinManager says more about them.
using Engine;
using Korb_Mirel;

namespace Quor_Common;

public sealed partial class EarnedCoinsPuzzleManager
{
    /// <summary>Scene that shows the result of a level that was played against the clock.</summary>
    public const string ResultScene = "MinigameCongratulationPage";

    /// <summary>Whether the panel is open that <see cref="OpenStorePanel"/> opens. Games with a clock stop it meanwhile.</summary>
    public bool IsStorePanelOpen => Bridge is { IsStorePanelOpen: true };

    /// <summary>
    /// Keeps the player from pressing any button, such as the one that begins the level again, until the win panel opens. Call this when the level is won if
    /// <see cref="ShowCoinCollectEffect(int, float)"/> follows only later.
    /// </summary>
    /// <param name="openPanel">Opens the win panel at once. Called if the player closes the window before the game has opened the panel.</param>
    public void AnnounceWin(Action openPanel) => Bridge?.AnnounceWin(openPanel);

    /// <summary>
    /// Opens the win panel of the small games 1 to 5 (<see cref="SmallGame.Number"/>), in which the player takes the stars. A table in
    /// <see cref="Korb_Mirel.EarnCoinManager"/> says how many the level pays. Also marks the level as completed, except in game 2. All other games must use the
    /// overload that gets the number of stars.
    /// </summary>
    /// <param name="delayTime">Without effect.</param>
    public void ShowCoinCollectEffect(float delayTime) => Bridge?.AddCoinAndAnimate(Record.currentPuzzleState, delayTime);

    /// <summary>
    /// Opens the win panel, which pays the stars when the player takes them. Also marks the level as completed, except for the daily level
    /// (<see cref="BoardOfTheDay"/>) and in downloaded games, which do that themselves. In some games, a full-screen ad may follow.
    /// </summary>
    /// <param name="coinValue">How many stars the level pays.</param>
    /// <param name="delayTime">Without effect.</param>
    public void ShowCoinCollectEffect(int coinValue, float delayTime) => Bridge?.AddCoinAndAnimate(coinValue, Record.currentPuzzleState, delayTime);

    /// <summary>Pays stars while the game goes on. Does nothing in games that only pay for completed levels.</summary>
    /// <param name="coinValue">Number of stars.</param>
    /// <param name="transform">Object from which the stars fly to their counter.</param>
    public void GiveCoinsRuntime(int coinValue, Node transform) => Bridge?.AddCoinAtRuntime(coinValue, transform);

    /// <summary>Takes gold for a walkthrough that shows how the level is won. If there isn't enough, a message says so.</summary>
    /// <param name="coinValue">The price.</param>
    /// <param name="PuzzleId">Without effect.</param>
    /// <returns>Whether there was enough gold.</returns>
    public bool reduceCoinCountOfMini(int coinValue, int PuzzleId) => Bridge?.reduceCoinCount(coinValue, PuzzleId) ?? false;

    /// <summary>
    /// Takes gold for something that the player pays for only once, such as a level's walkthrough, and saves that it is paid for. Takes nothing if it was paid
    /// for before.
    /// </summary>
    /// <param name="key">Key in <see cref="App.Preferences"/> under which this is saved.</param>
    /// <returns>Whether it is paid for now. If there isn't enough gold, a message says so.</returns>
    internal bool PayOnce(string key, int price)
    {
        if (App.Preferences.Number(key) != 0)
            return true;
        if (!reduceCoinCountOfMini(price, 0))
            return false;
        App.Preferences.Set(key, 1);
        return true;
    }

    /// <summary>
    /// Saves that the player has completed Urchin Home, if this is its last level, 200. Other games call this, too, but have fewer levels, so nothing happens.
    /// </summary>
    /// <param name="level">Number of the completed level, from 1.</param>
    /// <param name="puzzleID">Number of the game that is open. With any other, nothing happens.</param>
    public void MiniGameLevelCompleted(int level, int puzzleID) => Bridge?.MiniGameLevelCompleted(level, puzzleID);

    /// <summary>Opens the panel in which players get more hints.</summary>
    /// <param name="id">Without effect.</param>
    public void OpenStorePanel(int id) => Bridge?.OpenStorePanel(id);

    /// <summary>Opens the panel after a lost level. Its button raises <see cref="OnPuzzleReset"/>.</summary>
    public void ShowCurrentPuzzleResetPanel() => Bridge?.ShowPuzzleResetPanel();

    /// <summary>
    /// Opens the panel after a level that was lost because no moves are left. Its button raises <see cref="OnPuzzleReset"/>; after an ad for more moves,
    /// <see cref="GiveHintsWatchAds"/> is raised.
    /// </summary>
    public void ShowCurrentPuzzleOutOfMovesPanel() => Bridge?.ShowPuzzleOutOfMovesPanel();

    /// <summary>
    /// Opens the panel after a lost attempt in Understudy Flies, Small Fry, Tuba Without End and the variants of these games. Its button raises
    /// <see cref="OnPuzzleReset"/>.
    /// </summary>
    public void ShowCurrentPuzzleRestartPanel() => Bridge?.ShowPuzzleRestartPanel();

    /// <summary>
    /// Marks a level as completed in the small games 13, 14, 16, 17 and 19 (<see cref="SmallGame.Number"/>). Does nothing in other games. The caller has to
    /// save the player's record.
    /// </summary>
    /// <param name="level">From 0.</param>
    public void SaveMiniGameCompletedNew(int level) => Bridge?.SaveMiniGameCompletedNew(level);

    public void ShowBannerAds(MiniGameBannerPos bannerPos) => Bridge?.ShowBannerAds(bannerPos);

    public void HideBannerAds() => Bridge?.HideBannerAds();

    /// <summary>Leaves a small game that was loaded in place of the menu, as downloaded games are, and loads the menu again.</summary>
    public void GoHome() => Bridge?.GoHome();

    /// <summary>Opens a walkthrough, which is a page that shows how a level is won. Its address usually comes from <see cref="WalkthroughLink"/>.</summary>
    public void LoadLink(string link) => Bridge?.LoadLink(link);

    /// <summary>Pays this number of stars at once, without a panel or an animation.</summary>
    public void AddStar(int star) => Bridge?.AddStar(star);

    /// <summary>How many stars a level pays that was played against the clock: 3 for up to five minutes, 2 for up to ten, else 1.</summary>
    /// <param name="timer">Seconds that the player took.</param>
    public static int StarsFor(int timer) => timer <= 300 ? 3 : timer <= 600 ? 2 : 1;

    public void onLevelComplete() => Log.Write("level is completed");

    /// <summary>
    /// Ends a level that was played against the clock: saves the result if it is the player's best, and opens the result page. The game must pay the stars
    /// before, by <see cref="AddStar"/>.
    /// </summary>
    /// <param name="levelNumber">From 1.</param>
    /// <param name="timer">Seconds that the player took.</param>
    public void onLevelComplete(int levelNumber, int timer)
    {
        var result = new MiniGamesData
        {
            LevelNumber = levelNumber,
            Timing = timer,
            minigameName = minigameName,
            score = timer <= 299 ? 10000 : timer <= 599 ? 5000 : 4000,
            star = StarsFor(timer),
        };
        GameData data = DataManager.Instance.gameData;
        MiniGamesData? best = data.miniGames.Find(known => known.minigameName == minigameName && known.LevelNumber == levelNumber);
        if (best == null || timer < best.Timing)
        {
            data.miniGames.Remove(best!);
            data.miniGames.Add(result);
        }

        data.LastCompletedMinigame = result;
        DataManager.Instance.SaveGameData();
        Scenes.Load(ResultScene);
        onLevelComplete();
    }
}
