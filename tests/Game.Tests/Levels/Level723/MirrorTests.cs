namespace Game.Tests.Levels.Level723;

/// <summary>The broken mirror, whose two halves look different.</summary>
public sealed class MirrorTests
{
    private const int Half = 2, Frame = 17;

    [Fact]
    public void Each_half_goes_to_its_own_side_of_the_frame_wherever_it_is_dropped()
    {
        using var game = new BuiltLevel(723);
        game.ReadAllLines();
        game.AddToTray(Frame);
        game.AddToTray(Half, 1);
        game.AddToTray(Half, 0);
        game.Player.Tap("broken");
        game.Player.Wait(1);
        game.Player.Drag("half-mirror", "RightHollow"); // The left half is drawn in front, so the player drags that.
        game.Player.Wait(1);
        Assert.Equal((true, false), (game.Player.Find("HalfLeft")!.IsShown, game.Player.Find("HalfRight")!.IsShown));
        game.Player.Drag("half-mirror", "LeftHollow");
        game.Player.Wait(0.3f);
        Assert.True(game.Player.Find("HalfRight")!.IsShown);
    }
}
