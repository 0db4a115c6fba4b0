namespace Game.Tests.Levels.Level732;

public sealed class DummyTests
{
    [Fact]
    public void After_a_restart_the_dummies_are_seen_in_their_costumes_from_the_room()
    {
        using var game = new BargeGame();
        game.Level.AddCustomStringToSaveData("BG_2_cusSolvingcom");
        game.Restart();
        Assert.All(["FirstSeen/Hat/Hat2", "MiddleSeen/Coat/Coat1", "LastSeen/Boots/Boots3"], worn => Assert.True(game.Player.Find(worn)!.IsOn));
    }
}
