using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common.EyesBlade;

namespace Game.Tests.Pier;

/// <summary>The small game Held at Customs: the player pushes crates over a yard, and equal ones disappear when they touch. Also its editor.</summary>
public sealed class CustomsTests : IDisposable
{
    private readonly StallGame _game = new(12);

    private Manager Yard => _game.Player.App.Scenes.Find<Manager>()!;

    public void Dispose() => _game.Dispose();

    /// <summary>Small yards, the pushes in them, and whether all crates are gone then. Letters are rows and columns: see <see cref="YardPush"/>.</summary>
    [Fact]
    public void Each_kind_of_piece_follows_its_rule()
    {
        (string Board, string Pushes, bool AreHome)[] cases =
        [
            ("4 3 1.1", "ed>", true),
            ("4 3 1.. ##1", "ed>", false), // The crates only touch at a corner.
            ("4 3 1.1 #t#", "ed>", false), // Tar holds the crate before it touches its equal.
            ("4 3 1.. #=1", "ed>", true), // The plank breaks, and the crate falls beside its equal.
            ("4 3 1.. #b1", "ed>", true),
            ("4 3 1.. #b1 #c#", "ed>", false), // All crates are gone, but the tea was spilt.
            ("4 3 1...1 ##q##", "ed> ee> eh< eg<", true),
            ("4 3 1...1 ##p##", "ed> ee> eh< eg<", false), // It has room for one crate.
            ("4 3 1...1 #g###", "ed> ee>", false), // The crate sticks to the glue.
            ("4 3 1...1 #g###", "ed> eh< eg<", true),
            ("3 3 1..# g.S# #b## ###1", "ef< gd> ge>", true), // The barrel removes the glue, and the crate is free again.
            ("4 3 1E.e. ###.1", "ed>", true),
            ("4 3 1E.e1", "ed>", false), // There is no room below the end of the chute.
            ("3 3 ..M 1.. #m1", "ed>", true), // The crane lifts the equal crate beside it.
            ("4 3 1)1", "ed>", false),
            ("4 3 1)1", "ef<", true),
            ("4 3 ..1. >.## ##1#", "ef<", false), // The crate would come to rest in the light.
        ];
        Assert.All(cases, item =>
        {
            var yard = new YardSimulation(Yard.levelObjects, YardText.Read(item.Board));
            string? state = yard.Start;
            foreach (YardPush push in YardPush.Read(item.Pushes))
                state = state == null ? null : yard.Pushes(state).FirstOrDefault(way => way.Push == push).Next;
            Assert.True(item.AreHome == (state == YardSimulation.Won), $"{item.Board}, {item.Pushes}");
        });
    }

    [Fact]
    public void Restarting_a_level_costs_a_star_and_the_next_level_is_kept_after_a_restart_of_the_game()
    {
        var player = new SolutionPlayer(_game.Player);
        _game.Player.Until(() => Yard.IsReady);
        _game.Player.Press(Key.Escape); // Closes the leaflet with the rules.
        _game.Player.Tap("Replay");
        player.Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Player.Tap("collect");
        _game.Player.Until(() => !_game.Manager.HasWon);
        _game.Restart();
        Assert.Equal((2, 2), (_game.Hub.gameData.TotalStarCount, _game.Stall.Level));

        _game.Host.SaveCurrentEarnedCoinsPuzzleState(99);
        _game.Restart();
        Assert.Equal(1, _game.Stall.Level);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)] // In this level, crates fall between two pushes.
    [InlineData(14)] // In this level, a crate goes down a chute.
    public void Touching_a_crate_and_then_the_cell_beside_it_pushes_it(int level)
    {
        _game.Stall.OpenLevel(level);
        foreach (YardPush push in YardPush.Read(Yard.Levels[level - 1].Solution))
        {
            _game.Player.Until(() => Yard.IsReady);
            if (Yard.HintCanvas!.IsOn)
                _game.Player.Press(Key.Escape);
            Quor_Common.EyesBlade.Box crate = Yard.getBox(push.Row, push.Column)!;
            Tap(push.Row, push.Column);
            Tap(push.Row - 1, push.Column); // Crates can't be pushed up, so this undoes the choice.
            Tap(push.Row + push.Down, push.Column + push.Right);
            Assert.Equal((push.Row, push.Column), (crate.i, crate.j));
            Tap(push.Row, push.Column);
            Tap(push.Row + push.Down, push.Column + push.Right);
        }

        _game.Player.Until(() => Yard.isWin);

        void Tap(int row, int column)
        {
            _game.Player.Tap(Yard.Node.ToScreen(Yard.screenGrid!.GetCellCenter(row, column)));
            _game.Player.Wait(0.5f);
        }
    }

    [Fact]
    public void The_game_goes_on_when_a_crate_disappears_while_it_moves()
    {
        _game.Stall.OpenLevel(3);
        _game.Player.Until(() => Yard.IsReady);
        Quor_Common.EyesBlade.Box pushed = Yard.getBox(5, 8)!;
        pushed.OnSwipeLeft();
        _game.Player.Frame();
        pushed.selfDestroy(false);
        _game.Player.Until(() => Yard.IsReady);
    }

    [Fact]
    public void A_level_is_lost_when_a_lamp_catches_the_last_crates_even_if_another_piece_still_moves()
    {
        OpenYard("4 3 >1.1#S..", 2);
        Quor_Common.EyesBlade.Box crate = Yard.getBox(4, 4)!;
        _game.Player.Until(() => crate.IsRemoved);
        Yard.getBox(4, 8)!.OnSwipeRight();
        _game.Player.Until(() => !crate.IsRemoved, "the reset");
        Assert.False(Yard.isWin);
    }

    [Fact]
    public void A_pelican_has_as_many_marks_as_it_can_still_swallow_crates()
    {
        OpenYard("4 3 1...1 ##q##", 2);
        Quor_Common.EyesBlade.Box pelican = Yard.getBox(5, 5)!;
        Art? two = Marks();
        for (int column = 3; column < 5; column++)
        {
            _game.Player.Until(() => Yard.IsReady);
            Yard.getBox(4, column)!.OnSwipeRight();
        }

        _game.Player.Until(() => pelican.DestroyableCount == 1);
        Assert.Equal(Yard.levelObjects.Find(kind => kind is { isDestroyer: true, DestroyableCount: 1 })!.Node.Get<Picture>()!.Art, Marks());
        Yard.resetGame();
        Assert.Equal(two, Marks());

        Art? Marks() => pelican.Node.Get<Picture>()!.Art;
    }

    [Fact]
    public void The_film_of_the_first_level_is_free_and_the_others_are_paid_once()
    {
        int gold = _game.Hub.gameData.GoldCoinCount;
        _game.Stall.OpenLevel(_game.Stall.LevelCount + 1);
        Assert.Equal((1, "X0", false), (_game.Stall.Level, Yard.hintCountText!.Text, Yard.hintCountText.Node.IsOn)); // A free walkthrough shows no price.
        Yard.showWalk();
        Assert.Equal(gold, _game.Hub.gameData.GoldCoinCount);

        _game.Hub.gameData.GoldCoinCount = 5;
        _game.Stall.OpenLevel(3);
        Assert.Equal(("X5", true), (Yard.hintCountText.Text, Yard.hintCountText.Node.IsOn));
        Yard.showWalk();
        Assert.Equal((0, "X0"), (_game.Hub.gameData.GoldCoinCount, Yard.hintCountText.Text));
    }

    [Fact]
    public void In_the_editor_chutes_are_joined_to_their_ends_in_whatever_order_they_are_laid()
    {
        (LevelCreatingManager editor, ScreenGridLevel grid) = OpenEditor();
        _game.Player.Tap("Next");
        _game.Player.Tap("Next");
        Lay("Place18", 2);
        _game.Player.Drag(grid.GetCellCenter(11, 2), _game.Player.PointOf("Bin"));
        Lay("Place18", 3);
        Lay("Place18", 4);
        Lay("Place19", 6);
        Lay("Place19", 7);
        Assert.Equal([100, 101, -100, -101], new[] { 3, 4, 6, 7 }.Select(column => editor.getMatrixData(11, column)));

        void Lay(string piece, int column) => _game.Player.Drag(_game.Player.PointOf(piece), grid.GetCellCenter(11, column));
    }

    [Fact]
    public void A_yard_made_in_the_editor_is_kept_and_can_be_played()
    {
        (LevelCreatingManager editor, ScreenGridLevel grid) = OpenEditor();
        foreach ((string piece, int column) in new[] { ("Place1", 3), ("Place1", 5), ("Place2", 8), ("Place3", 8) })
            _game.Player.Drag(_game.Player.PointOf(piece), grid.GetCellCenter(11, column));
        Assert.Equal((1, 2, 3), (editor.getMatrixData(11, 3), editor.getMatrixData(11, 8), editor.destroyableObjects)); // The last piece finds its cell taken.

        _game.Player.Drag(grid.GetCellCenter(11, 8), grid.GetCellCenter(11, 5));
        Assert.Equal((2, 1), (editor.getMatrixData(11, 8), editor.getMatrixData(11, 5))); // The crate has gone back.
        _game.Player.Drag(grid.GetCellCenter(11, 8), new Vector2(-8.9f, 3.6f)); // Onto the button that leads home.
        Assert.Equal((0, 2), (editor.getMatrixData(11, 8), editor.destroyableObjects));
        _game.Player.Drag(_game.Player.PointOf("Place1"), _game.Player.PointOf("TryIt"));
        Assert.Equal(2, grid.Node.Children.Count(thing => thing.Get<Quor_Common.EyesBlade.Box>() != null)); // No piece covers a button.
        _game.Player.App.Pointer.Press(_game.Player.PointOf("Place6"));
        _game.Player.Frame();
        _game.Player.App.Pointer.Move(grid.GetCellCenter(0, 0));
        _game.Player.Frame();
        _game.Player.App.Pointer.Cancel(); // As when another window comes to the front. The piece no longer follows the pointer.
        _game.Player.Frame();
        _game.Player.App.Pointer.Move(grid.GetCellCenter(0, 5));
        _game.Player.Frame();
        _game.Player.Press(Key.Escape);
        _game.Player.Until(() => !_game.Player.App.Scenes.IsOpen("CustomsEditor"));
        (editor, grid) = OpenEditor(isFromGame: false);
        Assert.Equal((6, 2), (editor.getMatrixData(0, 0), editor.destroyableObjects)); // The yard is as the player left it.
        _game.Player.Tap("Bin");
        _game.Player.Drag(grid.GetCellCenter(0, 0), _game.Player.PointOf("Bin")); // Ignored, because the question lies over the yard.
        _game.Player.Tap("No");
        Assert.Equal(6, editor.getMatrixData(0, 0));

        _game.Player.Tap("TryIt");
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen("testPlay") && !_game.Player.App.Scenes.IsOpen("CustomsEditor"));
        _game.Player.Until(() => Yard.IsReady);
        Assert.True(Yard.Node.ToScreen(Yard.screenGrid!.GetCellCenter(0, 0)).Y < 4.2f, "no cell lies behind the awning");
        _game.Player.Wait(4); // By now, the hint for beginners would come, but for this yard no solution is known.
        Yard.getBox(11, 3)!.OnSwipeRight();
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen("CustomsEditor"), "the way back into the editor");
        Assert.Equal(0, _game.Hub.gameData.TotalStarCount);
    }

    [Fact]
    public void A_yard_that_the_full_disk_has_no_room_for_is_saved_as_soon_as_it_has()
    {
        (_, ScreenGridLevel grid) = OpenEditor();
        using (new FullDisk(_game, "Packed Yard"))
            _game.Player.Drag(_game.Player.PointOf("Place1"), grid.GetCellCenter(11, 3));
        _game.Hub.SaveGameData();
        _game.Restart();
        Assert.Contains(1, CreateScriptable.boxMatrixData!.integers);
    }

    /// <summary>Plays a yard as if the player had built it in the editor.</summary>
    private void OpenYard(string board, int crates)
    {
        BoxMatrixData level = YardText.Read(board);
        var codes = new int[12, 12];
        Buffer.BlockCopy(level.integers, 0, codes, 0, Buffer.ByteLength(codes));
        CreateScriptable.createScriptable(codes, crates, 1);
        _game.Manager.OpenHomePage();
        _game.Player.Frame();
        _game.Find<LoadingPage>().OpenOnPier("testPlay");
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen("testPlay") && Yard.getBox(4, 3) != null);
    }

    private (LevelCreatingManager Editor, ScreenGridLevel Grid) OpenEditor(bool isFromGame = true)
    {
        if (isFromGame)
            _game.Manager.OpenHomePage();
        _game.Player.Frame();
        _game.Find<LoadingPage>().OpenOnPier("CustomsEditor");
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen("CustomsEditor"));
        _game.Player.Wait(0.5f);
        return (_game.Player.App.Scenes.Find<LevelCreatingManager>()!, _game.Player.App.Scenes.Find<ScreenGridLevel>()!);
    }
}
