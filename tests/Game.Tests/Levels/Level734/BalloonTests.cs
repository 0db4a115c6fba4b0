using System.Numerics;
using Quor_Common.Quor_Level_734;

namespace Game.Tests.Levels.Level734;

public sealed class BalloonTests
{
    /// <summary>
    /// Balloons rise out of the grating when its puzzle is solved. They are the clue for a cupboard, so players who leave at once must see them, too.
    /// </summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(3)]
    public void The_balloons_rise_as_soon_as_the_player_has_closed_the_close_up(float seconds)
    {
        using var game = new StageGame();
        game.Level.ChangeToBG(2);
        game.OpenCloseUp(12);
        game.Find<LevelManager_734>().SlideSolvingCompleted();
        game.Player.Wait(seconds);
        Assert.True(game.Node("Rising").Scale.X < 0.5f);
        game.Level.ZoomShotManager!.CloseCurrentZoomShot();
        game.Player.Wait(8);
        Assert.Equal(Vector2.One, game.Node("Rising").Scale);

        game.OpenCloseUp(12); // For what the player has left there.
        game.Level.ZoomShotManager.CloseCurrentZoomShot();
        game.Player.Wait(1);
        Assert.Equal(Vector2.One, game.Node("Rising").Scale);
    }

    [Fact]
    public void The_balloons_are_up_although_the_player_has_left_the_room_before_they_rose()
    {
        using var game = new StageGame();
        game.Level.ChangeToBG(2);
        game.OpenCloseUp(12);
        game.Find<LevelManager_734>().SlideSolvingCompleted();
        game.Player.Wait(3);
        game.Level.ZoomShotManager!.CloseCurrentZoomShot();
        game.Player.Wait(1);
        game.Level.ChangeToBG(0);
        game.Player.Wait(2);
        game.Level.ChangeToBG(2);
        game.Player.Wait(4);
        Assert.Equal(Vector2.One, game.Node("Rising").Scale);
    }
}
