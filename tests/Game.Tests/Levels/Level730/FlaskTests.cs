using Quor.Common.Quor_Level_Yrk_4_Sol;

namespace Game.Tests.Levels.Level730;

/// <summary>The puzzle of the flasks: a touch turns a flask by 60°, and it pours what it holds into a lower one whose mouth it meets.</summary>
public sealed class FlaskTests : IDisposable
{
    private const int View = 4, Light = 11;
    private const float LongestPour = 4;

    private readonly PumpHouseGame _game = new();
    private readonly Manager _flasks;

    public FlaskTests()
    {
        _game.OpenCloseUp(View);
        _flasks = _game.Find<Manager>();
    }

    private string Parts => string.Join(' ', _flasks.allPoints.Select(static flask => flask.value));

    public void Dispose() => _game.Dispose();

    /// <summary>In the beginning, the pot and the flasks A, B and C hold 0, 1, 2 and 4 parts.</summary>
    [Theory]
    [InlineData("FlaskA", "0 1 2 4")] // Its mouth meets no other.
    [InlineData("Pot", "3 1 2 1")] // From a slanting flask, one part doesn't flow out.
    [InlineData("Pot Pot", "4 0 2 1")] // From an upright one, all flows out.
    [InlineData("Pot Pot FlaskA FlaskA FlaskB", "4 1 1 1")] // The sum stays the same: nothing is lost.
    public void How_much_is_poured_depends_on_the_angle_of_the_flask(string touches, string parts)
    {
        foreach (string flask in touches.Split(' '))
        {
            _game.Player.Tap($"Flasks/{flask}");
            _game.Player.Wait(LongestPour);
        }

        Assert.Equal(parts, Parts);
    }

    [Fact]
    public void A_reset_during_pouring_puts_all_back()
    {
        float[] turns = [.. _flasks.allPoints.Select(static flask => flask.Node.Turn)];
        _game.Player.Tap("Flasks/Pot");
        _game.Player.Wait(1.2f);
        Assert.True(_flasks.Drop!.IsOn); // Drops fall for as long as the liquid flows.
        _flasks.GameRestart();
        Assert.False(_flasks.Drop.IsOn);
        _game.Player.Wait(LongestPour);
        Assert.Equal("0 1 2 4", Parts);
        Assert.Equal(turns, _flasks.allPoints.Select(static flask => flask.Node.Turn));
    }

    /// <summary>The pot flies to the inventory some time after the puzzle was solved. It must not get lost meanwhile.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(2)]
    public void The_pot_is_in_the_tray_although_the_player_left_before_it_arrived(float seconds)
    {
        _flasks.GameSkip();
        _game.Player.Wait(seconds);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.True(_game.Level.InventoryObjectManager!.FindInventoryObjectCollectable(Light, 0)!.IsCollected);
        Assert.False(_game.Player.Find("ToFlasks")!.IsOn);
    }
}
