using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// The one object by which a small game speaks with the rest: it keeps the game's place, and brings what lies over every game. That arrives
/// some frames after the scene has begun; calls before then do nothing. What the game is asked for in return are events of the scene.
/// </summary>
[CreationOrder(-50)]
public sealed partial class EarnedCoinsPuzzleManager : Component
{
    /// <summary>The name of the file that holds the game's place. Never change it.</summary>
    public string CurrentPuzzleName = "";

    /// <summary>Which game it is, for the list of results.</summary>
    public MiniGameType.MiniGameName minigameName;

    /// <summary>None before it has arrived.</summary>
    public QuorEarnCoinManager? EarnCoinManager;

    public SceneEvent OnPuzzleReset { get; } = new();
    public SceneEvent OnPuzzleContinue { get; } = new();
    public SceneEvent OnPuzzleNext { get; } = new();
    public SceneEvent OnPuzzlePlay { get; } = new();
    public SceneEvent OnPuzzlePause { get; } = new();
    public SceneEvent GiveHintsWatchAds { get; } = new();
    public SceneEvent GiveHintsPurchase { get; } = new();
    public StringEvent OnPurchaseReceived { get; } = new();

    private static EarnedCoinsPuzzleManagerData Record => SaveManager.EarnedCoinsPuzzleManagerData;

    private QuorEarnCoinManager? Bridge => EarnCoinManager.Alive();

    /// <summary>Where the game goes on. What the number means is up to the game.</summary>
    public int GetCurrentEarnedCoinsPuzzleState() => Record.currentPuzzleState;

    public void SaveCurrentEarnedCoinsPuzzleState(int puzzleState)
    {
        if (BoardOfTheDay.IsOpen)
            return; // The player goes on elsewhere.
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

    /// <summary>A challenge among friends is played from the beginning, and leaves the game's own place alone.</summary>
    private void LoadCurrentEarnedCoinsPuzzleSaveData()
    {
        if (CurrentActiveChallenge.IsInChallenge)
        {
            SaveManager.EarnedCoinsPuzzleManagerData = new EarnedCoinsPuzzleManagerData();
            return;
        }

        if (Record.currentPuzzleName == CurrentPuzzleName)
            return; // In memory, and never older than its file.
        SaveManager.LoadEarnedCoinsPuzzleState(CurrentPuzzleName);
        Record.currentPuzzleName = CurrentPuzzleName;
        Save();
    }

    private IEnumerator<Wait?> OpenBoardOfTheDay()
    {
        yield return null; // The game has begun where the player was.
        Node.Scene!.Find<ISolvableGame>()!.OpenLevel(BoardOfTheDay.Board);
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
    }

    private void PuzzleReset()
    {
        OnPuzzleReset.Raise();
        if (UtilityClass.IsInLifeLeft(UtilityData.dailyPuzzleState))
            LoseLife();
        DataManager.Instance.InvokeUIUpdate();
    }

    private void LoseLife()
    {
        LifeLeft lives = DataManager.Instance.gameData.lifeLeftBallShooterGame;
        if (--lives.lifeleft >= 0)
            return;
        lives.lifeleft = 0;
        Bridge?.BaseEarnCoinManager?.ShowLifeLeftPurchasePanel();
        DataManager.Instance.SaveGameData();
    }

    private void PuzzleContinue() => OnPuzzleContinue.Raise();

    private void PuzzlePlay() => OnPuzzlePlay.Raise();

    private void PuzzlePause() => OnPuzzlePause.Raise();

    private void GiveHintWatchAds() => GiveHintsWatchAds.Raise();

    private void GiveHintPurchase() => GiveHintsPurchase.Raise();

    private void GiveRewardPurchased(string productId) => OnPurchaseReceived.Raise(productId);

    private void onPuzzleNext() => OnPuzzleNext.Raise();

    public sealed class StringEvent : SceneEvent<string>;
}
