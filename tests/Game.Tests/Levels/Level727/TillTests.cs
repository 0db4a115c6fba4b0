namespace Game.Tests.Levels.Level727;

public sealed class TillTests : IDisposable
{
    private readonly CustomsHouseGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_crank_opens_the_till_only_with_the_right_price_on_its_wheels()
    {
        _game.Level.ChangeToBG(1, false);
        _game.Player.Wait(2);
        _game.Player.Tap("ToCash");
        _game.Player.Wait(1);
        _game.Player.Tap("Crank");
        _game.Player.Wait(2);
        Assert.False(CustomsHouseGame.HasFlag("BG1basenumbercompleted"));

        foreach (string wheel in new[] { "Wheel1", "Wheel2", "Wheel3" })
        {
            for (int turn = 0; turn < 3; turn++)
            {
                _game.Player.Tap($"Z14/Lock/{wheel}/Up");
                _game.Player.Wait(0.5f);
            }
        }

        _game.Player.Tap("Crank");
        _game.Player.Wait(5);
        Assert.True(CustomsHouseGame.HasFlag("BG1basenumbercompleted"));
    }
}
