using Quor.Common.Quor_Level_Yrk_4_Sol;

namespace Game.Tests.Levels.Level730;

public sealed class FlaskTests : IDisposable
{
    private const int View = 4, Light = 11;
    private const float LongestPour = 4;

    private readonly PumpHouse _game = new();
    private readonly Manager _flasks;

    public FlaskTests()
    {
        _game.Look(View);
        _flasks = _game.Find<Manager>();
    }

    private string Parts => string.Join(' ', _flasks.allPoints.Select(static flask => flask.value));

    public void Dispose() => _game.Dispose();

    /// <summary>Pot, A, B, C hold 0, 1, 2 and 4 parts in the beginning.</summary>
    [Theory]
    [InlineData("FlaskA", "0 1 2 4")] // No mouth there.
    [InlineData("Pot", "3 1 2 1")] // Aslant, one part stays behind.
    [InlineData("Pot Pot", "4 0 2 1")] // Straight down, none does.
    [InlineData("Pot Pot FlaskA FlaskA FlaskB", "4 1 1 1")] // Only what was poured moved: nothing gets lost.
    public void What_pours_depends_on_how_a_flask_hangs(string touches, string parts)
    {
        foreach (string flask in touches.Split(' '))
        {
            _game.Player.Tap($"Flasks/{flask}");
            _game.Player.Wait(LongestPour);
        }

        Assert.Equal(parts, Parts);
    }

    [Fact]
    public void A_reset_in_mid_pour_brings_everything_back()
    {
        float[] turns = [.. _flasks.allPoints.Select(static flask => flask.Node.Turn)];
        _game.Player.Tap("Flasks/Pot");
        _game.Player.Wait(1.2f);
        _flasks.GameRestart();
        _game.Player.Wait(LongestPour);
        Assert.Equal("0 1 2 4", Parts);
        Assert.Equal(turns, _flasks.allPoints.Select(static flask => flask.Node.Turn));
    }

    /// <summary>Between the last drop and the flight into the tray, the pot is nowhere; it must not get lost there.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(2)]
    public void Who_leaves_before_the_pot_arrives_finds_it_in_the_tray(float seconds)
    {
        _flasks.GameSkip();
        _game.Player.Wait(seconds);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.True(_game.Level.InventoryObjectManager!.FindInventoryObjectCollectable(Light, 0)!.IsCollected);
        Assert.False(_game.Player.Find("ToFlasks")!.IsOn);
    }
}
