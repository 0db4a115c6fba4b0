using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// Connects a small game with everything round it, and is called its host. It saves which level the player has reached, and loads the overlay with the
/// game's panels and rewards. The overlay arrives some frames after the scene; calls before that do nothing. Events tell the game what to do.
/// </summary>
[CreationOrder(-50)]
public sealed partial class EarnedCoinsPuzzleManager : Component
{
    /// <summary>Names the game's own file that says which level the player has reached. If it changed, players would begin again with the first.</summary>
    public string CurrentPuzzleName = "";

    /// <summary>The game's name in the player's list of results. Only needed by games that are played against the clock.</summary>
    public MiniGameType.MiniGameName minigameName;

    /// <summary>The overlay with the small game's panels, such as the win panel, and the way back to the menu. Null until it is loaded.</summary>
    public QuorEarnCoinManager? EarnCoinManager;

    /// <summary>
    /// Raised when the player begins again after losing, so that the game resets its level. In Understudy Flies, Tuba Without End and Small Fry, also after a
    /// win.
    /// </summary>
    public SceneEvent OnPuzzleReset { get; } = new();

    /// <summary>
    /// Raised when the player has taken the reward for a level and the win panel has closed, but not after the daily level. Most games open the next level
    /// then.
    /// </summary>
    public SceneEvent OnPuzzleContinue { get; } = new();

    /// <summary>
    /// Raised four seconds after the player has taken the reward for a level, or as soon as they close the win panel themselves. Only in Urchin Home and Held
    /// at Customs.
    /// </summary>
    public SceneEvent OnPuzzleNext { get; } = new();

    /// <summary>Raised when the player has bought more play time. The game has to go on then, after <see cref="OnPuzzlePause"/>.</summary>
    public SceneEvent OnPuzzlePlay { get; } = new();

    /// <summary>Raised when the player has used up the game's play time for today. The game has to pause then.</summary>
    public SceneEvent OnPuzzlePause { get; } = new();

    /// <summary>
    /// Raised when the player has watched an ad for help. The game then has to give what it offers for that: a hint or, if moves are limited, more moves.
    /// </summary>
    public SceneEvent GiveHintsWatchAds { get; } = new();

    /// <summary>Raised when the player has bought a pack of ten hints, which the game then has to give.</summary>
    public SceneEvent GiveHintsPurchase { get; } = new();

    /// <summary>
    /// Raised with the product's id when the player has bought something that the running small game has to give them. Not raised for the pack of ten hints.
    /// </summary>
    public StringEvent OnPurchaseReceived { get; } = new();

    private static EarnedCoinsPuzzleManagerData Record => SaveManager.EarnedCoinsPuzzleManagerData;

    private QuorEarnCoinManager? Bridge => EarnCoinManager.Alive();

    /// <returns>The level that the player has reached. Each game decides whether it counts from 0 or 1; 0 if nothing was saved.</returns>
    public int GetCurrentEarnedCoinsPuzzleState() => Record.currentPuzzleState;

    /// <summary>
    /// Returns the level that the player has reached, or the number with this key in the preferences if none was saved. For games that save their level in both:
    /// if only the preferences were behind after a kill or on a full disk, the level would be paid again.
    /// </summary>
    internal int SavedLevelOr(string key) => IsLevelSaved ? Record.currentPuzzleState : App.Preferences.Number(key);

    /// <summary>Saves which level the player has reached. Does nothing while the daily level is open (<see cref="BoardOfTheDay"/>).</summary>
    /// <param name="puzzleState">The level. Each game decides whether it counts from 0 or 1.</param>
    public void SaveCurrentEarnedCoinsPuzzleState(int puzzleState)
    {
        if (BoardOfTheDay.IsOpen)
            return; // That board is outside the game's sequence of levels.
        Record.currentPuzzleState = puzzleState;
        Save();
    }

    protected override void Created()
    {
        LoadCurrentEarnedCoinsPuzzleSaveData();
        Run(LoadEarnCoinManagerAsync());
        if (BoardOfTheDay.IsOpen)
            Run(OpenBoardOfTheDay());
    }

    protected override void Destroyed()
    {
        if (EarnCoinManager is not { } bridge)
            return;
        bridge.PuzzleReset -= PuzzleReset;
        bridge.PuzzleContine -= PuzzleContinue;
        bridge.PuzzlePlay -= PuzzlePlay;
        bridge.PuzzlePause -= PuzzlePause;
        bridge.GiveHintsWatchAds -= GiveHintWatchAds;
        bridge.GiveHintsPurchase -= GiveHintPurchase;
        bridge.OnPuzzleNext -= onPuzzleNext;
        bridge.GiveRewardPurchased -= GiveRewardPurchased;
    }

    /// <summary>Loads which level the player has reached. A challenge between friends begins with the first level instead.</summary>
    private void LoadCurrentEarnedCoinsPuzzleSaveData()
    {
        if (CurrentActiveChallenge.IsInChallenge)
        {
            SaveManager.EarnedCoinsPuzzleManagerData = new EarnedCoinsPuzzleManagerData();
            return;
        }

        if (Record.currentPuzzleName == CurrentPuzzleName)
            return; // The record in memory is this game's, and as new as its file.
        SaveManager.LoadEarnedCoinsPuzzleState(CurrentPuzzleName);
        Record.currentPuzzleName = CurrentPuzzleName;
        Save();
    }

    private IEnumerator<Wait?> OpenBoardOfTheDay()
    {
        yield return null; // By now, the game has opened the level that the player has reached.
        Node.Scene!.Find<ISolvableGame>()!.OpenLevel(BoardOfTheDay.OpenedBoard);
    }

    private void Save() => SaveManager.SaveEarnedCoinsPuzzleData(CurrentPuzzleName);

    private IEnumerator<Wait?> LoadEarnCoinManagerAsync()
    {
        Task<Scene> overlay = Scenes.Prepare(BaseQuorCommonClass.EarnedCoinsPuzzleManagerPath);
        yield return Wait.For(overlay);
        Node copy = Node.Add(overlay.GetAwaiter().GetResult().Nodes[0]);
        if (copy.Get<QuorEarnCoinManager>() is not { } bridge)
            yield break;
        EarnCoinManager = bridge;
        bridge.InitializeEarnCoinManager();
        bridge.PuzzleReset += PuzzleReset;
        bridge.PuzzleContine += PuzzleContinue;
        bridge.PuzzlePlay += PuzzlePlay;
        bridge.PuzzlePause += PuzzlePause;
        bridge.GiveHintsWatchAds += GiveHintWatchAds;
        bridge.GiveHintsPurchase += GiveHintPurchase;
        bridge.OnPuzzleNext += onPuzzleNext;
        bridge.GiveRewardPurchased += GiveRewardPurchased;
        yield return null; // By then, the game has opened the saved level.
        if (PaidLevels.Contains(SavedLevel) && !BoardOfTheDay.IsOpen && !CurrentActiveChallenge.IsInChallenge)
            PuzzleContinue(); // The game was killed while the stars for this level were flying. They are paid, so the next level follows.
    }

    private void PuzzleReset()
    {
        OnPuzzleReset.Raise();
        if (UtilityClass.IsInLifeLeft(UtilityData.dailyPuzzleState))
            LoseLife();
        DataManager.Instance.InvokeUIUpdate();
    }

    /// <summary>Takes a life. If there was none left, opens the panel that sells more.</summary>
    private void LoseLife()
    {
        LifeLeft lives = DataManager.Instance.gameData.lifeLeftBallShooterGame;
        if (--lives.lifeleft >= 0)
            return;
        lives.lifeleft = 0;
        Bridge?.BaseEarnCoinManager?.ShowLifeLeftPurchasePanel();
        DataManager.Instance.SaveGameData();
    }

    private void PuzzleContinue()
    {
        OnPuzzleContinue.Raise();
        ForgetPaidLevel();
    }

    private void PuzzlePlay() => OnPuzzlePlay.Raise();

    private void PuzzlePause() => OnPuzzlePause.Raise();

    private void GiveHintWatchAds() => GiveHintsWatchAds.Raise();

    private void GiveHintPurchase() => GiveHintsPurchase.Raise();

    private void GiveRewardPurchased(string productId) => OnPurchaseReceived.Raise(productId);

    private void onPuzzleNext() => OnPuzzleNext.Raise();

    public sealed class StringEvent : SceneEvent<string>;
}
