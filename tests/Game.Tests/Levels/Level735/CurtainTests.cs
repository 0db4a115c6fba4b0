using Quor_Common.Quor_Level_735;

namespace Game.Tests.Levels.Level735;

public sealed class CurtainTests
{
    private const int Curtains = 12, Front = 2;

    /// <summary>Three ropes open the curtains on the stage. Pulled too early, the front rope shows which side has to be opened first.</summary>
    [Fact]
    public void The_front_curtain_opens_only_after_those_at_both_sides()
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
        Assert.False(game.Level.AlphaTextManager!.IsShowingText); // An older remark would look like an answer to this touch.
        game.Player.Wait(3);
        game.Player.Drag("PullFront", "Star2"); // Farther than the rope reaches.
        game.Player.Wait(1);
        Assert.True(BargeGame.HasFlag("Bg2curtainFront"));
        Assert.True(game.Level.AnimationManager!.FindAnimationTypes(Curtains, Front)!.IsDone);
    }
}
