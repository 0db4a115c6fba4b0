using System.Globalization;
using Engine;
using Korb_Mirel;
using Quor_Common.Quor_Extra_9;

namespace Quor_Common.Quor_Extra_4;

/// <summary>
/// The small game Ten Pieces for Tuba: the player shoots bubbles from a tuba until none is left on the board. This class opens the levels, each of which is
/// a <see cref="BallManager"/>, loads the tuba for them, and pays. Tuba on Tour, which players can download, is the same game with other levels.
/// </summary>
public sealed class LevelManager : Component, ISolvableGame
{
    private const float SkipSeconds = 0.5f;

    public EarnedCoinsPuzzleManager? earnedPuzzleManager;
    public SmallGameFrame? Stall;
    public Label? currentLevelNumText, ballLeftNumtext;
    public CannonController? cannonController;
    public ExchangeBall? exchangeBall;
    public TubaSounds? Sounds;
    public List<BallColor> Balls = []; // Templates, in the order of BallColors.
    public List<BallManager> ballManagers = []; // The levels in their order. Only the current one is shown.
    public int levelIndex; // From 0.

    /// <summary>
    /// How many stars a win in Ten Pieces for Tuba pays. Each time that the player begins the level again costs one, but one is always left. With 0, the
    /// level's stars stand in a table of <see cref="EarnCoinManager"/>, and new attempts cost nothing.
    /// </summary>
    public int Reward;

    private int _resets; // How often the player has begun the current level again.

    private int Stars => Math.Max(1, Reward - _resets);

    public int Level => levelIndex + 1;

    public int LevelCount => ballManagers.Count;

    public bool IsReady => cannonController is { CanShoot: true } && Current.IsAtRest;

    private BallManager Current => ballManagers[levelIndex];

    public void OpenLevel(int level)
    {
        StopRoutines();
        Current.Node.Hide();
        levelIndex = level >= 1 && level <= LevelCount ? level - 1 : 0;
        Current.levelManager = this;
        Current.Node.Show();
        currentLevelNumText?.Text = $"{Level}";
        cannonController?.Game = Current;
        _resets = -1;
        StageReset();
    }

    /// <summary>
    /// Begins the level of Ten Pieces for Tuba again. Each time costs a star of the <see cref="Reward"/>, if that is set, but one is always left.
    /// </summary>
    public void StageReset()
    {
        StopRoutines();
        _resets++;
        Stall?.Stake = Reward > 0 ? Stars : EarnCoinManager.RewardOf(levelIndex) ?? 0;
        Current.RestartBalls();
        cannonController?.isPlayable = true;
    }

    /// <summary>Opens the next level of Ten Pieces for Tuba, and saves it as the current one. The first level follows the last.</summary>
    public void LoadNextLevel()
    {
        OpenLevel(Level + 1);
        earnedPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(levelIndex);
    }

    /// <summary>
    /// Skips the level of Ten Pieces for Tuba: all bubbles fall, no stars are paid, and the next level opens. Does nothing once the level is won or lost.
    /// </summary>
    public void SkipBalls()
    {
        if (cannonController is not { isPlayable: true })
            return;
        Stop();
        Current.DropAll();
        Run(Skip());
    }

    public IEnumerable<SolutionTouch> Solve() => Current.Solution.Split(' ').Select(shot => shot == "s"
        ? SolutionTouch.Tap(exchangeBall!.Node)
        : new SolutionTouch([cannonController!.TargetAt(float.Parse(shot, CultureInfo.InvariantCulture))]));

    internal BallColor NewBall(BallColors colour, Node parent)
    {
        BallColor ball = Balls[(int)colour].Node.Copy(parent).Get<BallColor>()!;
        ball.Restore();
        return ball;
    }

    /// <summary>Replaces the bubble in the tuba and the spare one.</summary>
    internal void Load(BallColors first, BallColors spare)
    {
        RemoveSpare();
        cannonController!.ballHolder!.Take()?.Node.Destroy();
        exchangeBall!.Spare!.Put(NewBall(spare, exchangeBall.Spare.Node));
        Load(first);
    }

    /// <summary>Removes the spare bubble. After the last shot, it would only make the player believe that there is another.</summary>
    internal void RemoveSpare() => exchangeBall!.Spare!.Take()?.Node.Destroy();

    /// <summary>Puts a new bubble into the empty tuba.</summary>
    internal void Load(BallColors colour)
    {
        BallHolder holder = cannonController!.ballHolder!;
        holder.Put(NewBall(colour, holder.Node));
        holder.isballSpawned = true;
    }

    internal void ShowBallsLeft(int count) => ballLeftNumtext?.Text = $"{count}";

    /// <summary>Lets the player aim and shoot no more, until a level begins.</summary>
    internal void Stop() => cannonController?.isPlayable = false;

    /// <summary>Opens the win panel, in which the player takes the stars.</summary>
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
            earnedPuzzleManager!.SaveCurrentEarnedCoinsPuzzleState(levelIndex); // The stars for a win depend on the saved level.
    }

    private IEnumerator<Wait?> Skip()
    {
        yield return Wait.Seconds(SkipSeconds);
        LoadNextLevel();
    }
}
