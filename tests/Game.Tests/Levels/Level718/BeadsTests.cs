using Quor_Common;
using Quor_Common.Quor_Level_718;

namespace Game.Tests.Levels.Level718;

public sealed class BeadsTests : IDisposable
{
    private readonly Dyehouse _game = new();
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
    public void Colours_add_up_to_white_and_nothing_is_ever_lost()
    {
        _game.Player.Drag("Bead1", "Dish");
        foreach ((string lantern, Light dye) in new[]
        {
            ("RedLantern", Light.Red), ("RedLantern", Light.Red), ("GreenLantern", Light.Red | Light.Green), ("BlueLantern", Light.White), ("BlueLantern", Light.Blue),
        })
        {
            _game.Player.Tap(lantern);
            _game.Player.Until(() => _board.CanTouch);
            Assert.Equal(dye, First.Dye);
        }
    }

    [Fact]
    public void Quick_hands_need_not_wait_for_the_lanterns()
    {
        _game.Player.Drag("Bead1", "Dish");
        _game.Player.Tap("RedLantern");
        _game.Player.Tap("GreenLantern");
        _game.Player.Drag("Bead1", "Seat1");
        Assert.Equal((Light.Red | Light.Green, "Seat1"), (First.Dye, First.Point.Node.Name));
    }

    [Fact]
    public void A_bead_goes_home_when_there_is_no_place_for_it()
    {
        Points home = First.Point;
        _game.Player.Drag("Bead1", "Seat2"); // Somebody lies there.
        Assert.Equal(home, First.Point);
        _game.Player.Drag("Bead1", "RedLantern");
        Assert.Equal(home.Node.WorldPosition, First.Node.WorldPosition);
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("close")]
    [InlineData("skip")]
    public void Whatever_interrupts_a_lantern_the_clasp_is_as_it_was_or_open(string interruption)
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

        Assert.Equal(interruption == "skip", Dyehouse.Remembers("puzzleHasCompleted"));
        Assert.All(_board.pieces, bead => Assert.Equal(interruption == "skip", bead.Point.IsRight));
        Assert.False(_board.glare.Node.IsOn);
        _game.Player.Wait(3); // Nothing comes late.
        Assert.True(interruption == "skip" || _board.pieces.All(bead => bead.Dye == Light.White && bead.Point == bead.startPoint));
    }
}
