using Engine;
using Korb_Mirel;
using Quor_Common.Quor_Extra_9;

namespace Quor_Common.Quor_Extra_4;

/// <summary>The board of one piece: bubbles to burst, and so many to do it with.</summary>
public sealed class BallManager : SmallGameLevel, ITubaGame
{
    private const int LimitRow = 12; // What sticks there is lost.
    private const float LoadSeconds = 0.7f, BurstDelay = 0.2f, LastNotes = 0.6f;

    public int ballCount; // Left to fire.

    private TubaPiece? _piece;
    private int _next; // In the piece's order.
    private int _busy; // Shots that fly, or whose outcome is open.

    public LevelManager? levelManager { get; set; }

    public BubbleBoard<BallColor> Bubbles { get; private set; } = null!;

    public bool IsAtRest => _busy == 0;

    /// <summary>As at the beginning. Whatever was on its way is gone.</summary>
    public void RestartBalls()
    {
        if (_piece == null)
            return; // The game was left while the stars were flying.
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

        _next = _busy = 0;
        ballCount = _piece.Balls;
        levelManager!.Load(_piece.First, _piece.Spare);
        levelManager.ShowBallsLeft(ballCount);
    }

    public void Shoot(BallColor ball)
    {
        _busy++;
        levelManager!.ShowBallsLeft(--ballCount);
        if (ballCount > 0)
            Run(SpawnBall());
    }

    public void CheckBall(BallColor ball, Cell cell)
    {
        if (cell.Row >= LimitRow)
            levelManager!.Lose();
        Run(Resolve(cell));
    }

    /// <summary>The board falls down.</summary>
    public void DropAll()
    {
        StopRoutines();
        levelManager!.ShowBallsLeft(ballCount = 0);
        levelManager.Sounds!.Fall(Bubbles.Take([.. Bubbles.Cells]));
        StopFlights();
    }

    protected override void Make()
    {
        _piece = new TubaPiece(Board);
        Bubbles = _piece.NewBoard<BallColor>();
    }

    private IEnumerator<Wait?> SpawnBall()
    {
        yield return Wait.Seconds(LoadSeconds);
        levelManager!.Load(_piece!.Order[_next++ % _piece.Order.Length]);
    }

    private IEnumerator<Wait?> Resolve(Cell cell)
    {
        yield return Wait.Seconds(BurstDelay);
        if (Bubbles.Has(cell) && Bubbles.GroupOf(cell) is { Count: >= BubbleBoard<BallColor>.Enough } group)
        {
            levelManager!.Sounds!.Burst(Bubbles.Take(group));
            if (Bubbles.Loose() is { Count: > 0 } loose)
                levelManager.Sounds.Fall(Bubbles.Take(loose));
            if (Bubbles.Count == 0)
            {
                StopFlights();
                levelManager.Stop();
                yield return Wait.Seconds(LastNotes);
                levelManager.Win();
                yield break;
            }
        }

        if (--_busy == 0 && ballCount == 0 && Bubbles.Count > 0)
            levelManager!.Lose();
    }

    /// <summary>What is still on its way decides nothing any more.</summary>
    private void StopFlights()
    {
        foreach (BallController ball in Node.FindAll<BallController>().Where(ball => ball.IsFlying))
        {
            ball.Stop();
            ball.Node.Get<BallColor>()!.Burst(0);
        }
    }
}
