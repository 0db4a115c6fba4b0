using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Quor_Extra_3;

/// <summary>
/// The small game Seals at Tea: the player guides dumplings down to seals of which each eats one flavour. This class opens the levels, each of which is
/// a <see cref="Manager"/>, and counts the stars that a win pays.
/// </summary>
public sealed class QuorBallBinManager : Component, ISolvableGame
{
    public AudioManager? audioManager;
    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public List<Node> stages = []; // The levels in their order. Only the current one is shown.
    public List<Manager> stageManagers = []; // The same levels.
    public int stageIndex; // From 0.
    public Label? timerText, levelText;
    public int resetCount; // Mistakes in the current level.

    // Templates, of which the levels make copies.
    public Cannon? Spout;
    public Wheel? Cradle; // A wheel with its two planks.
    public Node? Place; // The seat of a seal.
    public PullChain? Chain;
    public Line? Rail; // The line on which a wheel moves to and fro.
    public List<Bucket> Seals = []; // One for each flavour, in the order of TeaTable.Flavours.
    public List<Ball> Dumplings = []; // In the same order.

    public Camera? View; // Set if the camera is to come as near as the size of the level allows.

    private bool _isFittedToSides; // What Screen.HasSides was when the camera was set.

    public int Level => stageIndex + 1;

    public int LevelCount => stages.Count;

    public bool IsReady => Stage is { canPlay: true, isMoving: false };

    /// <summary>How many stars a win pays now: 3, one less for each mistake, but at least 1.</summary>
    public int Stars => Math.Max(1, 3 - resetCount);

    private Manager Stage => stageManagers[stageIndex];

    public void OpenLevel(int level)
    {
        StopRoutines();
        resetCount = 0;
        stages[stageIndex].Hide();
        stageIndex = level - 1;
        stages[stageIndex].Show();
        FitView();
        ShowStake();
        levelText?.Text = $"{Level}";
    }

    public IEnumerable<SolutionTouch> Solve() => Stage.Solve();

    public void ShowStake() => Stall?.Stake = Stars;

    public void StageReset() => Stage.stageReset();

    /// <summary>Saves that the player has reached the next level of Seals at Tea, and opens it. The first one follows the last.</summary>
    public void ChangeStage()
    {
        int next = Level % stages.Count;
        OpenLevel(next + 1);
        earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(next);
    }

    /// <summary>Moves the camera so that the level fills the room within the game's frame. Does nothing if <see cref="View"/> isn't set.</summary>
    private void FitView()
    {
        if (View == null)
            return;
        const float Top = 7.6f; // The highest point of the game, in the world.
        const float RoomTop = 6.9f, RoomHeight = 14.6f; // Of the room on the screen.
        const float SeatWidth = 2.9f, SeatDepth = 1.45f; // Around and below the seats.
        Vector2 last = Stage.LastSeat;
        _isFittedToSides = App.Screen.HasSides;
        float roomWidth = _isFittedToSides ? 12.8f : 11.2f;
        float scale = Math.Max(((2 * last.X) + SeatWidth) / roomWidth, (Top - last.Y + SeatDepth) / RoomHeight);
        View.Width = App.Screen.BaseWidth / Screen.CanvasPerUnit * scale;
        View.Node.Position = new Vector2(0, Top - (RoomTop * scale));
    }

    protected override void Started()
    {
        int kept = earnedCoinsPuzzleManager?.GetCurrentEarnedCoinsPuzzleState() ?? 0;
        OpenLevel(kept >= 0 && kept < stages.Count ? kept + 1 : 1);
    }

    protected override void EachFrame()
    {
        if (_isFittedToSides != App.Screen.HasSides)
            FitView(); // The window has become wide or upright.
    }
}
