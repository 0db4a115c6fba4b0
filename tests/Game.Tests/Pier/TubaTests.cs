using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common.Quor_Extra_4;
using Quor_Common.Quor_Extra_9;

namespace Game.Tests.Pier;

/// <summary>The small games Ten Pieces for Tuba and Tuba Without End: the player shoots bubbles, and three or more of one colour burst.</summary>
public sealed class TubaTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_bubble_stops_at_the_same_place_at_any_frame_rate(int rate)
    {
        BubbleBoard<BallColor> board = new TubaPiece("........... a a a 1").NewBoard<BallColor>();
        Assert.All(Enumerable.Range(-60, 121), turn => Assert.Equal(End(board, turn, 60), End(board, turn, rate)));
    }

    [Fact]
    public void The_tuba_turns_to_the_side_of_a_pointer_that_is_below_it()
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
    public void The_touch_that_continues_a_paused_game_shoots_no_bubble()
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
    public void A_level_can_be_won_with_the_last_bubble()
    {
        using var game = new StallGame(4);
        Find<BallManager>(game, "Level1").ballCount = 2;
        new SolutionPlayer(game.Player).Play();
        game.Player.Until(() => game.Manager.HasWon);
        game.Player.Wait(1);
        Assert.False(game.Manager.ResetPanelObj!.IsOn);
    }

    [Fact]
    public void A_level_can_be_restarted_after_a_loss_and_while_a_bubble_flies()
    {
        using var game = new StallGame(4);
        BallManager piece = Find<BallManager>(game, "Level1");
        int whole = piece.Bubbles.Count;
        piece.ballCount = 1;
        Shoot(game, 40);
        game.Player.Tap("skipButton"); // The question whether to skip is still open when the level is lost.
        game.Player.Until(() => game.Manager.ResetPanelObj!.IsOn);
        game.Player.Tap("ResetBtn");
        Assert.Null(game.Player.FindTouchable("SkipQuestion/Skip"));
        game.Player.Until(() => game.Stall.IsReady);
        Shoot(game, 0);
        game.Player.Tap("Replay");
        game.Player.Wait(2);
        Assert.True(game.Stall.IsReady);
        Assert.Equal((whole, whole), (piece.Bubbles.Count, piece.Node.Children.Count));
    }

    [Fact]
    public void After_the_last_level_and_for_an_unknown_one_the_first_is_opened()
    {
        using var game = new StallGame(4);
        game.Stall.OpenLevel(10);
        Shoot(game, 0);
        game.Player.Tap("skipButton");
        game.Player.Tap("SkipQuestion/Skip");
        game.Player.Until(() => game.Stall.Level == 1);
        Assert.False(game.Manager.ResetPanelObj!.IsOn); // The bubble that was still flying doesn't lose the new level.
        Assert.Equal(0, game.Host.GetCurrentEarnedCoinsPuzzleState());
        game.Host.SaveCurrentEarnedCoinsPuzzleState(10);
        game.Restart();
        Assert.Equal((1, 0), (game.Stall.Level, game.Host.GetCurrentEarnedCoinsPuzzleState())); // Otherwise a win would count for the last level.
    }

    [Fact]
    public void Bubbles_that_hang_below_burst_ones_fall_and_pay_a_star_each()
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
    public void After_many_bad_shots_the_game_is_lost_and_can_be_started_again()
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

    /// <summary>Where a bubble stops that is shot at this angle, in degrees, and moves at this number of frames per second.</summary>
    private static Vector2 End(BubbleBoard<BallColor> board, int turn, int rate)
    {
        var flight = new BubbleFlight(TubaPiece.TubaPosition, turn);
        while (!flight.Move(10f / rate, board))
        {
        }

        return flight.Place;
    }

    /// <summary>Opens Tuba Without End and starts it.</summary>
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
