using Korb_Mirel;

namespace Game.Tests.Levels.Level724;

/// <summary>A frog with the number 41 waits on the gangway until the player has turned the sign with the numbers to his.</summary>
public sealed class FrogTests : IDisposable
{
    private readonly LibraryGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_frogs_number_brings_a_silver_key_and_the_coin_behind_him_can_still_be_found()
    {
        _game.Level.ChangeToBG(1, false);
        _game.Player.Tap("Turn/ThirtyNine");
        Assert.Null(_game.Player.FindTouchable("FrogKey"));
        _game.Player.Tap("Turn/Forty");
        _game.Player.Tap("FrogKey");
        Assert.Equal(5, DataManager.Instance.gameData.SilverKeyCount);
        _game.Player.Tap("ToGangway");
        _game.Player.Tap("HisStep");
        _game.Player.Tap("Treasure");
        Assert.Equal(25, DataManager.Instance.gameData.SilverCoinCount);
    }
}
