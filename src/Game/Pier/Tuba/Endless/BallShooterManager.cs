using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>
/// A board without end: it comes lower when three shots burst nothing, or when it has grown thin at the top. A burst pays a star, and so does what
/// falls after it. With a goal, so many bursts win a level.
/// </summary>
public sealed partial class BallShooterManager : Component, ITubaGame
{
    private const int MAX_CONSECUTIVE_BALLS = 3;
    private const int FirstRows = 6, NewRows = 2;
    private const int TopVisibleRow = 2; // The two above it wait behind the awning.
    private const int BottomRow = 14;

    public EarnedCoinsPuzzleManager? earnedCoins;
    public CannonController? cannonController;
    public ExchangeBall? exchangeBall;
    public BallObjectPool? Pool;
    public TubaSounds? Sounds;
    public Node? startButton;
    public Label? coinCountText;

    public int BallsInRow = 19;
    public int MIN_BALL_IN_ROW = 10; // With fewer, the board comes lower.
    public int ballCount; // Landed since the last burst.
    public int damagedBallCount; // Stars of this game.

    private BubbleBoard<BallColor>? _bubbles;

    public BubbleBoard<BallColor> Bubbles => _bubbles ??= new(new HexGrid(new Vector2(-Edge, 4.9f)), Edge + 0.04f);

    /// <summary>Rows are shifted by half a bubble in turn, and all of that lies in the middle.</summary>
    private float Edge => ((BallsInRow - 1) * HexGrid.Width / 2) + 0.16f;

    private BallHolder Holder => cannonController!.ballHolder!;

    public void StartButton()
    {
        startButton?.Hide();
        Later(0.5f, () => cannonController!.isPlayable = true);
    }

    public void RestartBallShooter()
    {
        StopRoutines();
        Node.StopTweens();
        Begin();
        startButton?.Hide();
        cannonController!.isPlayable = true;
    }

    public void Shoot(BallColor ball) { }

    public void CheckBall(BallColor ball, Cell cell)
    {
        ballCount++;
        Holder.Put(Pool!.GetBallFromPool());
        Run(Resolve(ball, cell));
    }

    protected override void Started()
    {
        cannonController!.Game = this;
        Goal?.OpenSaved();
        Begin();
        startButton?.Show();
        cannonController.isPlayable = startButton == null;
    }

    private void Begin()
    {
        Bubbles.Clear();
        Pool!.TakeBack();
        Node.Position = Vector2.Zero;
        damagedBallCount = ballCount = 0;
        coinCountText?.Text = "0";
        SpawnBallInTop(FirstRows);
        Holder.Put(Pool.GetBallFromPool());
        exchangeBall!.Spare!.Put(Pool.GetBallFromPool());
        Holder.isballSpawned = true;
        Goal?.Begin(Bursts);
    }

    /// <summary>Lays out rows from the top. Only the highest hangs by itself.</summary>
    private void SpawnBallInTop(int rows)
    {
        foreach (Cell cell in Bubbles.Cells)
            Bubbles[cell].isTopConnected = false;
        for (int i = 0; i < rows * BallsInRow; i++)
        {
            var cell = new Cell(i % BallsInRow, i / BallsInRow);
            BallColor ball = Pool!.GetBallFromPool();
            ball.Node.SetParent(Node);
            ball.Node.Position = Bubbles.Grid.CentreOf(cell);
            ball.isTopConnected = cell.Row == 0;
            Bubbles[cell] = ball;
        }
    }

    private IEnumerator<Wait?> Resolve(BallColor ball, Cell cell)
    {
        yield return Wait.Seconds(0.2f);
        if (Bubbles.GroupOf(cell) is { Count: >= BubbleBoard<BallColor>.Enough } group)
        {
            ballCount = 0;
            Sounds!.Burst(Bubbles.Take(group));
            Pay(ball);
            if (Goal?.CountOne() == true)
            {
                cannonController!.isPlayable = false;
                yield break;
            }

            yield return Wait.Seconds(0.5f);
            if (Bubbles.Loose() is { Count: > 0 } loose)
            {
                List<BallColor> falling = Bubbles.Take(loose);
                Sounds.Fall(falling);
                Pay(falling[0]);
                yield return Wait.Seconds(0.5f);
            }
        }

        if (ballCount >= MAX_CONSECUTIVE_BALLS)
        {
            ballCount = 0;
            yield return Wait.For(MoveDown());
        }

        yield return Wait.Seconds(0.1f);
        while (Bubbles.CountInRow(TopVisibleRow) < MIN_BALL_IN_ROW)
        {
            yield return Wait.For(MoveDown());
            yield return Wait.Seconds(0.1f);
        }

        if (Bubbles.Cells.Any(hung => hung.Row >= BottomRow))
            Lose();
        Holder.isballSpawned = true;
    }

    private IEnumerator<Wait?> MoveDown()
    {
        cannonController!.isPlayable = false;
        Bubbles.Lower(NewRows);
        foreach (Cell cell in Bubbles.Cells)
            Bubbles[cell].Node.Position = Bubbles.Grid.CentreOf(cell);
        Node.Position = new Vector2(0, NewRows * HexGrid.Height);
        SpawnBallInTop(NewRows);
        yield return Node.MoveTo(Vector2.Zero, 1, Ease.Linear);
        cannonController.isPlayable = true;
    }

    private void Lose()
    {
        Sounds!.Play(TubaSounds.Lost);
        cannonController!.isPlayable = false;
        earnedCoins?.ShowCurrentPuzzleRestartPanel();
    }

    private void Pay(BallColor ball)
    {
        coinCountText?.Text = $"{++damagedBallCount}";
        earnedCoins?.GiveCoinsRuntime(1, ball.Node);
    }
}
