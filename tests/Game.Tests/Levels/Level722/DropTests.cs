namespace Game.Tests.Levels.Level722;

/// <summary>Things that are dropped at the right place too early, or at one of two right places.</summary>
public sealed class DropTests : IDisposable
{
    private const int Crust = 0, Compass = 1, Axe = 2;

    private readonly BuiltLevel _game = new(722);

    private string? Remark => _game.Level.AlphaTextManager!.AlphaText!.LocalizationKey;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_remark_about_a_rope_does_not_tell_whether_it_is_the_right_one_until_the_compass_shows_it()
    {
        Return("isTask_1 clueview", Axe, Compass);
        _game.Player.Tap("ToRing");
        _game.Player.Wait(1);
        Assert.Equal("L722_Socket", Drop("axe", "NorthRope"));
        Assert.Equal("L722_Socket", Drop("axe", "Hollow"));
        Assert.Equal("L722_Chains", Drop("axe", "OfPurse"));
        _game.Player.Drag("compass", "Socket");
        _game.Player.Wait(3);
        Assert.Equal("L722_RingWrong", Drop("axe", "Hollow"));
        Assert.True(_game.Level.AlphaTextManager!.AlphaTextObject!.Position.Y < 0); // The remark covers no pulley.
        Assert.Equal("L722_Chains", Drop("axe", "OfPurse"));
        _game.Player.Drag("axe", "NorthRope");
        _game.Player.Wait(5);
        _game.Player.Tap("Fallen");
    }

    [Theory]
    [InlineData("LeftPan", "Scrap")]
    [InlineData("RightPan", "Crumb")]
    public void A_crust_lies_in_the_pan_on_which_it_was_dropped(string pan, string crust)
    {
        Return("isTask_1 Breadrag ResinWooDrop", Crust);
        _game.Level.ChangeToBG(1, false);
        _game.Player.Wait(4);
        _game.Player.Drag("crust", pan);
        _game.Player.Wait(0.6f);
        Assert.True(_game.Node(crust).IsShown);
        _game.Player.Wait(6);
        Assert.False(_game.Node(crust).IsShown); // The rat has taken it.
    }

    /// <summary>Saves flags, restarts the game and puts things into the inventory.</summary>
    private void Return(string flags, params int[] things)
    {
        foreach (string flag in flags.Split(' '))
            _game.Level.AddCustomStringToSaveData(flag);
        _game.Restart();
        foreach (int thing in things)
            _game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing);
        _game.Player.Wait(2);
    }

    /// <summary>Drops a thing, and returns the key of the remark that comes.</summary>
    private string? Drop(string thing, string place)
    {
        _game.Player.Drag(thing, place);
        _game.Player.Wait(1);
        return Remark;
    }
}
