namespace Game.Tests.Levels.Level732;

public sealed class DummyTests
{
    [Fact]
    public void Who_comes_back_sees_them_dressed_before_looking_closely()
    {
        using var game = new Barge();
        game.Level.AddCustomStringToSaveData("BG_2_cusSolvingcom");
        game.Restart();
        Assert.All(["FirstSeen/Hat/Hat2", "MiddleSeen/Coat/Coat1", "LastSeen/Boots/Boots3"], worn => Assert.True(game.Player.Find(worn)!.IsOn));
    }
}
