using Quor_Common.Quor_727;

namespace Game.Tests.Levels.Level727;

public sealed class TrunksTests : IDisposable
{
    private const int RailsView = 3;
    private const string Start = "0 1 2 5 4 9 6 7 8 3 11 10"; // The place of each trunk.

    private readonly CustomsHouse _game = new();
    private readonly SwapAnimator _trunks;

    public TrunksTests()
    {
        _game.Level.ZoomShotManager!.OpenNewZoomShot(RailsView, false);
        _game.Player.Wait(0.5f);
        _trunks = _game.Find<SwapAnimator>();
    }

    private string Places => string.Join(' ', _trunks.waypoints12.Select(trunk => trunk.currentIndex));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Kite Lamp", "0 1 2 5 3 9 6 7 8 4 11 10")]
    [InlineData("Lamp Key", "0 1 2 5 8 9 6 7 4 3 11 10")]
    [InlineData("Kite Kite Lamp", "0 1 2 5 3 9 6 7 8 4 11 10")] // Chosen twice, it stays chosen.
    [InlineData("Crown Key", Start)] // On two branches.
    [InlineData("Feather Key", Start)] // 7 and 8 follow each other only in counting.
    public void Only_neighbours_change_places(string taps, string places)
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
    [InlineData("Lamp Crown", "0 1 2 4 3 9 6 7 8 5 11 10")] // On and on along the rail.
    public void A_trunk_is_dragged_past_its_neighbours(string way, string places)
    {
        _game.Player.DragSeconds = 1;
        _game.Player.Drag(_game.Player.PointOf("Trunks/Kite"), [.. way.Split(' ').Select(trunk => _game.Player.PointOf($"Trunks/{trunk}"))]);
        _game.Player.Until(() => !_trunks.isanimating, "both trunks to arrive");
        Assert.Equal(places, Places);
        Assert.Null(_trunks.firstclick);
        AssertAllInPlace();
    }

    [Fact]
    public void Trunks_that_roll_are_stopped_before_a_reset()
    {
        _game.Player.Tap("Trunks/Kite");
        _game.Player.Tap("Trunks/Lamp");
        _game.Player.Wait(0.2f);
        _game.Player.Tap("Trunks/Fish"); // Nobody else can be chosen meanwhile.
        Assert.Equal("Kite", _trunks.firstclick!.button.Node.Name);
        _trunks.solvingmanager.SolvingReset();
        _game.Player.Wait(2);
        Assert.Equal(Start, Places);
        AssertAllInPlace();
    }

    private void AssertAllInPlace() => Assert.All(_trunks.waypoints12, trunk =>
        Assert.Equal(_trunks.points[trunk.currentIndex].Position, trunk.button.Node.Position));
}
