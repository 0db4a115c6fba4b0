using Engine;
using Korb_Mirel;
using Quor_Common.Quor_Extra_9;

namespace Quor_Common.Quor_Extra_4;

/// <summary>A level of Ten Pieces for Tuba. The player wins by clearing the board of bubbles with a limited number of shots.</summary>
public sealed class BallManager : SmallGameLevel, ITubaGame
{
    private const int LimitRow = 12; // A bubble that sticks in this row or below it loses the level.
    private const float LoadSeconds = 0.7f, BurstDelay = 0.2f, WinDelay = 0.6f;

    public int ballCount; // Shots that are left.

    private TubaPiece? _piece;
    private int _next; // Index in the order of the level's bubbles. It goes on from the beginning after the last.
    private int _openShots; // Shots whose bubble still flies, or whose result isn't clear yet.

    public LevelManager? levelManager { get; set; }

    public BubbleBoard<BallColor> Bubbles { get; private set; } = null!;

    public bool IsAtRest => _openShots == 0;

    /// <summary>Begins the level again. Flying bubbles are removed. Does nothing if the level was never shown.</summary>
    public void RestartBalls()
    {
        if (_piece == null)
            return; // This level was never shown, since the player has left the game while the last one was paid.
        StopRoutines();
        StopFlights();
        foreach (Node ball in Node.Children)
            ball.Destroy();
        Bubbles.Clear();
        foreach ((Cell cell, BallColors colour) in _piece.Bubbles)
        {
            BallColor ball = levelManager!.NewBall(colour, Node);
            ball.Node.Position = Bubbles.Grid.CentreOf(cell);
            ball.isTopConnected = cell.Row == 0;
            Bubbles[cell] = ball;
        }

        _next = _openShots = 0;
        ballCount = _piece.Balls;
        levelManager!.Load(_piece.First, _piece.Spare);
        levelManager.ShowBallsLeft(ballCount);
    }

    public void Shoot(BallColor ball)
    {
        _openShots++;
        levelManager!.ShowBallsLeft(--ballCount);
        if (ballCount > 0)
            Run(SpawnBall());
        else
            levelManager.RemoveSpare();
    }

    public void CheckBall(BallColor ball, Cell cell)
    {
        if (cell.Row >= LimitRow)
            levelManager!.Lose();
        Run(Resolve(cell));
    }

    /// <summary>Lets all bubbles fall, since the player skips the level. The caller then opens the next one.</summary>
    public void DropAll()
    {
        StopRoutines();
        levelManager!.ShowBallsLeft(ballCount = 0);
        levelManager.Sounds!.Fall(Bubbles.Remove([.. Bubbles.Cells]));
        StopFlights();
    }

    protected override void Make()
    {
        _piece = new TubaPiece(Board);
        Bubbles = _piece.NewBoard<BallColor>();
    }

    /// <summary>Loads the tuba with the level's next bubble, a moment after a shot.</summary>
    private IEnumerator<Wait?> SpawnBall()
    {
        yield return Wait.Seconds(LoadSeconds);
        levelManager!.Load(_piece!.Order[_next++ % _piece.Order.Length]);
    }

    /// <summary>Works out what a shot leads to: bubbles burst and fall, and the level is won or lost.</summary>
    /// <param name="cell">Where the bubble sticks.</param>
    private IEnumerator<Wait?> Resolve(Cell cell)
    {
        yield return Wait.Seconds(BurstDelay);
        if (Bubbles.Has(cell) && Bubbles.GroupOf(cell) is { Count: >= BubbleBoard<BallColor>.MinGroup } group)
        {
            levelManager!.Sounds!.Burst(Bubbles.Remove(group));
            if (Bubbles.FindLoose() is { Count: > 0 } loose)
                levelManager.Sounds.Fall(Bubbles.Remove(loose));
            if (Bubbles.Count == 0)
            {
                StopFlights();
                levelManager.Stop();
                levelManager.earnedPuzzleManager?.AnnounceWin(levelManager.Win);
                yield return Wait.Seconds(WinDelay);
                levelManager.Win();
                yield break;
            }
        }

        if (--_openShots == 0 && ballCount == 0 && Bubbles.Count > 0)
            levelManager!.Lose();
    }

    /// <summary>Bursts all bubbles that still fly, so that they don't count any more.</summary>
    private void StopFlights()
    {
        foreach (BallController ball in Node.FindAll<BallController>().Where(ball => ball.IsFlying))
        {
            ball.Stop();
            ball.Node.Get<BallColor>()!.Burst(0);
        }
    }
}
