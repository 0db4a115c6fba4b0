using System.Numerics;
using Quor_Common.Quor_Level_724.SG1;

namespace Game.Tests.Levels.Level724;

/// <summary>The puzzle of the round card catalogue: two drawers that are touched one after the other change places, until all eight are right.</summary>
public sealed class CatalogueTests : IDisposable
{
    private const int CatalogueView = 12, Hole = 14;

    private readonly LibraryGame _game = new();
    private readonly Swappiece _ring;

    public CatalogueTests()
    {
        _ring = _game.Find<Swappiece>();
        Open();
        _game.Level.AnimationManager!.PlayAnimation(Hole, 0);
        _game.Player.Wait(1.2f);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Two_touched_drawers_change_places_and_those_at_their_right_place_glow()
    {
        _game.Player.Tap("Drawer5");
        _game.Player.Tap("Drawer5"); // Puts this drawer back.
        _game.Player.Tap("Drawer3");
        _game.Player.Tap("Drawer1"); // Follows when the ring has stopped.
        Assert.Null(_ring.SecondSelectedPiece);
        _game.Player.Until(() => _ring.SecondSelectedPiece != null, "the second drawer");
        _game.Player.Until(() => _ring.canPlay, "both drawers to land");

        Assert.Equal("0 6 2 3 4 5 1 7", string.Join(' ', _ring.Piecevalue.Select(piece => piece.currentIndex)));
        Assert.Equal([0, 1, 4], _ring.Piecevalue.Where(piece => piece.button.Node.Children[0].IsOn).Select(piece => piece.WinIndex).Order());
        AssertAllInPlace();

        _game.Player.Drag("Drawer1", "Drawer3");
        _game.Player.Wait(3);
        Assert.Equal("0 1 2 3 4 5 6 7", string.Join(' ', _ring.Piecevalue.Select(piece => piece.currentIndex)));
        AssertAllInPlace();
    }

    [Fact]
    public void A_drag_while_two_drawers_change_places_counts_afterwards()
    {
        _game.Player.Drag("Drawer1", "Drawer3");
        _game.Player.Wait(0.3f);
        _game.Player.Drag("Drawer5", "Drawer6");
        _game.Player.Wait(8);
        Assert.Equal([Start("Drawer3"), Start("Drawer1"), Start("Drawer6"), Start("Drawer5")],
            new[] { "Drawer1", "Drawer3", "Drawer5", "Drawer6" }.Select(name => Drawer(name).currentIndex));

        int Start(string name) => Drawer(name).pieceid;
        piecevalues Drawer(string name) => _ring.Piecevalue.Single(piece => piece.button.Node.Name == name);
    }

    /// <param name="second">Seconds from the second touch until the puzzle is closed. Both drawers are moving then.</param>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1)]
    public void Closed_during_a_turn_the_puzzle_opens_with_both_drawers_at_their_new_places(float second)
    {
        TouchDrawers(1, second);
        _game.Level.ZoomShotManager!.CloseAllZoomShots(false);
        _game.Player.Wait(0.5f);
        Open();

        AssertAllInPlace();
        Assert.False(LibraryGame.HasFlag("customsol_completed"));
        Assert.Equal(1, _ring.Piecevalue[6].currentIndex);
        TouchDrawers(1, 0.2f);
        _game.Player.Until(() => _ring.canPlay, "both drawers to land");
        Assert.Equal(6, _ring.Piecevalue[6].currentIndex);
    }

    /// <param name="second">Seconds from the second touch until the reset; 0 if only one drawer is touched, which then waits on the ring.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Reset_during_a_turn_all_drawers_are_where_they_began_and_can_be_moved_again(float second)
    {
        TouchDrawers(1, second);
        _ring.solvingManager.SolvingReset();
        _game.Player.Wait(2);

        AssertAllInPlace();
        Assert.False(LibraryGame.HasFlag("customsol_completed"));
        Assert.All(_ring.Piecevalue, piece => Assert.Equal(piece.pieceid, piece.currentIndex));
        TouchDrawers(1, 0.2f);
        _game.Player.Until(() => _ring.canPlay, "both drawers to land");
        Assert.Equal(1, _ring.Piecevalue[6].currentIndex);
    }

    /// <param name="first">Seconds after the first touch. After 0.2, the ring is still turning.</param>
    /// <param name="second">Seconds from the second touch until the skip; 0 if only one drawer is touched.</param>
    [Theory]
    [InlineData(0.2f, 0)]
    [InlineData(1, 1)]
    public void Skipped_during_a_turn_the_puzzle_is_solved_with_all_drawers_at_their_right_places(float first, float second)
    {
        TouchDrawers(first, second);
        _ring.solvingManager.SolvingSkip();
        _game.Player.Wait(0.6f);

        AssertAllInPlace();
        Assert.True(LibraryGame.HasFlag("customsol_completed"));
        Assert.All(_ring.Piecevalue, piece => Assert.Equal(piece.WinIndex, piece.currentIndex));
    }

    private void Open()
    {
        _game.Level.ZoomShotManager!.OpenNewZoomShot(CatalogueView, false);
        _game.Player.Wait(0.3f);
    }

    /// <summary>Touches one drawer or two, which then begin to change places.</summary>
    /// <param name="first">Seconds to wait after the first touch.</param>
    /// <param name="second">Seconds to wait after the second touch; 0 if there is none.</param>
    private void TouchDrawers(float first, float second)
    {
        _game.Player.Tap("Drawer3");
        _game.Player.Wait(first);
        if (second == 0)
            return;
        _game.Player.Tap("Drawer1");
        _game.Player.Wait(second);
    }

    private void AssertAllInPlace() => Assert.All(_ring.Piecevalue, piece =>
        Assert.True(Vector2.Distance(_ring.pointId[piece.currentIndex].WorldPosition, piece.button.Node.WorldPosition) < 0.01f, piece.button.Node.Name));
}
