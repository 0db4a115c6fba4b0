using Quor_Common;
using Quor_Common.Quor_Level_718;

namespace Game.Tests.Levels.Level718;

/// <summary>The puzzle of the glass beads: four white beads are dyed on a dish by three lanterns, then put into the places of their colours.</summary>
public sealed class BeadsTests : IDisposable
{
    private readonly VatRoomGame _game = new();
    private readonly PuzzleManager _window;
    private readonly Manager _board;

    public BeadsTests()
    {
        _window = _game.Find<PuzzleManager>();
        _window.PuzzleOpen();
        _game.Player.Wait(1);
        _board = _game.Find<Manager>();
    }

    private Pieces First => _board.pieces[0];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Colours_of_light_add_up_to_white_and_a_white_bead_can_be_dyed_again()
    {
        _game.Player.Drag("Bead1", "Dish");
        foreach ((string lantern, Light dye) in new[]
        {
            ("RedLantern", Light.Red), ("RedLantern", Light.Red), ("GreenLantern", Light.Red | Light.Green), ("BlueLantern", Light.White), ("BlueLantern", Light.Blue),
        })
        {
            _game.Player.Tap(lantern);
            _game.Player.Until(() => !_board.glare.Node.IsOn);
            Assert.Equal(dye, First.Dye);
        }
    }

    [Fact]
    public void Touches_and_drags_that_come_while_a_lantern_shines_still_count()
    {
        _game.Player.Drag("Bead1", "Dish");
        _game.Player.Tap("RedLantern");
        _game.Player.Tap("GreenLantern");
        _game.Player.Drag("Bead1", "Seat1");
        Assert.Equal((Light.Red | Light.Green, "Seat1"), (First.Dye, First.Point.Node.Name));
    }

    [Fact]
    public void The_example_ends_when_the_player_drags_a_bead()
    {
        Assert.True(_game.Node("Example").IsShown);
        _game.Player.Drag("Bead1", "Dish");
        Assert.False(_game.Node("Example").IsShown);
    }

    [Fact]
    public void Quick_taps_count_in_their_order()
    {
        foreach (string tapped in (string[])["Bead1", "Dish", "RedLantern", "GreenLantern", "Bead1", "Seat1"])
        {
            _game.Player.Tap(_game.Node(tapped).WorldPosition);
            _game.Player.Wait(0.1f);
        }

        _game.Player.Drag("Bead2", "Dish");
        _game.Player.Wait(1);
        Assert.Equal((Light.Red | Light.Green, "Seat1", "Dish"), (First.Dye, First.Point.Node.Name, _board.pieces[1].Point.Node.Name));
    }

    [Fact]
    public void A_bead_goes_back_when_it_is_dropped_on_a_taken_place_or_beside_all()
    {
        Points home = First.Point;
        _game.Player.Drag("Bead1", "Seat2"); // Another bead lies there.
        Assert.Equal(home, First.Point);
        _game.Player.Drag("Bead1", "RedLantern");
        Assert.Equal(home.Node.WorldPosition, First.Node.WorldPosition);
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("close")]
    [InlineData("skip")]
    public void Interrupted_while_a_lantern_shines_the_bead_is_dyed_at_once_or_a_reset_puts_it_back_or_a_skip_solves_the_puzzle(string interruption)
    {
        _game.Player.Drag("Bead1", "Dish");
        _game.Player.Tap("BlueLantern");
        _game.Player.Wait(1);
        if (interruption == "reset")
            _window.PuzzleReset();
        else if (interruption == "skip")
            _window.PuzzleSkip();
        else
            _window.PuzzleClose(false);
        _game.Player.Wait(0.5f);

        Assert.Equal(interruption == "skip", VatRoomGame.HasFlag("puzzleHasCompleted"));
        Assert.All(_board.pieces, bead => Assert.Equal(interruption == "skip", bead.Point.IsRight));
        Assert.False(_board.glare.Node.IsOn);
        _game.Player.Wait(3); // The lantern's light must not dye a bead afterwards.
        if (interruption == "close")
            Assert.Equal((Light.Blue, _board.colorChangePoint), (First.Dye, First.Point));
        else if (interruption == "reset")
            Assert.All(_board.pieces, bead => Assert.Equal((Light.White, bead.startPoint), (bead.Dye, bead.Point)));
    }
}
