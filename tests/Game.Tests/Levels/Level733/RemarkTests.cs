namespace Game.Tests.Levels.Level733;

/// <summary>Scenery that answers a touch with a remark, before and after the player has used what is beside it.</summary>
public sealed class RemarkTests : IDisposable
{
    private readonly GuidedLevel _game = new(733);
    private int _next; // Index of the walkthrough's next line.

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Scenery_beside_a_thing_with_a_use_has_a_remark_of_its_own()
    {
        PlayUntil("tap Z4/Lock/Wheel1/Up");
        Assert.NotEqual("L733_Scarves", Touch("Z4/Scarves")); // The scarves are behind the locker's door.
        PlayUntil("tap Z4/Gem");
        Assert.Equal("L733_Scarves", Touch("Z4/Scarves"));
        PlayUntil("drag soup Funnel");
        Assert.Equal("L733_Dials", Touch("Z12/Dials"));
        _game.Do("tap ToBridge");
        _game.Player.Wait(1);
        _game.GoTo("Turning"); // The phone may lie over it.
        Assert.Equal("L733_WheelOn", Touch("Turning"));
        PlayUntil("tap BG3/Bowl");
        Assert.Equal("L733_Paid", Touch("Ninepence"));
        PlayUntil("tap ToWater");
        Assert.Equal("L733_NinepenceSold", Touch("Ninepence"));
        PlayUntil("drag bowl Under");
        Assert.Equal("L733_Underside", Touch("Z20/Board"));
        Assert.Equal("L733_Water", Touch("Z20/Pond"));
        PlayUntil("tap ToBox");
        _game.Do("tap ToWater");
        _game.Player.Wait(1);
        Assert.Equal("L733_Still", Touch("Z20/StillPond"));
    }

    [Fact]
    public void The_cat_on_the_cases_can_be_touched_and_the_key_also_fits_where_he_sits()
    {
        PlayUntil("drag key Shackle");
        Assert.Equal("L733_Ballast", Touch("SittingCat"));
        _game.Do("drag key SittingCat");
        _game.Player.Wait(2);
        Assert.True(_game.Node("ToBoard").IsOn);
    }

    /// <summary>What looks like one object is one: Ninepence with the bowl, and the gutter down to the water.</summary>
    [Fact]
    public void An_object_can_be_used_at_each_of_its_parts()
    {
        PlayUntil("tap BG3/Penny");
        Assert.Equal("L733_Rope", Touch("Bollard"));
        _game.Do("tap BG3/Penny");
        _game.Do("drag penny HisBowl");
        _game.Player.Wait(2);
        _game.Do("tap BG3/Bowl");
        _game.Do("drag bowl Gutter");
        _game.Player.Wait(4);
        Assert.True(_game.Node("Caught").IsOn);
    }

    /// <summary>Touches an object, and returns the text key of the last remark.</summary>
    private string Touch(string name)
    {
        _game.Player.Tap(_game.Player.PointOf(name));
        _game.Player.Wait(0.5f);
        return _game.Level.AlphaTextManager!.AlphaText!.LocalizationKey;
    }

    /// <summary>Plays the level by its walkthrough, and goes to where this line of it can be done.</summary>
    private void PlayUntil(string text)
    {
        WalkthroughLine[] lines = [.. LevelTour.Of(733).Walkthrough.Lines];
        for (; lines[_next].Text != text; _next++)
        {
            if (!_game.IsNotNeeded(lines[_next]))
                _game.Do(lines[_next]);
        }

        _game.Reach(lines[_next]);
        _game.Player.Wait(1);
    }
}
