using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common.Earned_Coins.P10;

namespace Game.Tests.Pier;

/// <summary>The small game Crazy Paving: the player drags slabs of hexagonal cells into a hole in the pavement until it is full.</summary>
public sealed class PavingTests : IDisposable
{
    private readonly StallGame _game = new(10);

    private MainController Paving => _game.Player.App.Scenes.Find<MainController>()!;

    private TileRegion Region => Paving.tileRegion!;

    private Preferences Preferences => _game.Player.App.Preferences;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("2,2", "2,2 3,2 3,1 2,3")]
    [InlineData("4,0", "4,0 5,0 5,-1 4,1")]
    [InlineData("3,2", "3,2 4,3 4,2 3,3")] // Odd columns lie half a cell higher, so the row of neighbouring cells differs.
    public void A_slab_has_the_same_shape_in_every_column(string centre, string covered)
    {
        HexSlab slab = HexSlab.Read("2,2-3,2-3,1-2,3-0,0");
        HexCell[] cells = slab.CellsAt(HexCell.Read(centre));
        Assert.Equal(covered, string.Join(' ', cells));
        Assert.All(cells.Zip(slab.Cells),
            pair => Assert.True(Vector2.Distance(pair.First.Centre - cells[0].Centre, pair.Second.Centre - slab.Cells[0].Centre) < 0.001f));
        Assert.Equal(slab.Cells, (slab with { Cells = cells }).CellsAt(slab.Cells[0]));
    }

    [Fact]
    public void A_slab_stays_only_where_all_of_its_cells_are_free()
    {
        Piece first = Region.pieces[0], second = Region.pieces[1];
        Vector2 home = first.Node.WorldPosition;
        Drop(first, new Vector2(0.3f, 0));
        Assert.Equal(PieceStatus.OnBoard, first.status);
        Tile cell = Region.slots[first.Slab.Cells[0]];
        Assert.True(Vector2.Distance(cell.Node.WorldPosition, first.Node.WorldPosition) < 0.001f);
        Assert.Equal(cell.Node.World.M11, first.Node.World.M11, 0.001f);

        Drop(second, first.Node.WorldPosition - Region.slots[second.Slab.Cells[0]].Node.WorldPosition);
        Assert.Equal(PieceStatus.InTray, second.status); // Another slab lies there.
        Drop(second, new Vector2(0, 3));
        Assert.Equal((PieceStatus.InTray, 1), (second.status, Paving.moveCount));
        Paving.Replay();
        _game.Player.Wait(1);
        Assert.True(Vector2.Distance(home, first.Node.WorldPosition) < 0.001f);
        Assert.DoesNotContain(Region.slots.Values, tile => tile.hasCover);
        Assert.Equal("0", Paving.moveText!.Text);
    }

    [Theory]
    [InlineData(0, false)] // The mouse has the number 0.
    [InlineData(1, true)]
    public void A_dragged_slab_lies_above_a_finger_but_directly_under_the_mouse(int finger, bool isAbove)
    {
        Piece piece = Region.pieces[0];
        Picture held = piece.Tiles.MaxBy(tile => tile.Node.WorldPosition.Y)!; // Held by another cell than its middle.
        Pointer pointer = _game.Player.App.Pointer;
        pointer.Press(held.Node.ToScreen(held.Node.WorldPosition), finger);
        _game.Player.Frame();
        pointer.Move(Vector2.Zero, finger);
        _game.Player.Wait(0.1f);
        Assert.Equal((!isAbove, isAbove), (held.Node.WorldPosition.Length() < 0.01f, held.Node.WorldPosition.Y > 0.3f));
        pointer.Release(Vector2.Zero, finger);
    }

    [Fact]
    public void Touching_a_slab_and_then_its_place_lays_it_there()
    {
        Piece piece = Region.pieces[0];
        Tile place = Region.slots[piece.Slab.Cells[0]];
        Node held = piece.Tiles[^1].Node; // Any cell of the slab can be touched.
        _game.Player.Tap(held.ToScreen(held.WorldPosition));
        _game.Player.Wait(0.5f);
        Assert.Equal(PieceStatus.InTray, piece.status);
        _game.Player.Tap(place.Node.ToScreen(place.Node.WorldPosition));
        _game.Player.Wait(1);
        Assert.Equal(PieceStatus.OnBoard, piece.status);
        Assert.Equal(place.position, piece.boardPositions[0]);
    }

    [Fact]
    public void A_hint_is_taken_only_if_it_shows_something()
    {
        Piece wrong = Region.pieces[1];
        HexCell other = Region.slots.Keys.First(cell => cell != wrong.Slab.Cells[0] && wrong.Slab.CellsAt(cell).All(Region.slots.ContainsKey));
        Drop(wrong, Region.slots[other].Node.WorldPosition - Region.slots[wrong.Slab.Cells[0]].Node.WorldPosition);
        Assert.Equal(PieceStatus.OnBoard, wrong.status);
        Paving.addCoin(10);
        Paving.ShowHint();
        Assert.Equal([wrong.id], Region.hintPieces.Keys);
        for (int i = 0; i < 5; i++)
            Paving.ShowHint();
        Assert.Equal((3, 9), (Region.hintPieces.Count, GameState.getHintCount()));

        GameState.setHintCount(0);
        _game.Player.Tap("Hint-Button");
        Assert.True(_game.Manager.EarnedCoins10Objs!.IsOn);
        float time = Paving.currentTime;
        _game.Player.Wait(1);
        Assert.Equal(time, Paving.currentTime);
        _game.Player.Press(Key.Escape);
        _game.Player.Wait(1);
        Assert.True(Paving.currentTime > time + 0.5f);
    }

    [Fact]
    public void A_level_that_was_left_comes_back_with_its_slabs_hints_and_time()
    {
        Drop(Region.pieces[0], Vector2.Zero);
        Paving.currentTime = 70;
        Paving.ShowHint();
        _game.Restart();
        Assert.Equal((PieceStatus.OnBoard, 1), (Region.pieces[0].status, Region.hintPieces.Count));
        Assert.InRange(Paving.currentTime, 70, 75);
        Paving.ShowHint();
        Assert.Equal(2, Region.hintPieces.Count); // The second hint shows another slab than the first.

        Paving.Replay();
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Restart(); // The stars weren't taken, so the level comes again. Its hole is empty, or it couldn't be won.
        Assert.DoesNotContain(Region.slots.Values, tile => tile.hasCover);
    }

    [Fact]
    public void Faster_players_get_more_stars_and_after_the_last_level_of_a_world_comes_the_next_world()
    {
        Paving.GoTo(1, 59);
        Paving.currentTime = 70; // The level has 240 seconds.
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Player.Wait(3);
        _game.Restart(); // The stars weren't taken, so the level comes again.
        Assert.Equal(59, Paving.Level);
        Paving.currentTime = 70;
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Player.Tap("collect");
        _game.Player.Until(() => !_game.Manager.HasWon);
        Assert.Equal((2, 60, "61"), (_game.Hub.gameData.TotalStarCount, Paving.Level, Paving.levelText!.Text));
        Assert.True(Paving.currentTime < 0.5f); // The clock didn't run while the stars were shown.
        _game.Restart();
        Assert.Equal(60, Paving.Level);

        _game.Host.SaveCurrentEarnedCoinsPuzzleState(500);
        _game.Restart();
        Assert.Equal(1, Paving.Level);
        Paving.OpenLevel(Paving.LevelCount);
        Paving.OnNextClick();
        Assert.Equal((1, 0), (Paving.Level, _game.Host.GetCurrentEarnedCoinsPuzzleState()));
    }

    [Fact]
    public void Players_can_choose_another_world_and_each_world_keeps_its_own_level()
    {
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Player.Tap("collect");
        _game.Player.Until(() => !_game.Manager.HasWon && Paving.Level == 2);
        Choose("World3", "Place1");
        Assert.Equal("121", Paving.levelText!.Text);
        _game.Restart();
        Assert.Equal((3, 1), (Paving.world, Paving.level));
        Choose("World1", "Place3"); // This level is still locked.
        Assert.Equal(3, Paving.world);
        _game.Player.Tap("Place2");
        _game.Player.Frame();
        Assert.Equal((1, 2, 1f), (Paving.world, Paving.level, _game.Player.App.Time.Scale));

        void Choose(string world, string place)
        {
            _game.Player.Tap("LevelSign");
            _game.Player.Tap(world);
            _game.Player.App.Scenes.Find<SelectLevelController>()!.Node.FindNode(place)!.Get<Engine.Button>()!.Click();
            _game.Player.Frame();
        }
    }

    [Theory]
    [InlineData(62.3f, 3)] // 25.96 % of the time count as 25 %.
    [InlineData(62.4f, 2)]
    [InlineData(122.4f, 1)]
    public void The_longer_a_level_takes_the_fewer_stars_it_pays(float seconds, int stars)
    {
        Paving.currentTime = seconds;
        Assert.Equal(stars, Paving.CoinCalculationBasedOnTime());
    }

    /// <summary>Drags a slab to its place in the solution, or to this distance from there.</summary>
    private void Drop(Piece piece, Vector2 distance)
    {
        SolutionTouch touch = Paving.Solve().ElementAt(piece.id);
        _game.Player.Drag(touch.Way[0], touch.Way[^1] + distance);
        _game.Player.Until(() => piece.IsStill);
    }
}
