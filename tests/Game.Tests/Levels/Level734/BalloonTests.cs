using System.Numerics;
using Quor_Common.Quor_Level_734;

namespace Game.Tests.Levels.Level734;

public sealed class BalloonTests
{
    /// <summary>They are the cupboard's clue, so they must come up also for somebody who doesn't wait for the grating to open.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(3)]
    public void The_balloons_rise_when_the_player_looks_up_from_the_ash(float seconds)
    {
        using var game = new Stage();
        game.Level.ChangeToBG(2);
        game.LookAt(12);
        game.Find<LevelManager_734>().SlideSolvingCompleted();
        game.Player.Wait(seconds);
        Assert.True(game.Node("Rising").Scale.X < 0.5f);
        game.Level.ZoomShotManager!.CloseCurrentZoomShot();
        game.Player.Wait(8);
        Assert.Equal(Vector2.One, game.Node("Rising").Scale);
    }
}
