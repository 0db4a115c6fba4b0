using System.Globalization;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Quor_Extra_3;

/// <summary>One table: dumplings come from the spout, planks open, seals eat. How it is laid stands in Manager.Table.cs.</summary>
public sealed partial class Manager : SmallGameLevel
{
    private const float FirstThrow = 0.5f;
    private const float LastGulp = 0.9f; // Or cough; it is seen before a panel comes.
    private const int Gulp = 2, Cough = 3;

    public QuorBallBinManager? mainManager;
    public float movingSpeed = 180; // Of planks, in degrees per second.
    public float gateWaitingTime = 1;
    public float BallSpamDelayTime;
    public bool isMoving;
    public bool canPlay;
    public List<Bucket> allBuckets = [];
    public List<Ball> allBalls = [];
    public List<Wheel> allWheels = [];
    public List<Node> EffectObjects = [];
    public Cannon? cannon;
    public Wheel? SelectedWheel;
    public int TotalSize = 1; // So many dumplings fill a seal.
    public int stage; // Another number than 0: the game ends here.

    /// <summary>A dumpling still lies below the spout.</summary>
    public bool IsFirstCradleFull => allBalls.Exists(ball => ball.Node.IsOn && ball.Node.WorldPosition.Y > allWheels[0].Node.WorldPosition.Y);

    public void SelectWheel(Wheel? wheel)
    {
        SelectedWheel?.SpriteGlow?.Hide();
        SelectedWheel = wheel;
        wheel?.SpriteGlow?.Show();
    }

    public void resetGame()
    {
        Clear();
        TotalSize = 1;
        Run(ThrowFirst());
    }

    public void stageReset()
    {
        Clear();
        cannon!.throwBall();
    }

    /// <summary>A dumpling has gone where nobody wants it.</summary>
    public void Fail()
    {
        if (!canPlay)
            return; // One mistake costs one star, however many dumplings are still on their way.
        canPlay = false;
        SelectWheel(null);
        mainManager!.audioManager?.StartPlayingAudio(Cough);
        mainManager.resetCount++;
        mainManager.ShowStake();
        Run(Apologise());
    }

    public void Feed(Bucket bucket)
    {
        bucket.addPoint();
        mainManager!.audioManager?.StartPlayingAudio(Gulp);
        winCheck();
    }

    public IEnumerable<SolutionTouch> Solve()
    {
        foreach (string word in Solution.Split(' '))
        {
            string[] parts = word.Split(':');
            Plank plank = Plank.Read(parts[1]);
            Wheel wheel = allWheels[plank.Wheel];
            yield return SolutionTouch.Tap(wheel.Node, int.Parse(parts[0], CultureInfo.InvariantCulture));
            yield return SolutionTouch.Tap((plank.IsLeft ? wheel.LeftButton : wheel.RightButton)!.Node);
        }
    }

    protected override void Enabled() => resetGame();

    private void Clear()
    {
        StopRoutines();
        foreach (Ball ball in allBalls)
            ball.Node.Hide();
        foreach (Bucket bucket in allBuckets)
            bucket.resetBucket();
        foreach (Wheel wheel in allWheels)
            wheel.resetWheel();
        foreach (Node effect in EffectObjects)
            effect.Hide();
        SelectWheel(null);
        cannon!.resetCannon();
        isMoving = false;
        canPlay = true;
    }

    private IEnumerator<Wait?> ThrowFirst()
    {
        yield return Wait.Seconds(FirstThrow);
        cannon!.throwBall();
    }

    private void winCheck()
    {
        if (allBuckets.Exists(bucket => bucket.FilledSize != TotalSize))
            return;
        if (stage != 0)
            win();
        else
            nextStage();
    }

    private void nextStage()
    {
        SelectWheel(null);
        foreach (Bucket bucket in allBuckets)
            bucket.FilledSize = 0; // They look fed until the next table is laid.
        Run(Pay());
    }

    private IEnumerator<Wait?> Apologise()
    {
        yield return Wait.Seconds(LastGulp);
        mainManager!.earnedCoinsPuzzleManager?.ShowCurrentPuzzleResetPanel();
    }

    private IEnumerator<Wait?> Pay()
    {
        yield return Wait.Seconds(LastGulp);
        mainManager!.earnedCoinsPuzzleManager?.ShowCoinCollectEffect(mainManager.Stars, 2f);
        if (mainManager.Level == mainManager.LevelCount)
            win();
    }

    private void win()
    {
        mainManager!.earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(0);
        canPlay = false;
    }
}
