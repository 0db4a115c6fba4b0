using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_729;

namespace Game.Tests.Levels.Level729;

/// <summary>The puzzle of the star lamps: six lamps slide along strings between seven places, until each hangs at its own.</summary>
public sealed class StarsTests : IDisposable
{
    private readonly FortGame _game = new();
    private readonly Manager _sky;

    public StarsTests()
    {
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Wait(1);
        _sky = _game.Find<Manager>();
    }

    /// <summary>The lamp at each place, or - at the free one.</summary>
    private string Lamps => string.Join(' ', _sky.points.Select(static point => point.currentObject?.Name ?? "-"));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Tail", "Tail Teeth Ear - Boot Paw Flea")] // No string leads from there to the free place.
    [InlineData("Waist", "Tail Teeth Ear - Boot Paw Flea")]
    [InlineData("Paw", "Tail Teeth - Ear Boot Paw Flea")]
    public void A_touched_lamp_slides_only_if_a_string_leads_to_the_free_place(string place, string lamps)
    {
        _game.Player.Tap($"Spots/{place}");
        _game.Player.Wait(1.5f);
        Assert.Equal(lamps, Lamps);
    }

    [Fact]
    public void A_lamp_can_also_be_pulled_along_its_string()
    {
        _game.Player.Drag("Spots/Paw", "Spots/Waist");
        _game.Player.Wait(1.5f);
        Assert.Equal("Tail Teeth - Ear Boot Paw Flea", Lamps);
    }

    /// <summary>A slide takes up to a second, so the later touches come while many lamps still have to move, some to places that are free or hold others.</summary>
    [Theory]
    [InlineData(0.25f)]
    [InlineData(0.5f)]
    public void The_solution_can_be_entered_quickly(float secondsBetween)
    {
        foreach (string place in "Paw Teeth Ear Waist Boot Paw Waist Flea Tail Boot Waist".Split(' '))
        {
            _game.Player.Tap(_game.Player.PointOf($"Spots/{place}"));
            _game.Player.Wait(secondsBetween);
        }

        _game.Player.Until(() => _sky.IsSolved, "the puzzle to be solved");
    }

    [Fact]
    public void A_touch_of_the_place_where_a_lamp_is_sliding_does_not_send_it_back()
    {
        foreach (string place in (string[])["Paw", "Waist"])
        {
            _game.Player.Tap(_game.Player.PointOf($"Spots/{place}"));
            _game.Player.Wait(0.3f);
        }

        _game.Player.Wait(2);
        Assert.Equal("Tail Teeth - Ear Boot Paw Flea", Lamps);
    }

    /// <summary>Only players who have finished the level before have a limited number of moves. For them, the puzzle begins again with its counter.</summary>
    [Fact]
    public void The_lamps_of_a_new_player_stay_where_they_are_while_the_window_is_closed()
    {
        PuzzleManager window = _game.Find<PuzzleManager>();
        _game.Player.Tap("Spots/Paw");
        _game.Player.Wait(1.5f);
        window.PuzzleClose(false);
        _game.Player.Wait(1);
        window.PuzzleOpen();
        Assert.Equal("Tail Teeth - Ear Boot Paw Flea", Lamps);
    }

    [Fact]
    public void A_reset_or_skip_while_a_lamp_slides_puts_all_lamps_at_a_place()
    {
        string start = Lamps;
        _game.Player.Tap("Spots/Paw");
        Assert.True(_sky.AudioManager!.Node.Get<Speaker>()!.IsPlaying);
        _game.Player.Wait(0.2f);
        _sky.RestartGame();
        _game.Player.Wait(1.5f);
        Assert.Equal(start, Lamps);

        _game.Player.Tap("Spots/Paw");
        _game.Player.Wait(0.2f);
        _sky.SkipGame();
        _game.Player.Wait(0.6f);
        Assert.Equal("Teeth Ear Paw - Flea Boot Tail", Lamps);
    }
}
