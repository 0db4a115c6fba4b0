using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What a win pays, and how the player is told.</summary>
public sealed partial class EarnCoinManager
{
    private const float NextLevelSeconds = 4;
    private const float CoverSeconds = 0.6f; // Touches that were still meant for the game don't take a win away unseen.

    public Node? winPanel;
    public Node? Cover; // Lies over the panel at first, unseen.
    public Label? coinText; // The panel's title.
    public Label? oldCoinText, newCoinText; // The reward before and after it was multiplied.
    public Label? updatedCoinText1, updatedCoinText2, updatedCoinText3; // What it would be four, three and two times.
    public Node? WithoutPass; // These stand there.
    public Node? PassOffers; // The page that sells what multiplies.
    public CollectEffect? CoinCollectEffect;
    public CollectEffect? giveCoinsEffectRuntime, giveCostsEffectRuntimePosition;
    public Node? silverPosition; // Where the second begins.

    // By level. The boards of the first and fifth game come again after ten.
    private static readonly int[] _goldCoins1 = [5, 5, 10, 10, 15, 15, 15, 20, 20, 20];
    private static readonly int[] _goldCoins5 = [5, 10, 10, 10, 10, 15, 15, 20, 20, 25];
    private static readonly int[] _goldCoins3 = [5, 5, 10, 10, 10, 10, 15, 15, 15, 15, 15, 15, 20, 20, 20, 20, 25, 25, 25, 25];
    private static readonly int[] _goldCoins4 = [5, 5, 5, 10, 10, 10, 15, 15, 20, 25];

    // The second game pays more once its last level was reached.
    private static readonly int[] _goldCoins2 = [.. Enumerable.Repeat(3, 24), .. Enumerable.Repeat(25, 6)];
    private static readonly int[] _goldCoins2Later =
        [.. Enumerable.Repeat(2, 6), .. Enumerable.Repeat(10, 4), .. Enumerable.Repeat(15, 8), .. Enumerable.Repeat(20, 6), .. Enumerable.Repeat(25, 6)];

    private int _reward;
    private int _shownReward; // What the panel says that the win pays; 0 once it was taken.
    private bool _isInCoinEffect;
    private Routine? _nextLevel;

    /// <summary>Told how many stars a win pays, when the panel is there.</summary>
    public SceneEvent<int> OnWon { get; } = new();

    /// <summary>A win is on the screen, be it taken or not.</summary>
    public bool HasWon => winPanel is { IsOn: true };

    /// <summary>What was bought for good comes before what lasts a day.</summary>
    public static int Multiplier => Data switch
    {
        { memoryGameData.EarnedCoins4X: true } => 4,
        { memoryGameData.EarnedCoins3X: true } => 3,
        { memoryGameData.EarnedCoins2X: true } => 2,
        { SubcriptionType4x: true } => 4,
        { SubcriptionType3x: true } => 3,
        { SubcriptionType2x: true } => 2,
        _ => 1,
    };

    /// <summary>What a win of this level pays, if it stands in a table.</summary>
    public static int? RewardOf(int level) => Game switch
    {
        1 => _goldCoins1[level <= 0 ? 0 : (level - 1) % 10],
        5 => _goldCoins5[level <= 0 ? 0 : (level - 1) % 10],
        2 => ValueAt(Data.EarnCoinsP2OnceCompleted || level >= _goldCoins2.Length - 1 ? _goldCoins2Later : _goldCoins2, level),
        3 => ValueAt(_goldCoins3, level),
        4 => ValueAt(_goldCoins4, level),
        6 => level,
        _ => null,
    };

    public override void AddCoinAndAnimate(int PuzzleID, float delayTime)
    {
        _reward = RewardOf(PuzzleID) ?? _reward;
        if (Game == 2 && PuzzleID == _goldCoins2.Length - 1)
            Data.EarnCoinsP2OnceCompleted = true;
        else if (Game == 3 && PuzzleID == _goldCoins3.Length - 1)
            Data.EarnCoinsP3OnceCompleted = true;
        else if (Game == 4 && PuzzleID == _goldCoins4.Length - 1)
            Data.EarnCoinsP4OnceCompleted = true;
        MarkCompleted(PuzzleID);
        ShowWin();
    }

    public override void AddCoinAndAnimate(int coinValue, int PuzzleID, float delayTime)
    {
        _reward = coinValue;
        if (BoardOfTheDay.IsOpen)
        {
            ShowWin(); // It isn't the board that the player has come to, so that one isn't marked.
            return;
        }

        Action<int>? complete = Game switch
        {
            2 => Hub.SetLevelCompletedFruitMiniGame,
            10 => Hub.SetLevelCompletedHexaMiniGame,
            11 => Hub.SetLevelCompletedCarMiniGame,
            12 => Hub.SetLevelCompletedEyesMiniGame,
            _ => null,
        };
        complete?.Invoke(PuzzleID);
        MarkCompleted(PuzzleID);
        ShowWin();
        if (complete != null)
            ShowInterstitial(PuzzleID, 3);
    }

    /// <summary>Paid at once; then the stars fly.</summary>
    public void CollectValue()
    {
        if (collect is { Interactable: false })
            return;
        collect?.Interactable = false;
        _shownReward = 0;
        int times = Multiplier;
        if (BoardOfTheDay.IsOpen)
            BoardOfTheDay.MarkWon();
        Hub.AddStarEarnedCoinCount(_reward * times, DataManager.UpdatedByCaller, $"mini-game {Game}");
        if (CoinCollectEffect.Alive() is { } effect)
            effect.ScaleAndMove(OffPanel, _reward, times > 1 ? _reward * times : -1);
        else
            OffPanel();

        if (BoardOfTheDay.IsOpen)
            return; // Home, once the stars have arrived.
        if (Game is 6 or 8 or 9)
            OnPuzzleReset?.Invoke();
        else if (Game is 11 or 12)
            _nextLevel = Run(GoToNextLevel());
    }

    /// <summary>What the stars on the panel would be with a pass leads to the pass. They wait meanwhile, and are worth more if it was bought.</summary>
    /// <param name="times">2, 3 or 4.</param>
    public void OfferPass(int times)
    {
        UtilityData.rewardPopUpId = times - 1;
        PassOffers?.Show();
    }

    /// <summary>A touch beside the panel takes the stars, and another one doesn't wait until they have flown home.</summary>
    public void CollectOrContinue()
    {
        if (collect is { Interactable: true })
        {
            collect.Click();
            return;
        }

        CoinCollectEffect.Alive()?.Node.Hide();
        if (_nextLevel is not { IsRunning: true } next)
            return;
        next.Stop();
        OnPuzzleNext?.Invoke();
    }

    public void OffPanel()
    {
        if (!Hub.Exists() || IsDestroyed)
            return; // The game was left while the stars were flying.
        winPanel?.Hide();
        collect?.Interactable = true;
        Hub.InvokeUIUpdate();
        if (BoardOfTheDay.IsOpen)
            OpenHomePage();
        else
            OnPuzzleContinue?.Invoke();
    }

    public override void AddCoinAndAnimateRuntime(int coinValue, Node transform)
    {
        silverPosition?.WorldPosition = transform.ToScreen(transform.WorldPosition);
        PayAtOnce(coinValue, giveCostsEffectRuntimePosition);
    }

    public override void MiniGameLevelCompleted(int level, int puzzleID)
    {
        if (level != 200 || puzzleID != Game)
            return;
        Data.earnedCoinsLevelCompleteCheck.earnedCoinsPuzzle11 = true;
        Hub.SaveGameData();
    }

    public override void SaveMiniGameCompletedNew(int levelIndex)
    {
        Action<int>? complete = Game switch
        {
            13 => Hub.SetLevelCompletedScrewMiniGame,
            14 => Hub.SetLevelCompletedDotGame,
            16 => Hub.SetLevelCompletedBubbleShooterGame,
            17 => Hub.SetLevelCompletedTapToBlastGame,
            19 => Hub.SetLevelCompletedBusTrafficGame,
            _ => null,
        };
        complete?.Invoke(levelIndex);
    }

    public void UiUpdate()
    {
        oldCoinText?.Text = $"{_reward}";
        TimerUi();
        newCoinText?.Node.IsOn = Multiplier > 1;
        newCoinText?.Text = $"{_reward * Multiplier}";
        UpdateDataUi();
        if (HasWon && _shownReward > 0 && _shownReward != _reward * Multiplier)
            AnnounceReward(); // A pass was bought meanwhile.
    }

    public void UpdateDataUi()
    {
        updatedCoinText1?.Text = $"{_reward * 4}";
        updatedCoinText2?.Text = $"{_reward * 3}";
        updatedCoinText3?.Text = $"{_reward * 2}";
        WithoutPass?.IsOn = Multiplier == 1;
        UpdateTimer();
    }

    private static void MarkCompleted(int place)
    {
        MiniGameLevelData won = Data.miniLevelData;
        switch (Game)
        {
            case 1:
                DataManager.Complete(won.floatsCount, Math.Max(0, place - 1));
                break;
            case 3:
                DataManager.Complete(won.sealsCount, place);
                break;
            case 4:
                DataManager.Complete(won.tubaPiecesCount, place);
                break;
            case 5:
                DataManager.Complete(won.sistersFloatsCount, Math.Max(0, place - 1));
                break;
        }
    }

    private static int ValueAt(int[] table, int level) => table[Math.Clamp(level, 0, table.Length - 1)];

    private IEnumerator<Wait?> GoToNextLevel()
    {
        yield return Wait.Seconds(NextLevelSeconds);
        OnPuzzleNext?.Invoke();
    }

    private void ShowWin()
    {
        HidePanels(); // The last ball may win and lose at once; a win counts.
        winPanel?.Show();
        Cover?.Show();
        Later(CoverSeconds, () => Cover?.Hide());
        audioManager?.StartPlayingAudio(0);
        coinText?.Key = "Quor_C_B392";
        UiUpdate();
        CoinCollectEffect?.CollectFrame?.Show();
        AnnounceReward();
    }

    private void AnnounceReward()
    {
        _shownReward = _reward * Multiplier;
        OnWon.Raise(_shownReward);
    }

    private void PayAtOnce(int stars, CollectEffect? effect)
    {
        if (!UtilityClass.IsInGiveCoinsRuntime(Game))
            return;
        audioManager?.StartPlayingAudio(0);
        Hub.AddStarEarnedCoinCount(stars, DataManager.UpdatedByCaller, $"mini-game {Game}");
        if (_isInCoinEffect)
            return;
        _isInCoinEffect = true;
        if (effect.Alive() is { } flight)
            flight.ScaleAndMove(CompleteAnimation);
        else
            CompleteAnimation();
    }

    private void CompleteAnimation()
    {
        _isInCoinEffect = false;
        if (Hub.Exists())
            Hub.InvokeUIUpdate();
    }
}
