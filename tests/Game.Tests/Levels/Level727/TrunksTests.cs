using Korb_Mirel;
using Quor_Common.Quor_727;

namespace Game.Tests.Levels.Level727;

/// <summary>The puzzle with twelve trunks on a rail that forks: two that stand next to each other change places, until each is at its own place.</summary>
public sealed class TrunksTests : IDisposable
{
    private const int RailsView = 3;
    private const string Start = "0 1 2 5 4 9 6 7 8 3 11 10"; // The number of each trunk's place.

    private readonly CustomsHouseGame _game = new();
    private readonly SwapAnimator _trunks;

    public TrunksTests()
    {
        _game.OpenCloseUp(RailsView);
        _trunks = _game.Find<SwapAnimator>();
    }

    private string Places => string.Join(' ', _trunks.waypoints12.Select(trunk => trunk.currentIndex));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Kite Lamp", "0 1 2 5 3 9 6 7 8 4 11 10")]
    [InlineData("Lamp Key", "0 1 2 5 8 9 6 7 4 3 11 10")]
    [InlineData("Crown Kite Lamp", "0 1 2 5 3 9 6 7 8 4 11 10")] // Crown and kite can't change places, so the kite is chosen instead.
    [InlineData("Kite Kite Lamp", Start)] // A second touch undoes the choice.
    [InlineData("Crown Key", Start)] // They stand on two branches of the rail.
    [InlineData("Feather Key", Start)] // Places 7 and 8 aren't neighbours on the rail.
    public void Only_trunks_that_stand_next_to_each_other_change_places(string taps, string places)
    {
        foreach (string trunk in taps.Split(' '))
            _game.Player.Tap($"Trunks/{trunk}");
        _game.Player.Until(() => !_trunks.isanimating, "both trunks to arrive");
        Assert.Equal(places, Places);
        AssertAllInPlace();
    }

    /// <summary>Kite, lamp and crown stand on places 3, 4 and 5.</summary>
    [Theory]
    [InlineData("Lamp", "0 1 2 5 3 9 6 7 8 4 11 10")]
    [InlineData("Lamp Crown", "0 1 2 4 3 9 6 7 8 5 11 10")] // The finger goes on along the rail.
    public void A_dragged_trunk_changes_places_with_each_neighbour_that_it_passes(string way, string places)
    {
        _game.Player.DragSeconds = 1;
        _game.Player.Drag(_game.Player.PointOf("Trunks/Kite"), [.. way.Split(' ').Select(trunk => _game.Player.PointOf($"Trunks/{trunk}"))]);
        _game.Player.Until(() => !_trunks.isanimating, "both trunks to arrive");
        Assert.Equal(places, Places);
        Assert.Null(_trunks.firstclick);
        AssertAllInPlace();
    }

    [Fact]
    public void A_drag_while_two_trunks_change_places_counts_afterwards()
    {
        _game.Player.Drag("Trunks/Kite", "Trunks/Lamp");
        _game.Player.Drag(_game.Player.PointOf("Trunks/Fish"), _game.Player.PointOf("Trunks/Anchor"));
        _game.Player.Wait(3);
        Assert.Equal("1 0 2 5 3 9 6 7 8 4 11 10", Places);
        AssertAllInPlace();
    }

    [Fact]
    public void A_double_click_while_two_trunks_change_places_chooses_a_third_one()
    {
        _game.Player.Drag("Trunks/Kite", "Trunks/Lamp");
        _game.Player.Tap("Trunks/Crown");
        _game.Player.Tap(_game.Player.App.Pointer.Position!.Value);
        _game.Player.Wait(2);
        Assert.Equal("Crown", _trunks.firstclick?.button.Node.Name);
    }

    [Fact]
    public void A_reset_during_a_swap_puts_all_trunks_back()
    {
        _game.Player.Tap("Trunks/Kite");
        _game.Player.Tap("Trunks/Lamp");
        _game.Player.Wait(0.2f);
        _game.Player.Tap("Trunks/Fish"); // Forgotten by the reset.
        Assert.Equal("Kite", _trunks.firstclick!.button.Node.Name);
        _trunks.solvingmanager.SolvingReset();
        _game.Player.Wait(2);
        Assert.Equal(Start, Places);
        Assert.Null(_trunks.firstclick);
        AssertAllInPlace();
    }

    [Fact]
    public void Closing_the_rails_while_trunks_roll_keeps_all_swaps()
    {
        _game.Player.Tap("Trunks/Kite");
        _game.Player.Tap("Trunks/Lamp");
        _game.Player.Wait(0.02f);
        BackKey.Press();
        _game.Player.Wait(1);
        Assert.False(_trunks.Node.IsShown);
        Assert.Equal("0 1 2 5 3 9 6 7 8 4 11 10", Places);
        AssertAllInPlace();
    }

    private void AssertAllInPlace() => Assert.All(_trunks.waypoints12, trunk =>
        Assert.Equal(_trunks.points[trunk.currentIndex].Position, trunk.button.Node.Position));
}
