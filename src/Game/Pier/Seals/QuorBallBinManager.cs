using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Quor_Extra_3;

/// <summary>Seals at Tea: one table after the other, and what each pays.</summary>
public sealed class QuorBallBinManager : Component, ISolvableGame
{
    public AudioManager? audioManager;
    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public List<Node> stages = [];
    public List<Manager> stageManagers = [];
    public int stageIndex; // From 0.
    public Label? timerText, levelText;
    public int resetCount;

    // What a table is made of.
    public Cannon? Spout;
    public Wheel? Cradle;
    public Node? Place; // Where a seal sits.
    public PullChain? Chain;
    public Line? Rail; // For a wheel that goes to and fro.
    public List<Bucket> Seals = []; // By flavour, as the dumplings.
    public List<Ball> Dumplings = [];

    public Camera? View; // If there is one, it comes as near as the table lets it.

    public int Level => stageIndex + 1;

    public int LevelCount => stages.Count;

    public bool IsReady => Stage is { canPlay: true, isMoving: false };

    public int Stars => Math.Max(1, 3 - resetCount);

    private Manager Stage => stageManagers[stageIndex];

    public void OpenLevel(int level)
    {
        StopRoutines();
        resetCount = 0;
        stages[stageIndex].Hide();
        stageIndex = level - 1;
        stages[stageIndex].Show();
        Look();
        ShowStake();
        levelText?.Text = $"{Level}";
    }

    public IEnumerable<SolutionTouch> Solve() => Stage.Solve();

    public void ShowStake() => Stall?.Stake = Stars;

    public void StageReset() => Stage.stageReset();

    /// <summary>On to the next table; the first follows the last.</summary>
    public void ChangeStage()
    {
        int next = Level % stages.Count;
        OpenLevel(next + 1);
        earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(next);
    }

    private void Look()
    {
        if (View == null)
            return;
        const float Highest = 7.6f, Above = 6.9f, High = 14.6f; // Of all that stands over the table, and of the room for play.
        const float SeatWidth = 2.9f, SeatDepth = 1.45f;
        Vector2 last = Stage.LastSeat;
        float across = App.Screen.HasSides ? 12.8f : 11.2f;
        float scale = Math.Max(((2 * last.X) + SeatWidth) / across, (Highest - last.Y + SeatDepth) / High);
        View.Width = App.Screen.BaseWidth / Screen.CanvasPerUnit * scale;
        View.Node.Position = new Vector2(0, Highest - (Above * scale));
    }

    protected override void Started()
    {
        int kept = earnedCoinsPuzzleManager?.GetCurrentEarnedCoinsPuzzleState() ?? 0;
        OpenLevel((uint)kept < (uint)stages.Count ? kept + 1 : 1);
    }
}
