using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>What a small game may ask for.</summary>
public sealed partial class EarnedCoinsPuzzleManager
{
    /// <summary>How a level against the clock went.</summary>
    public const string ResultScene = "MinigameCongratulationPage";

    /// <summary>The level is won, and pays what the table has for it.</summary>
    public void ShowCoinCollectEffect(float delayTime) => Bridge?.AddCoinAndAnimate(Record.currentPuzzleState, delayTime);

    /// <summary>The level is won, and pays so many stars.</summary>
    public void ShowCoinCollectEffect(int coinValue, float delayTime) => Bridge?.AddCoinAndAnimate(coinValue, Record.currentPuzzleState, delayTime);

    /// <param name="transform">Where the stars come from.</param>
    public void GiveCoinsRuntime(int coinValue, Node transform) => Bridge?.AddCoinAtRuntime(coinValue, transform);

    /// <summary>Takes gold.</summary>
    /// <returns>Whether there was enough.</returns>
    public bool reduceCoinCountOfMini(int coinValue, int PuzzleId) => Bridge?.reduceCoinCount(coinValue, PuzzleId) ?? false;

    public void MiniGameLevelCompleted(int level, int puzzleID) => Bridge?.MiniGameLevelCompleted(level, puzzleID);

    public void OpenStorePanel(int id) => Bridge?.OpenStorePanel(id);

    public void ShowCurrentPuzzleResetPanel() => Bridge?.ShowPuzzleResetPanel();

    public void ShowCurrentPuzzleOutOfMovesPanel() => Bridge?.ShowPuzzleOutOfMovesPanel();

    public void ShowCurrentPuzzleRestartPanel() => Bridge?.ShowPuzzleRestartPanel();

    public void SaveMiniGameCompletedNew(int level) => Bridge?.SaveMiniGameCompletedNew(level);

    public void ShowBannerAds(MiniGameBannerPos bannerPos) => Bridge?.ShowBannerAds(bannerPos);

    public void HideBannerAds() => Bridge?.HideBannerAds();

    public void GoHome() => Bridge?.GoHome();

    public void LoadLink(string link) => Bridge?.LoadLink(link);

    public void AddStar(int star) => Bridge?.AddStar(star);

    /// <param name="timer">Seconds.</param>
    public static int StarsFor(int timer) => timer <= 300 ? 3 : timer <= 600 ? 2 : 1;

    public void onLevelComplete() => Log.Write("level is completed");

    /// <summary>Ends a level that was played against the clock: its best time is kept, and the result page follows.</summary>
    /// <param name="timer">Seconds.</param>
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
