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

    /// <summary>The puzzle is interrupted while the ring turns, while a drawer waits on it, or while both drawers are moving.</summary>
    /// <param name="first">Seconds after the first touch.</param>
    /// <param name="second">Seconds after the second touch; 0 if there is none.</param>
    [Theory]
    [InlineData("close", 1, 0.5f)]
    [InlineData("close", 1, 1)]
    [InlineData("reset", 1, 0)]
    [InlineData("reset", 1, 1)]
    [InlineData("skip", 0.2f, 0)]
    [InlineData("skip", 1, 1)]
    public void Interrupted_during_a_turn_all_drawers_are_at_a_place_and_can_be_moved_again(string interruption, float first, float second)
    {
        _game.Player.Tap("Drawer3");
        _game.Player.Wait(first);
        if (second > 0)
        {
            _game.Player.Tap("Drawer1");
            _game.Player.Wait(second);
        }

        switch (interruption)
        {
            case "close":
                _game.Level.ZoomShotManager!.CloseAllZoomShots(false);
                _game.Player.Wait(0.5f);
                Open();
                break;
            case "reset":
                _ring.solvingManager.SolvingReset();
                _game.Player.Wait(2);
                break;
            default:
                _ring.solvingManager.SolvingSkip();
                _game.Player.Wait(0.6f);
                break;
        }

        AssertAllInPlace();
        Assert.Equal(interruption == "skip", LibraryGame.HasFlag("customsol_completed"));
        if (interruption == "close")
            Assert.Equal(1, _ring.Piecevalue[6].currentIndex); // The two drawers have changed places.
        else
            Assert.All(_ring.Piecevalue, piece => Assert.Equal(interruption == "skip" ? piece.WinIndex : piece.pieceid, piece.currentIndex));
        if (interruption == "skip")
            return;
        _game.Player.Tap("Drawer3");
        _game.Player.Wait(1);
        Swap("Drawer1");
        Assert.Equal(interruption == "close" ? 6 : 1, _ring.Piecevalue[6].currentIndex);
    }

    private void Open()
    {
        _game.Level.ZoomShotManager!.OpenNewZoomShot(CatalogueView, false);
        _game.Player.Wait(0.3f);
    }

    private void Swap(string drawer)
    {
        _game.Player.Tap(drawer);
        _game.Player.Wait(0.2f);
        _game.Player.Until(() => _ring.canPlay, "both drawers to land");
    }

    private void AssertAllInPlace() => Assert.All(_ring.Piecevalue, piece =>
        Assert.True(Vector2.Distance(_ring.pointId[piece.currentIndex].WorldPosition, piece.button.Node.WorldPosition) < 0.01f, piece.button.Node.Name));
}
