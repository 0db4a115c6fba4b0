using Korb_Mirel;

namespace Game.Tests.Levels.Level724;

/// <summary>Number forty-one waits on the gangway until somebody calls him.</summary>
public sealed class FrogTests : IDisposable
{
    private readonly Library _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Whoever_calls_his_number_gets_a_silver_key_and_still_finds_the_coin_behind_him()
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
