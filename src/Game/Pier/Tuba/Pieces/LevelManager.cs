using System.Globalization;
using Engine;
using Korb_Mirel;
using Quor_Common.Quor_Extra_9;

namespace Quor_Common.Quor_Extra_4;

/// <summary>Ten pieces for tuba, one after the other.</summary>
public sealed class LevelManager : Component, ISolvableGame
{
    private const float SkipSeconds = 0.5f;

    public EarnedCoinsPuzzleManager? earnedPuzzleManager;
    public SmallGameFrame? Stall;
    public Label? currentLevelNumText, ballLeftNumtext;
    public CannonController? cannonController;
    public ExchangeBall? exchangeBall;
    public TubaSounds? Sounds;
    public List<BallColor> Balls = []; // One of each colour, to be copied.
    public List<BallManager> ballManagers = [];
    public int levelIndex;

    /// <summary>Stars for a win, where the table has none. Each new beginning costs one, but the last.</summary>
    public int Reward;

    private int _resets;

    private int Stars => Math.Max(1, Reward - _resets);

    public int Level => levelIndex + 1;

    public int LevelCount => ballManagers.Count;

    public bool IsReady => cannonController is { CanShoot: true } && Present.IsAtRest;

    private BallManager Present => ballManagers[levelIndex];

    public void OpenLevel(int level)
    {
        StopRoutines();
        Present.Node.Hide();
        levelIndex = level >= 1 && level <= LevelCount ? level - 1 : 0;
        Present.levelManager = this;
        Present.Node.Show();
        currentLevelNumText?.Text = $"{Level}";
        cannonController?.Game = Present;
        _resets = -1;
        StageReset();
    }

    public void StageReset()
    {
        StopRoutines();
        _resets++;
        Stall?.Stake = Reward > 0 ? Stars : EarnCoinManager.RewardOf(levelIndex) ?? 0;
        Present.RestartBalls();
        cannonController?.isPlayable = true;
    }

    public void LoadNextLevel()
    {
        OpenLevel(Level + 1);
        earnedPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(levelIndex);
    }

    /// <summary>On to the next piece, without stars.</summary>
    public void SkipBalls()
    {
        if (cannonController is not { isPlayable: true })
            return;
        Stop();
        Present.DropAll();
        Run(Skip());
    }

    public IEnumerable<SolutionTouch> Solve() => Present.Solution.Split(' ').Select(shot => shot == "s"
        ? SolutionTouch.Tap(exchangeBall!.Node)
        : new SolutionTouch([cannonController!.TargetAt(float.Parse(shot, CultureInfo.InvariantCulture))]));

    internal BallColor NewBall(BallColors colour, Node parent)
    {
        BallColor ball = Balls[(int)colour].Node.Copy(parent).Get<BallColor>()!;
        ball.Restore();
        return ball;
    }

    internal void Load(BallColors first, BallColors spare)
    {
        exchangeBall!.Spare!.Take()?.Node.Destroy();
        cannonController!.ballHolder!.Take()?.Node.Destroy();
        exchangeBall.Spare.Put(NewBall(spare, exchangeBall.Spare.Node));
        Load(first);
    }

    internal void Load(BallColors colour)
    {
        BallHolder holder = cannonController!.ballHolder!;
        holder.Put(NewBall(colour, holder.Node));
        holder.isballSpawned = true;
    }

    internal void ShowBallsLeft(int count) => ballLeftNumtext?.Text = $"{count}";

    internal void Stop() => cannonController?.isPlayable = false;

    internal void Win()
    {
        if (Reward > 0)
            earnedPuzzleManager?.ShowCoinCollectEffect(Stars, 2f);
        else
            earnedPuzzleManager?.ShowCoinCollectEffect(2f);
    }

    internal void Lose()
    {
        Stop();
        earnedPuzzleManager?.ShowCurrentPuzzleResetPanel();
    }

    protected override void Started()
    {
        int saved = earnedPuzzleManager?.GetCurrentEarnedCoinsPuzzleState() ?? 0;
        OpenLevel(saved + 1);
        if (levelIndex != saved)
            earnedPuzzleManager!.SaveCurrentEarnedCoinsPuzzleState(levelIndex); // A win pays for the place that is saved.
    }

    private IEnumerator<Wait?> Skip()
    {
        yield return Wait.Seconds(SkipSeconds);
        LoadNextLevel();
    }
}
