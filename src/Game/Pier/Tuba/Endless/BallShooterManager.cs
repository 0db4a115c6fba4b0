using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>
/// The endless tuba game, called Tuba Without End in the menu. The player shoots bubbles at those that hang from the ceiling; three or more of one colour
/// burst, which pays a star, and another one if others fall. New rows push the board down after three shots without a burst, or when few bubbles are left at
/// the top. The game is lost when a bubble hangs too low. Up the Chimney, which players can download, is the same game with levels, and pays only for these.
/// </summary>
public sealed partial class BallShooterManager : Component, ITubaGame
{
    private const int MAX_CONSECUTIVE_BALLS = 3; // After so many shots without a burst, new rows are added.
    private const int FirstRows = 6, NewRows = 2; // Rows at the beginning, and those that are added at once.
    private const int TopVisibleRow = 2; // The awning hides the two rows above it.
    private const int BottomRow = 14; // A bubble in this row or below it loses the game.

    public EarnedCoinsPuzzleManager? earnedCoins;
    public CannonController? cannonController;
    public ExchangeBall? exchangeBall;
    public BallObjectPool? Pool;
    public TubaSounds? Sounds;
    public Node? startButton;
    public Label? coinCountText;

    public int BallsInRow = 19;
    public int MIN_BALL_IN_ROW = 10; // With fewer bubbles in the highest visible row, new rows are added.
    public int ballCount; // Shots since the last burst, or since new rows were added for want of one.
    public int damagedBallCount; // Stars that the player has won in this game. Without meaning in the variant with levels.

    private BubbleBoard<BallColor>? _bubbles;

    public BubbleBoard<BallColor> Bubbles => _bubbles ??= new(new HexGrid(new Vector2(-Edge, 4.9f)), Edge + 0.04f);

    /// <summary>
    /// Half the distance from the middle of the board's leftmost cell to that of its rightmost one, in units. They lie in different rows, since every other
    /// row is shifted to the right.
    /// </summary>
    private float Edge => ((BallsInRow - 1) * HexGrid.Width / 2) + 0.16f;

    private BallHolder Holder => cannonController!.ballHolder!;

    /// <summary>Hides the start button that has called this, and lets the player shoot after a moment, so that the same touch doesn't.</summary>
    public void StartButton()
    {
        startButton?.Hide();
        Later(0.5f, () => cannonController!.isPlayable = true);
    }

    /// <summary>Begins the game again, without the start button. In the variant with levels, begins the present level.</summary>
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
        Pool!.ReturnAll();
        Node.Position = Vector2.Zero;
        damagedBallCount = ballCount = 0;
        coinCountText?.Text = "0";
        SpawnBallInTop(FirstRows);
        Holder.Put(Pool.GetBallFromPool());
        exchangeBall!.Spare!.Put(Pool.GetBallFromPool());
        Holder.isballSpawned = true;
        Goal?.Begin(BurstsToWin);
    }

    /// <summary>Fills the highest rows with random bubbles. From then on, only those of the first row hang from the ceiling directly.</summary>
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

    /// <summary>Works out what a shot leads to: bubbles burst and fall, new rows are added, or the game is lost. Then the player can shoot again.</summary>
    private IEnumerator<Wait?> Resolve(BallColor ball, Cell cell)
    {
        yield return Wait.Seconds(0.2f);
        if (Bubbles.GroupOf(cell) is { Count: >= BubbleBoard<BallColor>.MinGroup } group)
        {
            ballCount = 0;
            Sounds!.Burst(Bubbles.Remove(group));
            PayStar(ball);
            if (Goal?.CountOne() == true)
            {
                cannonController!.isPlayable = false;
                yield break;
            }

            yield return Wait.Seconds(0.5f);
            if (Bubbles.FindLoose() is { Count: > 0 } loose)
            {
                List<BallColor> falling = Bubbles.Remove(loose);
                Sounds.Fall(falling);
                PayStar(falling[0]);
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

    /// <summary>Adds two rows of bubbles at the top, which push the others down. Meanwhile the player can't shoot.</summary>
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

    /// <param name="ball">The star appears at this bubble.</param>
    private void PayStar(BallColor ball)
    {
        coinCountText?.Text = $"{++damagedBallCount}";
        earnedCoins?.GiveCoinsRuntime(1, ball.Node);
    }
}
