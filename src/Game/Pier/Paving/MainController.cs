using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>
/// The small game Crazy Paving: the player drags slabs from a tray into a hole in the pavement until it is full. Slabs can't be turned. This class opens the
/// levels, measures the time, and says how many stars a win pays: the faster, the more.
/// </summary>
public sealed partial class MainController : Component, ISolvableGame
{
    public const int LevelsPerWorld = 59;
    public const float SecondsBetweenTiles = 0.03f, SecondsToFade = 0.5f; // For the light that runs from cell to cell over a full hole.
    internal const int SelectSound = 0, OnBoardSound = 1, OnBottomSound = 2, ReplaySound = 3, CompleteSound = 4;

    private const int Game = 10;
    private const int Worlds = 4;
    private const int NumbersPerWorld = LevelsPerWorld + 1;
    private const float CrabSeconds = 1.4f; // A crab walks over the full hole for so long.

    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public TileRegion? tileRegion;
    public Label? levelText, timerText;
    public Label? moveText;
    public Speaker? Sounds;
    public Node? Crab;
    public Candle? Candle;
    public Engine.Button? ListButton; // Opens the list of levels. Without use during the daily level.
    public Node? ListSign; // Icon of this button.
    public List<GameLevel> Levels = []; // All levels of the first world, then those of the second, and so on.
    public int level = 1, world = 1; // Both count from 1, levels within their world.
    public List<int> seconds = [240, 480, 800, 1200]; // For each world. A win within about a quarter of this time pays three stars, within about half two.
    public float currentTime; // Seconds that the level has taken so far.
    public int moveCount; // How often a slab was laid into the hole since the level or Replay began. Taking it out again doesn't count.
    public bool PauseTimer;

    private int _shownSeconds = -1;

    /// <summary>
    /// The number of the level in Crazy Paving, as the player sees it and as it is saved. It goes on from world to world. Each world has 59 levels but 60
    /// numbers, so the second begins at 61.
    /// </summary>
    public int v => level + (NumbersPerWorld * (world - 1));

    public int Level => ((world - 1) * LevelsPerWorld) + level;

    public int LevelCount => Levels.Count;

    public bool IsReady => GameState.canPlay && tileRegion!.pieces.TrueForAll(piece => piece.IsStill);

    public void OpenLevel(int level)
    {
        StopRoutines();
        resetTime();
        ShowLevel(((level - 1) / LevelsPerWorld) + 1, ((level - 1) % LevelsPerWorld) + 1);
    }

    /// <summary>Opens a level of Crazy Paving that the player has chosen in the list, and saves it as the current one.</summary>
    /// <param name="world">From 1.</param>
    /// <param name="level">Number within the world, from 1.</param>
    public void GoTo(int world, int level)
    {
        GameState.setWorld(world);
        GameState.setLevel(level);
        OpenLevel(((world - 1) * LevelsPerWorld) + level);
        int levelBefore = level == 1 ? v - 2 : v - 1; // A world's last number belongs to no level.
        earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(Math.Max(0, levelBefore));
    }

    public IEnumerable<SolutionTouch> Solve() => tileRegion!.pieces.Select(piece => piece.Solve());

    /// <summary>Opens the saved level of Crazy Paving, or the first one if no valid level is saved. New players also get their free hints.</summary>
    public void startCalls()
    {
        if (GameState.getCurrentLevel() == 0)
            GameState.setHintCount(HintsAtFirst);
        if (GameState.getCurrentLevel() is < 1 or > LevelsPerWorld || GameState.getCurrentWorld() is < 1 or > Worlds)
        {
            GameState.setLevel(1);
            GameState.setWorld(1);
        }

        ShowLevel(GameState.getCurrentWorld(), GameState.getCurrentLevel());
    }

    /// <summary>Ends the level of Crazy Paving, since its hole is full: stops the clock, and opens the win panel after an animation.</summary>
    /// <param name="cells">Number of cells in the hole. The animation takes longer for more.</param>
    public void OnComplete(int cells)
    {
        PauseTimer = true;
        GameState.canPlay = false;
        ForgetBoard();
        Play(CompleteSound);
        earnedCoinsPuzzleManager?.AnnounceWin(OpenWinPanel);
        Run(Finish(cells));
    }

    /// <summary>Saves the progress and opens the next level. Called when the player has taken the stars. Until then, the same level stays saved.</summary>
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

    /// <summary>Moves all slabs of Crazy Paving back to the tray. The clock runs on, and hints stay. Does nothing once the hole is full.</summary>
    public void Replay()
    {
        if (!GameState.canPlay)
            return;
        foreach (Piece piece in tileRegion!.pieces)
            piece.MoveToBottom();
        resetMove();
        Play(ReplaySound);
    }

    public void resetTime() => currentTime = 0;

    public void updateMove(int step) => ShowMoves(moveCount + step);

    public void resetMove() => ShowMoves(0);

    /// <summary>
    /// How many stars a win in Crazy Paving would pay now: 3 in about the first quarter of the time that <see cref="seconds"/> has for the current group of
    /// levels, 2 in the second, then 1.
    /// </summary>
    public int CoinCalculationBasedOnTime() => (int)(currentTime / seconds[world - 1] * 100) switch
    {
        < 26 => 3,
        < 51 => 2,
        _ => 1,
    };

    internal void Play(int sound) => Sounds?.PlayOnce(sound);

    protected override void Started()
    {
        if (earnedCoinsPuzzleManager != null && EarnedCoinsPuzzleManager.IsLevelSaved)
        {
            // If the preferences were still behind after a kill or on a full disk, the level would be paid again.
            int levelBefore = earnedCoinsPuzzleManager.GetCurrentEarnedCoinsPuzzleState();
            int next = levelBefore % NumbersPerWorld == LevelsPerWorld ? levelBefore + 2 : levelBefore + 1;
            GameState.setWorld((next / NumbersPerWorld) + 1);
            GameState.setLevel(next % NumbersPerWorld);
        }

        startCalls();
        ListButton?.IsOn = !BoardOfTheDay.IsOpen;
        ListSign?.IsOn = !BoardOfTheDay.IsOpen;
    }

    protected override void EachFrame()
    {
        if (PauseTimer || earnedCoinsPuzzleManager is { IsStorePanelOpen: true })
            return;
        currentTime += Time.Delta;
        int stars = CoinCalculationBasedOnTime();
        if (Stall!.Stake != stars)
            Stall.Stake = stars;
        int whole = (int)currentTime;
        if (whole == _shownSeconds)
            return;
        _shownSeconds = whole;
        timerText?.Text = $"{whole / 60:00}:{whole % 60:00}";
        Candle?.Burn(currentTime / seconds[world - 1] / 0.51f); // After this part of the time, a win pays only one star.
    }

    private void ShowLevel(int world, int level)
    {
        (this.world, this.level) = (world, level);
        PauseTimer = false;
        Crab?.Hide();
        resetMove();
        tileRegion!.Load(Levels[Level - 1]);
        RestoreBoard();
        GameState.canPlay = true;
        levelText?.Text = $"{v}";
        ShowHints();
    }

    private void ShowMoves(int count)
    {
        moveCount = count;
        moveText?.Text = $"{count}";
    }

    /// <summary>
    /// Plays the animation at the end of a level, in which light runs over the full hole and a crab walks across. Then opens the win panel, in which the player
    /// takes the stars.
    /// </summary>
    /// <param name="cells">Number of cells in the hole. The light takes longer for more.</param>
    private IEnumerator<Wait?> Finish(int cells)
    {
        Crab?.Show();
        yield return Wait.Seconds((cells * SecondsBetweenTiles) + CrabSeconds);
        OpenWinPanel();
        yield return Wait.Seconds(SecondsToFade);
        Crab?.Hide();
    }

    private void OpenWinPanel() => earnedCoinsPuzzleManager?.ShowCoinCollectEffect(CoinCalculationBasedOnTime(), 2f);
}
