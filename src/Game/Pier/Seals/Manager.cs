using System.Globalization;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Quor_Extra_3;

/// <summary>
/// A level of the small game Seals at Tea. Dumplings fall from a spout and come to rest between two planks that meet at a wheel. The player opens one
/// of the planks, and the dumpling rolls on, down to the seals. Won when each seal has eaten a dumpling of its own flavour; one that comes to another
/// seal is a mistake, and the level begins again.
/// </summary>
public sealed partial class Manager : SmallGameLevel
{
    private const float FirstThrowDelay = 0.5f;
    private const float PanelDelay = 0.9f; // Seconds in which the player sees the seal eat or cough before a panel opens.
    private const int GulpSound = 2, CoughSound = 3;

    public QuorBallBinManager? mainManager;
    public float movingSpeed = 180; // Of planks, in degrees per second.
    public float gateWaitingTime = 1; // Seconds for which planks stay open.
    public float BallSpamDelayTime; // Seconds from one dumpling to the next; more if the first planks aren't free then.
    public bool isMoving; // Whether a plank is opening, open, or closing.
    public bool canPlay; // False after a mistake, and after a win that ends the game (see stage), until a level begins.
    public List<Bucket> allBuckets = [];
    public List<Ball> allBalls = [];
    public List<Wheel> allWheels = [];
    public List<Node> EffectObjects = []; // The steam of each dumpling.
    public Cannon? cannon;
    public Wheel? SelectedWheel; // The wheel that the player has touched last. Null once one of its planks was opened.
    public int TotalSize = 1; // How many dumplings each seal has to eat.
    public int stage; // Any other number than 0 marks the last level: a win there ends the game without stars.

    /// <summary>Whether a dumpling lies on the planks of the highest wheel, or is still falling there from the spout.</summary>
    public bool IsFirstCradleFull => allBalls.Exists(ball => ball.Node.IsOn && ball.Node.WorldPosition.Y > allWheels[0].Node.WorldPosition.Y);

    /// <summary>Marks a wheel and shows its arrows, and hides those of the wheel that was selected before.</summary>
    /// <param name="wheel">Null if none is to be selected.</param>
    public void SelectWheel(Wheel? wheel)
    {
        SelectedWheel?.SpriteGlow?.Hide();
        SelectedWheel = wheel;
        wheel?.SpriteGlow?.Show();
    }

    /// <summary>Begins the level of Seals at Tea from its start. Called when the level is shown; the first dumpling falls after a moment.</summary>
    public void resetGame()
    {
        Clear();
        TotalSize = 1;
        Run(ThrowFirst());
    }

    /// <summary>Begins the level of Seals at Tea again, after a mistake or by the replay button. The first dumpling falls at once.</summary>
    public void stageReset()
    {
        Clear();
        cannon!.throwBall();
    }

    /// <summary>
    /// Ends the attempt, since a dumpling has come to the wrong seal or to the floor, and soon opens the panel after a lost level. A win then pays one star
    /// less, but at least one.
    /// </summary>
    public void Fail()
    {
        if (!canPlay)
            return; // Other dumplings that are still rolling don't cost further stars.
        canPlay = false;
        SelectWheel(null);
        mainManager!.audioManager?.StartPlayingAudio(CoughSound);
        mainManager.resetCount++;
        mainManager.ShowStake();
        Run(ShowResetPanel());
    }

    /// <summary>Counts a dumpling that a seal has eaten, and wins the level if each seal has eaten <see cref="TotalSize"/>.</summary>
    public void Feed(Bucket seal)
    {
        seal.addPoint();
        mainManager!.audioManager?.StartPlayingAudio(GulpSound);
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
        yield return Wait.Seconds(FirstThrowDelay);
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
            bucket.FilledSize = 0; // Their pictures stay those of fed seals until the next level.
        mainManager!.earnedCoinsPuzzleManager?.AnnounceWin(OpenWinPanel);
        Run(PayStars());
    }

    private IEnumerator<Wait?> ShowResetPanel()
    {
        yield return Wait.Seconds(PanelDelay);
        mainManager!.earnedCoinsPuzzleManager?.ShowCurrentPuzzleResetPanel();
    }

    private IEnumerator<Wait?> PayStars()
    {
        yield return Wait.Seconds(PanelDelay);
        OpenWinPanel();
    }

    private void OpenWinPanel() => mainManager!.earnedCoinsPuzzleManager?.ShowCoinCollectEffect(mainManager.Stars, 2f);

    /// <summary>Ends Seals at Tea without stars: saves that the player goes on with the first level.</summary>
    private void win()
    {
        mainManager!.earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(0);
        canPlay = false;
    }
}
