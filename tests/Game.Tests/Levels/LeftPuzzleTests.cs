using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>Puzzles that the player leaves or skips right after the last move, or leaves too soon.</summary>
public sealed class LeftPuzzleTests
{
    [Theory]
    [InlineData(717, "tap Heads/Seventh", "Captains")]
    [InlineData(717, "tap Cleat1", "Flags")]
    [InlineData(724, "tap Go", "Returns")]
    public void A_puzzle_that_is_left_after_its_last_touch_is_solved(int level, string lastTouch, string puzzle)
    {
        using var game = new BuiltLevel(level);
        PlayTo(lastTouch, game, level);
        LevelPuzzle left = game.Player.Find(puzzle)!.Get<LevelPuzzle>()!;
        Assert.False(left.IsSolved);
        BackKey.Press();
        game.Player.Wait(1);
        Assert.True(left.IsSolved);
    }

    /// <summary>If the close-up closed at once, the room would show the unsolved puzzle and ignore touches until the puzzle's result came.</summary>
    [Theory]
    [InlineData(726, "tap Works/Right", "Heartboard")] // A ball still has to fall.
    [InlineData(730, "tap Burnt5", "Fuses")]
    [InlineData(730, "tap FlaskA", "Flasks")]
    [InlineData(731, "drag Rose Slot0", "Rails")] // In a panel.
    public void A_close_up_stays_open_if_the_move_that_is_still_going_on_solves_its_puzzle(int level, string lastTouch, string puzzle)
    {
        using var game = new BuiltLevel(level);
        PlayTo(lastTouch, game, level);
        LevelPuzzle left = game.Player.Find(puzzle)!.Get<LevelPuzzle>()!;
        Assert.False(left.IsSolved);
        BackKey.Press();
        game.Player.Until(() => left.IsSolved);
        game.Player.Wait(1);
        Assert.True(left.Node.IsShown);
    }

    [Fact]
    public void A_puzzle_against_the_clock_goes_on_where_it_was_when_its_window_is_opened_again()
    {
        using var game = new BuiltLevel(732);
        game.Hub.gameData.bestTimeCompletions[731] = new BestTimeCompletion { initialCheck = true, bestTimeCompletion = 600 };
        game.Hub.AddGoldCoinCount(5, 0);
        PlayTo("tap ToTrunk", game, 732);
        game.Player.Tap("ChallengePuzzlePanel/Yes");
        game.Player.Wait(1);
        FittingPiece ghost = game.Node("Ghost").Get<FittingPiece>()!;
        game.Player.Drag(ghost.Node.WorldPosition, ghost.winPos);
        game.Player.Tap("ClosePuzzleButton");
        game.Player.Tap("ToTrunk");
        game.Player.Wait(1);
        Assert.Equal((true, true), (ghost.isFixed, game.Find<PuzzleChallengeScript>().IsTimerChallengeAccepted));
    }

    [Theory]
    [InlineData(718, "drag Bead1 Dish", "Bead1")]
    [InlineData(732, "tap ToTrunk", "Ghost")]
    public void A_piece_that_the_player_holds_while_the_puzzle_closes_goes_back(int level, string before, string piece)
    {
        using var game = new BuiltLevel(level);
        PlayTo(before, game, level);
        game.Player.UntilTouchable(piece);
        game.Player.Wait(1);
        Node held = game.Node(piece);
        Vector2 start = held.Position;
        Pointer pointer = game.Player.App.Pointer;
        pointer.Press(held.WorldPosition);
        game.Player.Frame();
        pointer.Move(Vector2.Zero);
        game.Player.Frame();
        Assert.NotEqual(start, held.Position);
        BackKey.Press();
        game.Player.Wait(1);
        Assert.Equal((false, start), (held.IsShown, held.Position));
    }

    /// <param name="part">How far the player has pulled the piece on its way to the next place.</param>
    [Theory]
    [InlineData(717, "drag plate PlatesHeap", "ToHatch", "Tile1", "Spots/p8", 0.4f)]
    [InlineData(721, "tap ToLens", "ToLens", "LowerLeft", "Points/D2", 0.4f)]
    [InlineData(735, "tap ToMarks", "ToMarks", "Actors/Moon", "Actors/Wolf", 0.2f)]
    public void A_piece_stays_at_its_place_if_the_finger_that_pulls_it_is_lifted_while_the_close_up_closes(
        int level, string before, string opener, string piece, string next, float part)
    {
        using var game = new BuiltLevel(level);
        PlayTo(before, game, level);
        Node pulled = game.Player.UntilTouchable(piece);
        game.Player.Wait(2);
        Vector2 start = pulled.Position, from = game.Player.TouchPoint(pulled)!.Value, to = Vector2.Lerp(from, game.Player.PointOf(next), part);
        Pointer pointer = game.Player.App.Pointer;
        pointer.Press(from);
        game.Player.Frame();
        pointer.Move(to);
        game.Player.Frame();
        BackKey.Press();
        game.Player.Frame();
        pointer.Release(to);
        game.Player.Wait(1);
        Assert.False(pulled.IsShown);
        game.Player.Tap(opener);
        game.Player.Wait(1);
        Assert.Equal((true, start), (pulled.IsShown, pulled.Position));
    }

    [Theory]
    [InlineData(716, "tap KnobRight", "InDisc")] // Two fruits are in their jars.
    [InlineData(717, "tap Heads/Third", "BackRow")]
    [InlineData(718, "drag Bead3 Dish", "ClaspBeads")]
    [InlineData(728, "drag ShardBCQP -2.4,-0.667", "FittedNear")]
    [InlineData(729, "tap S1", "Squares")]
    public void The_small_picture_outside_shows_the_pieces_as_the_player_has_left_them(int level, string lastTouch, string picture)
    {
        using var game = new BuiltLevel(level);
        SmallPieces small = game.Node(picture).Get<SmallPieces>()!;
        var start = Looks(small.pieces);
        PlayTo(lastTouch, game, level);
        game.Player.Wait(1);
        BackKey.Press();
        game.Player.Wait(1);
        Assert.True(small.Node.IsShown);
        Assert.NotEqual(start, Looks(small.pieces));
        Assert.Equal(Looks(small.pieces), Looks(small.Node.Children));

        static (Vector2, float, int)[] Looks(IEnumerable<Node> pieces) =>
            [.. pieces.Select(static piece => (piece.Position, piece.Turn, piece.Children.Count(static part => part.IsOn)))];
    }

    [Fact]
    public void A_skip_that_is_bought_during_a_move_comes_after_it()
    {
        using var game = new BuiltLevel(730);
        game.Hub.AddGoldCoinCount(50, 0);
        PlayTo("tap Burnt1", game, 730);
        game.Player.Tap("SkipButton");
        game.Player.Tap("SolvingSkipPanel/Yes");
        game.Player.Until(() => game.Node("Fuses").Get<LevelPuzzle>()!.IsSolved);
        Assert.True(game.Hub.gameData.GoldCoinCount < 50);
    }

    [Fact]
    public void No_help_is_sold_for_a_lock_that_is_about_to_open_by_itself()
    {
        using var game = new BuiltLevel(734);
        game.Hub.AddGoldCoinCount(50, 0);
        PlayTo("tap Wheel3/Up", game, 734);
        BaseNumberSolving cupboard = game.Player.Find("Wheel3")!.FindAbove<BaseNumberSolving>()!;
        int gold = game.Hub.gameData.GoldCoinCount;
        game.TryToBuyHelp(() => cupboard.IsCompleted);
        game.Player.Until(() => cupboard.IsCompleted);
        Assert.Equal(gold, game.Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_look_at_a_thing_in_the_inventory_doesnt_reset_the_puzzle_in_the_open_close_up()
    {
        using var game = new BuiltLevel(730);
        PlayTo("tap Burnt1", game, 730);
        game.Player.Wait(1);
        Node fuse = game.Player.Find("Fuses/Good1")!;
        Vector2 place = fuse.Position;
        game.Player.Tap("plan");
        game.Player.Wait(1);
        Assert.False(fuse.IsShown);
        BackKey.Press();
        game.Player.Wait(1);
        Assert.Equal((true, place), (fuse.IsShown, fuse.Position));
    }

    [Fact]
    public void A_hint_page_that_is_opened_during_the_last_move_closes_before_the_celebration()
    {
        using (var game = new BuiltLevel(717))
        {
            PlayTo("tap Heads/Seventh", game, 717);
            PuzzleManager window = game.Node("CaptainsWindow").Get<PuzzleManager>()!;
            window.PuzzleFreeHint();
            AssertClosedWhenSolved(game, "Captains", window.HintCanvasGameObject!);
        }

        using (var game = new BuiltLevel(730))
        {
            PlayTo("tap Burnt5", game, 730);
            game.Node("FuseFrame").Get<SolvingManager>()!.SolvingFreeHint();
            AssertClosedWhenSolved(game, "Fuses", game.Find<SolvingHintPanelManager>().SolvingHintCanvas!);
        }

        static void AssertClosedWhenSolved(BuiltLevel game, string puzzle, Node pages)
        {
            Assert.True(pages.IsOn);
            game.Player.Until(() => game.Player.Find(puzzle)!.Get<LevelPuzzle>()!.IsSolved);
            game.Player.Frame();
            Assert.False(pages.IsOn);
        }
    }

    /// <summary>It must not wait for the end of the celebration, when the player may be somewhere else.</summary>
    [Theory]
    [InlineData(716, "tap Green1", "Loaf1")]
    [InlineData(720, "tap UpperRight", "Mirror")]
    public void Leaving_a_solved_puzzle_shows_at_once_what_it_leads_to(int level, string lastTouch, string thing)
    {
        using var game = new BuiltLevel(level);
        PlayTo(lastTouch, game, level);
        game.Player.Wait(1.2f);
        BackKey.Press();
        game.Player.Wait(2);
        Assert.NotNull(game.Player.FindTouchable(thing));
    }

    /// <summary>Nothing that comes after the puzzle can be done yet.</summary>
    [Fact]
    public void A_hint_leads_back_to_a_puzzle_that_was_only_looked_at()
    {
        using var game = new BuiltLevel(732);
        foreach (WalkthroughLine line in Walkthrough.Of(732).Lines.TakeWhile(line => line.Tapped != "ToTrunk"))
            line.Play(game.Player);
        game.Player.Tap("ToTrunk");
        game.Player.Wait(0.5f);
        game.Player.Tap(new Vector2(0, -0.66f)); // Touched before it opens by itself: then the close-up stays open when the puzzle is closed.
        game.Player.Wait(2);
        BackKey.Press();
        game.Player.Wait(1);
        BaseHintManager hints = game.Level.BaseHintManager!;
        hints.OnClickHintButton();
        Assert.Equal("puzzleclkBtn", hints.GetHintClueObject(hints.HintIndex)!.Button?.Node.Name);
    }

    /// <summary>The great stamp comes down only when the player opens the close-up again.</summary>
    [Fact]
    public void Hints_lead_back_to_a_lock_if_the_player_has_left_before_they_saw_what_it_opens()
    {
        using var game = new BuiltLevel(727);
        PlayTo("tap Z14/Lock/Bolt", game, 727);
        game.Restart();
        new HintFollower(game).PlayToEnd();
    }

    /// <summary>Plays the walkthrough up to the last line that has this text.</summary>
    private static void PlayTo(string lastTouch, BuiltLevel game, int level)
    {
        IReadOnlyList<WalkthroughLine> lines = Walkthrough.Of(level).Lines;
        int last = lines.Last(line => line.Text == lastTouch).Index;
        foreach (WalkthroughLine line in lines.TakeWhile(line => line.Index <= last))
            line.Play(game.Player);
    }
}
