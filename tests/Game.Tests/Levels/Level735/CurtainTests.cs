using Quor_Common.Quor_Level_735;

namespace Game.Tests.Levels.Level735;

public sealed class CurtainTests
{
    private const int Curtains = 12, Front = 2;

    /// <summary>The front rope shows the cues that are missing, and opens nothing before both sides are open.</summary>
    [Fact]
    public void The_sides_go_first()
    {
        using var game = new BargeGame();
        LevelManager_735 script = game.Find<LevelManager_735>();
        game.Level.ChangeToBG(1);
        game.Player.Wait(1);

        game.Player.Tap("HangsFront");
        game.Player.Until(() => game.Player.FindTouchable("PullRight") != null);
        Assert.Null(game.Player.FindTouchable("PullLeft"));
        game.Player.Wait(1);
        game.Player.Tap("HangsFront");
        game.Player.Until(() => game.Player.FindTouchable("PullLeft") != null);
        game.Player.Tap("PullRight");
        game.Player.Wait(3);
        script.Bg2curtainFront();
        Assert.False(BargeGame.HasFlag("Bg2curtainFront"));

        game.Level.ShowAlphaText("L735_Tassel");
        game.Player.Wait(0.2f);
        game.Player.Tap("PullLeft");
        Assert.False(game.Level.AlphaTextManager!.IsShowingText); // What was refused before is no answer to this.
        game.Player.Wait(3);
        game.Player.Tap("PullFront");
        game.Player.Wait(1);
        Assert.True(BargeGame.HasFlag("Bg2curtainFront"));
        Assert.True(game.Level.AnimationManager!.FindAnimationTypes(Curtains, Front)!.IsDone);
    }
}
