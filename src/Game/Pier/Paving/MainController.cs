using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>Crazy Paving: which hole is open, how long it has been, and what comes when it is full. Hints stand in MainController.Hints.cs.</summary>
public sealed partial class MainController : Component, ISolvableGame
{
    public const int LevelsPerWorld = 59;
    public const float SecondsBetweenTiles = 0.03f, SecondsToFade = 0.5f;
    internal const int SelectSound = 0, OnBoardSound = 1, OnBottomSound = 2, ReplaySound = 3, CompleteSound = 4;

    private const int Game = 10;
    private const int Worlds = 4;
    private const float SecondsToWalk = 1.4f; // For the crab, over the new pavement.

    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public TileRegion? tileRegion;
    public Label? levelText, timerText;
    public Label? moveText;
    public Speaker? Sounds;
    public Node? Crab;
    public Candle? Candle;
    public List<GameLevel> Levels = []; // Of all worlds, in their order.
    public int level = 1, world = 1;
    public List<int> seconds = [240, 480, 800, 1200]; // For each world; who needs a quarter is paid best.
    public float currentTime;
    public int moveCount; // Slabs that were laid, also those that were taken up again.
    public bool PauseTimer;

    private int _shownSeconds = -1;

    /// <summary>As the player sees it: each world begins a new sixty.</summary>
    public int v => level + (60 * (world - 1));

    public int Level => ((world - 1) * LevelsPerWorld) + level;

    public int LevelCount => Levels.Count;

    public bool IsReady => GameState.canPlay && tileRegion!.pieces.TrueForAll(piece => piece.IsStill);

    public void OpenLevel(int level)
    {
        StopRoutines();
        resetTime();
        Lay(((level - 1) / LevelsPerWorld) + 1, ((level - 1) % LevelsPerWorld) + 1);
    }

    /// <summary>Where the player wants to go on.</summary>
    public void GoTo(int world, int level)
    {
        GameState.setWorld(world);
        GameState.setLevel(level);
        OpenLevel(((world - 1) * LevelsPerWorld) + level);
        earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(Math.Max(0, level == 1 ? v - 2 : v - 1)); // The one before it.
    }

    public IEnumerable<SolutionTouch> Solve() => tileRegion!.pieces.Select(piece => piece.Solve());

    /// <summary>Opens the level that the player has come to.</summary>
    public void startCalls()
    {
        if (GameState.getCurrentLevel() == 0)
            GameState.setHintCount(HintsAtFirst);
        if (GameState.getCurrentLevel() is < 1 or > LevelsPerWorld || GameState.getCurrentWorld() is < 1 or > Worlds)
        {
            GameState.setLevel(1);
            GameState.setWorld(1);
        }

        Lay(GameState.getCurrentWorld(), GameState.getCurrentLevel());
    }

    /// <summary>The hole is full.</summary>
    public void OnComplete(int tiles)
    {
        PauseTimer = true;
        GameState.canPlay = false;
        Play(CompleteSound);
        Run(Finish(tiles));
    }

    /// <summary>The stars are taken. Whoever leaves before finds the same hole again.</summary>
    public void OnNextClick()
    {
        if (LevelController.GetUnlockLevel(world) <= level)
            LevelController.SetUnlockLevel(world, level + 1);
        bool isLast = level == LevelsPerWorld;
        earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(isLast && world == Worlds ? 0 : v);
        if (isLast && world == Worlds)
            earnedCoinsPuzzleManager?.MiniGameLevelCompleted(level, Game);
        GameState.setLevel(isLast ? 1 : level + 1);
        GameState.setWorld(isLast ? (world % Worlds) + 1 : world);
        resetTime();
        startCalls();
    }

    /// <summary>All slabs go back to the tray. The time runs on.</summary>
    public void Replay()
    {
        if (!GameState.canPlay)
            return; // It is finished.
        foreach (Piece piece in tileRegion!.pieces)
            piece.MoveToBottom();
        resetMove();
        Play(ReplaySound);
    }

    public void resetTime() => currentTime = 0;

    public void updateMove(int step) => ShowMoves(moveCount + step);

    public void resetMove() => ShowMoves(0);

    public int CoinCalculationBasedOnTime() => (int)(currentTime / seconds[world - 1] * 100) switch
    {
        < 26 => 3,
        < 51 => 2,
        _ => 1,
    };

    internal void Play(int sound) => Sounds?.PlayOnce(sound);

    protected override void Started() => startCalls();

    protected override void EachFrame()
    {
        if (PauseTimer)
            return;
        currentTime += Time.Delta;
        int whole = (int)currentTime;
        if (whole == _shownSeconds)
            return;
        _shownSeconds = whole;
        timerText?.Text = $"{whole / 60:00}:{whole % 60:00}";
        Candle?.Burn(currentTime / seconds[world - 1] / 0.51f);
        int stars = CoinCalculationBasedOnTime();
        if (Stall!.Stake != stars)
            Stall.Stake = stars;
    }

    private void Lay(int world, int level)
    {
        (this.world, this.level) = (world, level);
        PauseTimer = false;
        Crab?.Hide();
        resetMove();
        tileRegion!.Load(Levels[Level - 1]);
        GameState.canPlay = true;
        levelText?.Text = $"{v}";
        ShowHints();
    }

    private void ShowMoves(int count)
    {
        moveCount = count;
        moveText?.Text = $"{count}";
    }

    /// <summary>The win is told when the light has run over all tiles and the crab has tried them.</summary>
    private IEnumerator<Wait?> Finish(int tiles)
    {
        Crab?.Show();
        yield return Wait.Seconds((tiles * SecondsBetweenTiles) + SecondsToWalk);
        earnedCoinsPuzzleManager?.ShowCoinCollectEffect(CoinCalculationBasedOnTime(), 2f);
        yield return Wait.Seconds(SecondsToFade);
        Crab?.Hide();
    }
}
