namespace Game.Tests.Levels.Level733;

public sealed class PaperBoatTests
{
    private const int Bowl = 14, Water = 20;

    /// <summary>Once the bowl has caught the drip, the boat can be sent away; what lay under it is paid once.</summary>
    [Fact]
    public void A_silver_key_lies_under_it_in_still_water()
    {
        using var game = new BuiltLevel(733);
        Arrive();
        game.Player.Tap("PaperBoat/Folded");
        game.Player.Wait(1);
        Assert.Null(game.Player.FindTouchable("SilverKey"));

        game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(Bowl, 0);
        game.Level.ZoomShotManager!.OpenNewZoomShot(Water, false);
        game.Player.Wait(0.5f);
        game.Player.Drag("bowl", "Under");
        game.Player.Wait(3);
        game.Restart();
        Arrive();
        int before = game.Hub.gameData.SilverKeyCount;
        game.Player.Tap("SetSail");
        game.Player.Tap("SilverKey");
        game.Player.Wait(1);
        Assert.Equal(before + 5, game.Hub.gameData.SilverKeyCount);

        game.Restart();
        Arrive();
        game.Player.Tap("SetSail");
        game.Player.Wait(3);
        Assert.Null(game.Player.FindTouchable("SilverKey"));

        void Arrive()
        {
            while (game.ReadNextLine())
                game.Player.Wait(0.5f);
            game.Player.Wait(8); // The phone shows the task.
            game.Level.ChangeToBG(2);
            game.Player.Wait(1);
        }
    }
}
