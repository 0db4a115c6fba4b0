using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common.Earned_Coins.P10;

namespace Game.Tests.Pier;

public sealed class PavingTests : IDisposable
{
    private readonly StallGame _game = new(10);

    private MainController Paving => _game.Player.App.Scenes.Find<MainController>()!;

    private TileRegion Region => Paving.tileRegion!;

    private Preferences Kept => _game.Player.App.Preferences;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("2,2", "2,2 3,2 3,1 2,3")]
    [InlineData("4,0", "4,0 5,0 5,-1 4,1")]
    [InlineData("3,2", "3,2 4,3 4,2 3,3")] // In odd columns, what lies beside is a row higher.
    public void Slabs_keep_their_shape_in_every_column(string centre, string covered)
    {
        HexSlab slab = HexSlab.Read("2,2-3,2-3,1-2,3-0,0");
        HexCell[] cells = slab.CellsAt(HexCell.Read(centre));
        Assert.Equal(covered, string.Join(' ', cells));
        Assert.All(cells.Zip(slab.Cells), pair => Assert.True(Vector2.Distance(pair.First.Centre - cells[0].Centre, pair.Second.Centre - slab.Cells[0].Centre) < 0.001f));
        Assert.Equal(slab.Cells, (slab with { Cells = cells }).CellsAt(slab.Cells[0]));
    }

    [Fact]
    public void A_slab_falls_into_place_only_where_all_of_it_finds_room()
    {
        Piece first = Region.pieces[0], second = Region.pieces[1];
        Vector2 home = first.Node.WorldPosition;
        Drop(first, new Vector2(0.3f, 0));
        Assert.Equal(PieceStatus.OnBoard, first.status);
        Tile cell = Region.slots[first.Slab.Cells[0]];
        Assert.True(Vector2.Distance(cell.Node.WorldPosition, first.Node.WorldPosition) < 0.001f);
        Assert.Equal(cell.Node.World.M11, first.Node.World.M11, 0.001f);

        Drop(second, first.Node.WorldPosition - Region.slots[second.Slab.Cells[0]].Node.WorldPosition);
        Assert.Equal(PieceStatus.InTray, second.status); // Something lies there.
        Drop(second, new Vector2(0, 3));
        Assert.Equal((PieceStatus.InTray, 1), (second.status, Paving.moveCount));
        Paving.Replay();
        _game.Player.Wait(1);
        Assert.True(Vector2.Distance(home, first.Node.WorldPosition) < 0.001f);
        Assert.DoesNotContain(Region.slots.Values, tile => tile.hasCover);
        Assert.Equal("0", Paving.moveText!.Text);
    }

    [Theory]
    [InlineData(0, false)] // The mouse.
    [InlineData(1, true)]
    public void A_finger_does_not_hide_the_slab_and_a_mouse_keeps_its_hold(int finger, bool isAbove)
    {
        Piece piece = Region.pieces[0];
        Picture held = piece.Tiles.MaxBy(tile => tile.Node.WorldPosition.Y)!; // Not its middle.
        Pointer pointer = _game.Player.App.Pointer;
        pointer.Press(held.Node.ToScreen(held.Node.WorldPosition), finger);
        _game.Player.Frame();
        pointer.Move(Vector2.Zero, finger);
        _game.Player.Wait(0.1f);
        Assert.Equal((!isAbove, isAbove), (held.Node.WorldPosition.Length() < 0.01f, held.Node.WorldPosition.Y > 0.3f));
        pointer.Release(Vector2.Zero, finger);
    }

    [Fact]
    public void Two_taps_lay_a_slab_as_a_drag_does()
    {
        Piece piece = Region.pieces[0];
        Tile place = Region.slots[piece.Slab.Cells[0]];
        Node held = piece.Tiles[^1].Node; // Wherever it is touched.
        _game.Player.Tap(held.ToScreen(held.WorldPosition));
        _game.Player.Wait(0.5f);
        Assert.Equal(PieceStatus.InTray, piece.status);
        _game.Player.Tap(place.Node.ToScreen(place.Node.WorldPosition));
        _game.Player.Wait(1);
        Assert.Equal(PieceStatus.OnBoard, piece.status);
        Assert.Equal(place.position, piece.boardPositions[0]);
    }

    [Fact]
    public void Hints_are_counted_only_if_they_show_something()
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
    }

    [Fact]
    public void Time_is_paid_and_worlds_follow_each_other()
    {
        Paving.GoTo(1, 59);
        Paving.currentTime = 70; // Of 240 seconds.
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Player.Wait(3);
        _game.Restart(); // The stars aren't taken yet, so the hole is open again.
        Assert.Equal(59, Paving.Level);
        Paving.currentTime = 70;
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Player.Tap("collect");
        _game.Player.Until(() => !_game.Manager.HasWon);
        Assert.Equal((2, 60, "61"), (_game.Hub.gameData.TotalStarCount, Paving.Level, Paving.levelText!.Text));
        Assert.True(Paving.currentTime < 0.5f); // It didn't count while the stars were looked at.
        _game.Restart();
        Assert.Equal(60, Paving.Level);

        Kept.Set("world", 7);
        _game.Restart();
        Assert.Equal(1, Paving.Level);
        Paving.OpenLevel(Paving.LevelCount);
        Paving.OnNextClick();
        Assert.Equal((1, 0), (Paving.Level, _game.Host.GetCurrentEarnedCoinsPuzzleState()));
    }

    [Fact]
    public void Other_worlds_are_open_and_each_remembers_how_far_one_came()
    {
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Player.Tap("collect");
        _game.Player.Until(() => !_game.Manager.HasWon && Paving.Level == 2);
        Choose("World3", "Place1");
        Assert.Equal("121", Paving.levelText!.Text);
        _game.Restart();
        Assert.Equal((3, 1), (Paving.world, Paving.level));
        Choose("World1", "Place3"); // Locked.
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
    [InlineData(62.3f, 3)] // 25.96 % count as 25.
    [InlineData(62.4f, 2)]
    [InlineData(122.4f, 1)]
    public void Stars_go_out_with_time(float seconds, int stars)
    {
        Paving.currentTime = seconds;
        Assert.Equal(stars, Paving.CoinCalculationBasedOnTime());
    }

    /// <summary>Drags a slab beside its place in the solution.</summary>
    private void Drop(Piece piece, Vector2 beside)
    {
        SolutionTouch touch = Paving.Solve().ElementAt(piece.id);
        _game.Player.Drag(touch.Way[0], touch.Way[^1] + beside);
        _game.Player.Until(() => piece.IsStill);
    }
}
