using Quor_Common.Quor_Level_730;

namespace Game.Tests.Levels.Level730;

/// <summary>
/// The puzzle of the fuses: two fuses that are touched, or dragged onto each other, change places. All good ones have to be in sockets with current.
/// </summary>
public sealed class FuseTests : IDisposable
{
    private const int View = 12;

    private readonly PumpHouseGame _game = new();
    private readonly EmptySwapManager _board;

    public FuseTests()
    {
        _game.Player.Find("FuseFrame")!.Get<Quor_Common.SolvingManager>()!.Unlock();
        _game.Player.Find("NoPlan")!.Hide();
        _game.Find<Quor_Common.NewInnerPanelManager>().FindZSandActive(1);
        _game.OpenCloseUp(View);
        _board = _game.Find<EmptySwapManager>();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Good1 Burnt1", 5, -1)]
    [InlineData("Good1 Good1 Burnt1", -1, 5)] // The second touch undoes the choice, and the third chooses another fuse.
    [InlineData("Good1>Burnt1", 5, -1)]
    [InlineData("Good2 Good1>Burnt1", 5, -1)] // A fuse that was touched before the drag stays where it is.
    public void Two_fuses_that_are_touched_or_dragged_onto_each_other_change_places(string touches, int good, int burnt)
    {
        foreach (string fuse in touches.Split(' '))
        {
            if (fuse.Split('>') is [var dragged, var other])
                _game.Player.Drag($"Fuses/{dragged}", $"Fuses/{other}");
            else
                _game.Player.Tap($"Fuses/{fuse}");
            _game.Player.Wait(0.7f);
        }

        Assert.Equal((good, burnt), (_board.emptyPlaceObjects[0].CurrentID, _board.emptyPlaceObjects[9].CurrentID));
    }

    [Fact]
    public void A_drag_while_two_fuses_change_places_counts_afterwards()
    {
        _game.Player.Drag("Fuses/Good1", "Fuses/Burnt1");
        _game.Player.Drag("Fuses/Good2", "Fuses/Burnt2");
        _game.Player.Wait(1.2f);
        Assert.Equal((5, 6), (_board.emptyPlaceObjects[0].CurrentID, _board.emptyPlaceObjects[1].CurrentID));
    }

    [Fact]
    public void Fuses_have_changed_places_if_the_player_leaves_during_their_swap()
    {
        _game.Player.Drag("Fuses/Good1", "Fuses/Burnt1");
        _game.Player.Tap("CloseUps/Close");
        _game.Player.Wait(0.6f);
        Assert.False(_board.Node.IsShown);
        Assert.Equal(5, _board.emptyPlaceObjects[0].CurrentID);
    }

    [Fact]
    public void A_skip_during_a_swap_leaves_one_fuse_in_each_socket_and_current_at_all_good_ones()
    {
        _game.Player.Tap("Fuses/Good2");
        _game.Player.Tap("Fuses/Burnt6");
        _game.Player.Wait(0.2f);
        _board.SkipTheGame();
        _game.Player.Wait(0.7f);
        Assert.Equal(15, _board.emptyPlaceObjects.DistinctBy(static fuse => fuse.buttonA.Node.Position).Count());
        Assert.All(_board.emptyPlaceObjects.Take(9), static fuse => Assert.Equal(fuse.Skiposition!.Position, fuse.buttonA.Node.Position));
        Assert.All(_board.emptyPlaceObjects.Skip(9), static fuse => Assert.Equal(-1, fuse.CurrentID));
    }
}
