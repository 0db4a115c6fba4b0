using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common.Quor_Extra_4;
using Quor_Common.Quor_Extra_9;

namespace Game.Tests.Pier;

/// <summary>Ten pieces for tuba, and the tuba without end.</summary>
public sealed class TubaTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_bubble_ends_in_the_same_place_however_fast_frames_come(int rate)
    {
        BubbleBoard<BallColor> board = new TubaPiece("........... a a a 1").NewBoard<BallColor>();
        Assert.All(Enumerable.Range(-60, 121), turn => Assert.Equal(End(board, turn, 60), End(board, turn, rate)));
    }

    [Fact]
    public void The_tuba_leans_towards_a_pointer_that_is_below_it_too()
    {
        using var game = new StallGame(4);
        CannonController tuba = game.Player.App.Scenes.Find<CannonController>()!;
        foreach (int side in new[] { -1, 1 })
        {
            game.Player.App.Pointer.Move(tuba.Node.ToScreen(tuba.Node.WorldPosition + new Vector2(3 * side, -1)));
            game.Player.Frame();
            Assert.Equal(-60 * side, MathF.IEEERemainder(tuba.Node.Turn, 360), 0.01f);
        }
    }

    [Fact]
    public void Whoever_comes_back_and_goes_on_has_fired_nothing()
    {
        using var game = new StallGame(4);
        BallManager piece = Find<BallManager>(game, "Level1");
        int bubbles = piece.ballCount;
        game.Player.Minimise();
        game.Player.Tap("Halted/GoOn");
        game.Player.Wait(1);
        Assert.Equal(bubbles, piece.ballCount);
    }

    [Fact]
    public void The_last_bubble_may_win()
    {
        using var game = new StallGame(4);
        Find<BallManager>(game, "Level1").ballCount = 2;
        new SolutionPlayer(game.Player).Play();
        game.Player.Until(() => game.Manager.HasWon);
        game.Player.Wait(1);
        Assert.False(game.Manager.ResetPanelObj!.IsOn);
    }

    [Fact]
    public void A_piece_begins_anew_after_it_was_lost_or_while_a_bubble_flies()
    {
        using var game = new StallGame(4);
        BallManager piece = Find<BallManager>(game, "Level1");
        int whole = piece.Bubbles.Count;
        piece.ballCount = 1;
        Shoot(game, 40);
        game.Player.Until(() => game.Manager.ResetPanelObj!.IsOn);
        game.Player.Tap("ResetBtn");
        game.Player.Until(() => game.Stall.IsReady);
        Shoot(game, 0);
        game.Player.Tap("Replay");
        game.Player.Wait(2);
        Assert.True(game.Stall.IsReady);
        Assert.Equal((whole, whole), (piece.Bubbles.Count, piece.Node.Children.Count));
    }

    [Fact]
    public void After_the_last_piece_comes_the_first_and_so_it_does_for_a_place_that_is_none()
    {
        using var game = new StallGame(4);
        game.Stall.OpenLevel(10);
        Shoot(game, 0);
        game.Player.Tap("skipButton");
        game.Player.Tap("SkipQuestion/Skip");
        game.Player.Until(() => game.Stall.Level == 1);
        Assert.False(game.Manager.ResetPanelObj!.IsOn); // The bubble that still flew decides nothing.
        Assert.Equal(0, game.Host.GetCurrentEarnedCoinsPuzzleState());
        game.Host.SaveCurrentEarnedCoinsPuzzleState(10);
        game.Restart();
        Assert.Equal((1, 0), (game.Stall.Level, game.Host.GetCurrentEarnedCoinsPuzzleState())); // It would pay for the last.
    }

    [Fact]
    public void What_hangs_below_a_burst_falls_and_pays_too()
    {
        using StallGame game = Endless();
        BallShooterManager board = game.Player.App.Scenes.Find<BallShooterManager>()!;
        BallColors colour = board.cannonController!.ballHolder!.Ball!.Color;
        Cell[] twins = [new(9, 1), new(9, 2)];
        var below = new Cell(8, 3);
        foreach (BallColor ball in board.Bubbles.Remove([.. board.Bubbles.Cells.Where(cell => cell.Row > 0 && cell != below && !twins.Contains(cell))]))
            ball.Node.Hide();
        foreach (Cell cell in board.Bubbles.Cells)
            board.Bubbles[cell].Color = twins.Contains(cell) ? colour : colour + 1;

        Shoot(game, 0);
        game.Player.Until(() => board.cannonController.CanShoot);
        Assert.Equal((2, 2), (board.damagedBallCount, game.Hub.gameData.TotalStarCount));
        Assert.Empty(board.Bubbles.FindLoose());
    }

    [Fact]
    public void Bad_play_brings_the_bubbles_down_to_the_line_and_then_a_new_board()
    {
        using StallGame game = Endless();
        BallShooterManager board = game.Player.App.Scenes.Find<BallShooterManager>()!;
        for (int round = 0; round < 2; round++)
        {
            Assert.Equal(6 * 19, board.Bubbles.Count);
            for (int shot = 0; !game.Manager.RestartPanelObj!.IsOn; shot++)
            {
                Shoot(game, (shot * 37 % 100) - 50);
                game.Player.Until(() => board.cannonController!.CanShoot || game.Manager.RestartPanelObj.IsOn);
                Node[] shown = [.. board.Node.Children.Where(ball => ball.IsOn)];
                Assert.Equal(board.Bubbles.Count, shown.DistinctBy(ball => board.Bubbles.Grid.CellAt(ball.Position)).Count());
                Assert.Equal(board.Bubbles.Count, shown.Length);
            }

            game.Player.Tap("RestartBtn");
            game.Player.Until(() => board.cannonController!.CanShoot);
        }
    }

    private static Vector2 End(BubbleBoard<BallColor> board, int turn, int rate)
    {
        var flight = new BubbleFlight(TubaPiece.TubaPosition, turn);
        while (!flight.Move(10f / rate, board))
        {
        }

        return flight.Place;
    }

    private static StallGame Endless()
    {
        var game = new StallGame(8);
        game.Player.Tap("Start/Play");
        game.Player.Wait(0.6f);
        return game;
    }

    private static void Shoot(StallGame game, float turn) => game.Player.Tap(game.Player.App.Scenes.Find<CannonController>()!.TargetAt(turn));

    private static T Find<T>(StallGame game, string name) where T : Component => game.Player.Find(name)!.Get<T>()!;
}
