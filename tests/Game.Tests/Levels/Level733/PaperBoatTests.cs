namespace Game.Tests.Levels.Level733;

public sealed class PaperBoatTests
{
    private const int Bowl = 14, Water = 20;

    /// <summary>Water drips beside a paper boat. The boat can be sent away once a bowl catches the drops.</summary>
    [Fact]
    public void The_silver_key_under_the_paper_boat_can_be_taken_once_and_only_in_still_water()
    {
        using var game = new BuiltLevel(733);
        Arrive();
        game.Player.Tap("PaperBoat/Folded");
        game.Player.Wait(1);
        Assert.Null(game.Player.FindTouchable("SilverKey"));

        game.AddToTray(Bowl);
        game.OpenCloseUp(Water);
        game.Player.Drag("bowl", "Under");
        game.Player.Wait(3);
        game.Restart();
        Arrive();
        int before = game.Hub.gameData.SilverKeyCount;
        game.Player.Tap("SetSail");
        game.Player.Tap("SilverKey");
        game.Player.Wait(1);
        Assert.Equal(before + 5, game.Hub.gameData.SilverKeyCount);
        game.Player.Wait(4); // By then, the keys have flown to their counter, which players without silver keys don't see.
        Assert.True(game.Node("SilverKeyButton").IsShown);

        game.Restart();
        Arrive();
        game.Player.Tap("SetSail");
        game.Player.Wait(3);
        Assert.Null(game.Player.FindTouchable("SilverKey"));

        void Arrive()
        {
            while (game.ReadNextLine())
                game.Player.Wait(0.5f);
            game.Player.Wait(8); // By then, the phone has shown the task.
            game.Level.ChangeToBG(2);
            game.Player.Wait(1);
        }
    }
}
