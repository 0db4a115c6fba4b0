namespace Game.Tests.Levels.Level718;

/// <summary>The lever in the loft lets down forty cloths, and the Moon's robe.</summary>
public sealed class LeverTests
{
    /// <summary>The close-up in which the robe arrives opens by itself, but not if the player has tapped the sewing box meanwhile.</summary>
    [Theory]
    [InlineData(null, "Z23")]
    [InlineData("ToSewing", "Z20")]
    [InlineData("BG3/Sunset", "Z23")]
    public void The_robes_arrival_follows_unless_the_player_wants_something_else(string? tapped, string opened)
    {
        using var game = new VatRoomGame();
        game.Level.ChangeToBG(2);
        game.Player.Wait(1);
        game.Player.Tap("BG3/Lever");
        game.Player.Wait(1);
        if (tapped != null)
            game.Player.Tap(game.Player.PointOf(tapped));
        game.Player.Wait(1.5f);
        Assert.Equal(opened, game.Level.ZoomShotManager!.OpenedZoomShot?.ZoomShotObject?.Name);

        game.Level.ZoomShotManager.OpenNewZoomShot(23, false);
        game.Player.Wait(2.5f);
        Assert.NotNull(game.Player.FindTouchable("RobeHung"));
    }
}
