using Quor_Common.Quor_Level_719;

namespace Game.Tests.Levels.Level719;

/// <summary>Three things have to be put into a balance's pan. After a restart, each is in the pan and counts once.</summary>
public sealed class WeightTests
{
    [Theory]
    [InlineData("small-ring large-ring medal", true)]
    [InlineData("small-ring medal large-ring", false)]
    [InlineData("large-ring small-ring medal", false)]
    [InlineData("large-ring medal small-ring", true)]
    [InlineData("medal small-ring large-ring", true)]
    [InlineData("medal large-ring small-ring", false)]
    public void Three_weights_free_the_pendant_in_any_order_although_the_game_restarts_after_each(string order, bool isKilled)
    {
        using var game = new GuidedLevel(719);
        game.Player.Tap("startingSkipBtn");
        foreach (int thing in (int[])[10, 12, 14])
            game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing);
        float pan = float.MaxValue;
        foreach (string weight in order.Split(' '))
        {
            game.Player.Wait(1);
            Assert.Null(game.Player.FindTouchable("Pendant"));
            game.Level.ChangeToBG(1);
            game.Level.ZoomShotManager!.OpenNewZoomShot(15, false);
            game.Player.Wait(1);
            Assert.True(Height() < pan, "each weight lowers the pan, from near and in the room");
            pan = Height();
            Assert.True(game.Find<LevelManager_719>().Beams.All(static beam => beam.Turn > 0), "the pendant's side stays the heavier one");
            game.Player.Drag(weight, "Pan");
            game.Player.Wait(0.3f); // The weight is still on its way to the pan.
            game.Restart(isKilled);
        }

        game.Player.Tap("Pendant");
        game.Restart(isKilled);
        Assert.Equal(0, Height(), 0.01f);

        float Height() => game.Find<LevelManager_719>().Pans.Max(static pan => pan.Position.Y);
    }
}
