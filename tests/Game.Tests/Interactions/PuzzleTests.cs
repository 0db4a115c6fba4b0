using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;
using SkiaSharp;

namespace Game.Tests.Interactions;

public sealed class PuzzleTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // The window is closed right after the skip.
    public void A_puzzle_can_be_skipped_in_the_middle_of_a_move_and_touches_work_afterwards(bool isLeft)
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        PuzzleManager window = game.Node("Ducks").Get<PuzzleManager>()!;
        int completed = 0;
        window.OnPuzzleCompleted.Add(() => completed++);
        window.PuzzleOpen();
        Slide slide = window.PuzzleGameObject!.Add(new Slide());

        slide.Push();
        game.Player.Wait(0.5f);
        window.PuzzleSkip();
        if (isLeft)
            window.PuzzleClose(false);
        game.Player.Wait(3);
        Assert.Equal((1, new Vector2(5, 0)), (completed, slide.Piece.Position));
        Assert.False(window.IsOpen || window.FullBlockCanvas!.IsOn);

        window.PuzzleOpen(); // Solved again, it brings nothing more, and its window can be closed.
        window.OnSolved();
        game.Player.Tap("ClosePuzzleButton");
        Assert.Equal((1, false), (completed, window.PuzzleGameObject!.IsOn));
    }

    [Fact]
    public void Moving_pieces_and_the_celebration_wait_until_the_levels_menu_is_closed()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        PuzzleManager window = game.Node("Ducks").Get<PuzzleManager>()!;
        int completed = 0;
        window.OnPuzzleCompleted.Add(() => completed++);
        window.PuzzleOpen();
        Slide slide = window.PuzzleGameObject!.Add(new Slide());

        slide.Push();
        game.Player.Wait(0.5f);
        game.Find<QuorGameManager>().OpenSettingsPage();
        Vector2 place = slide.Piece.Position;
        slide.Win();
        game.Player.Wait(9);
        Assert.Equal((0, place), (completed, slide.Piece.Position));

        game.Player.Press(Key.Escape);
        game.Player.Wait(6);
        Assert.Equal((1, new Vector2(3, 3)), (completed, slide.Piece.Position));
    }

    [Fact]
    public void Closing_the_window_during_the_celebration_completes_the_puzzle_at_once_and_only_once()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        PuzzleManager window = game.Node("Ducks").Get<PuzzleManager>()!;
        int completed = 0;
        window.OnPuzzleCompleted.Add(() => completed++);
        window.PuzzleOpen();
        window.OnSolved();
        game.Player.Wait(1);
        game.Player.Tap("ClosePuzzleButton");
        Assert.Equal(1, completed);
        game.Player.Wait(4);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void A_tap_on_the_cross_that_comes_just_after_the_window_has_closed_by_itself_takes_nothing_behind_it()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(more: """
            in Coin
              at = 6.69,4.16
            """);
        PuzzleManager window = game.Node("Ducks").Get<PuzzleManager>()!;
        window.PuzzleOpen();
        window.OnSolved();
        game.Player.Until(() => !window.IsOpen);
        game.Player.Tap(game.Node("Coin").WorldPosition);
        game.Player.Wait(1);
        Assert.True(game.Node("Coin").IsOn);
    }

    [Fact]
    public void A_tap_puts_a_photographed_clue_away_and_the_next_one_is_shown_for_its_whole_time()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SolvingHintPanelManager pages = game.Find<SolvingHintPanelManager>();
        pages.ShowSolvingClueScanning(0);
        game.Player.Wait(1);
        game.Player.Tap("Scan/Dark");
        game.Player.Wait(1);
        Assert.False(pages.PhoneSolvingClue.Canvas!.IsShown);

        pages.ShowSolvingClueScanning(0);
        game.Player.Wait(7);
        Assert.True(pages.PhoneSolvingClue.Canvas.IsShown);
    }

    [Fact]
    public void Opening_the_store_pauses_an_open_puzzle_once_and_a_closed_one_never()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        PuzzleManager window = game.Node("Ducks").Get<PuzzleManager>()!;
        SolvingManager safe = game.Find<SolvingManager>();
        game.Find<BaseNumberSolving>().ClueViewed(0);
        int stops = 0, safeStops = 0;
        window.OnPuzzleStop.Add(() => stops++);
        safe.OnSolvingStop.Add(() => safeStops++);

        for (int i = 0; i < 3; i++)
        {
            window.PuzzleOpen();
            window.PuzzleClose(false);
            game.Node("Nook").Show();
            game.Node("Nook").Hide();
        }

        game.Find<QuorGameManager>().OpenStorePage();
        Assert.Equal((0, 1), (stops, safeStops));
        window.PuzzleOpen();
        game.Find<QuorGameManager>().OpenStorePage();
        Assert.Equal(1, stops);
    }

    /// <param name="page">The page that still covers the puzzle when the level's menu closes.</param>
    [Theory]
    [InlineData("hint of a window")]
    [InlineData("hint of a close-up")]
    [InlineData("offer of more moves")]
    public void A_puzzle_stays_paused_until_its_own_page_closes_although_the_menu_over_it_has_closed(string page)
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        PuzzleManager window = game.Node("Ducks").Get<PuzzleManager>()!;
        SolvingManager safe = game.Node("Safe").Find<SolvingManager>()!;
        int continued = 0;
        window.OnPuzzleContinue.Add(() => continued++);
        safe.OnSolvingContinue.Add(() => continued++);
        if (page == "hint of a close-up")
        {
            safe.CanShowSolvingCanvas = true;
            game.Player.Tap("ToSafe");
            game.UntilFree();
            safe.SolvingFreeHint();
        }
        else
        {
            window.PuzzleOpen();
            (page == "hint of a window" ? (Action)window.PuzzleFreeHint : window.PuzzleOutOfMoves)();
        }

        game.Find<QuorGameManager>().OpenSettingsPage();
        game.Player.Press(Key.Escape);
        Assert.Equal(0, continued);
        if (page == "offer of more moves")
            window.ClosePuzzleOutOfMoves();
        else
            game.Player.Press(Key.Escape);
        Assert.Equal(1, continued);
    }

    [Fact]
    public void More_moves_are_bought_once_and_a_race_against_time_pays_its_stake_back()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SampleLevelGame.SetGold(100);
        game.Player.Tap("ToDucks");
        game.Player.Tap("Duck");
        game.Player.Tap("Duck");
        Vector2 more = game.Player.TouchPoint(game.Player.UntilTouchable("OutOfMovesBuyWithHintButton"))!.Value;
        game.Player.Tap(more);
        game.Player.Tap(more); // Touched twice, as by a double click.
        game.Player.Wait(1);
        Assert.Equal((95, 5), (DataManager.Instance.gameData.GoldCoinCount, game.Node("MoveCount").Get<PuzzleChallengeScript>()!.CurrentMove));
        game.Player.Tap("ClosePuzzleButton");

        game.Player.Tap("ToRace");
        game.Player.Wait(1.5f);
        game.Player.Tap(new Vector2(5.8f, -2.5f)); // Beside the offer, which comes only once. The tap was meant for the puzzle.
        game.Player.Wait(1);
        game.Player.Tap("Race/Yes");
        game.Player.Wait(1);
        Assert.Equal(90, DataManager.Instance.gameData.GoldCoinCount);
        game.Find<QuorGameManager>().OpenSettingsPage();
        game.Player.Wait(60); // The race waits for the level's menu.
        game.Player.Press(Key.Escape);
        game.Player.Tap("Race/FreeHintButton");
        game.Player.Wait(60); // The race also waits while a hint is read.
        game.Player.Press(Key.Escape);
        game.Player.Tap("Finish");
        Assert.Equal(95, DataManager.Instance.gameData.GoldCoinCount); // Paid before the celebration, in which the game may be killed.
        game.Player.Wait(9);
        Assert.Equal(95, DataManager.Instance.gameData.GoldCoinCount);
    }

    [Fact]
    public void Nothing_is_sold_for_a_puzzle_that_its_last_move_has_solved()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SampleLevelGame.SetGold(100);
        game.Player.Tap("ToDucks");
        Slide slide = game.Node("Ducks").Get<PuzzleManager>()!.PuzzleGameObject!.Add(new Slide());
        QuorGameManager helps = game.Find<QuorGameManager>();
        game.Player.Tap("Duck");
        helps.OnClickPuzzleSkip(1); // The question comes while the last piece still moves.

        game.Node("Duck").Get<Button>()!.Click();
        slide.Win();
        helps.OnPuzzleSkipYes();
        helps.OnClickPuzzleOutOfMovesUseHint(1);
        game.Player.Frame();
        Assert.Equal(100, DataManager.Instance.gameData.GoldCoinCount);
        Assert.False(game.Node("OutOfMovesPanel").IsShown);
    }

    [Fact]
    public void A_puzzle_that_opens_by_itself_stays_closed_if_the_player_has_opened_and_closed_it_before()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(more: """
            in ToDucks
              OpensAtOnce
            """);
        PuzzleManager ducks = game.Node("Ducks").Get<PuzzleManager>()!;
        game.Player.Until(() => ducks.IsOpen, "the puzzle");
        game.Player.Tap("ClosePuzzleButton");
        game.Node("ToDucks").Hide();
        game.Node("ToDucks").Show();
        game.Player.Tap("ToDucks");
        game.Player.Tap("ClosePuzzleButton");
        game.Player.Wait(2);
        Assert.False(ducks.IsOpen);
    }

    [Fact]
    public void The_free_hint_of_a_puzzle_that_opens_by_itself_can_be_pressed_just_before_it_appears()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(more: """
            in ToDucks +hidden
              OpensAtOnce
            """);
        PuzzleManager ducks = game.Node("Ducks").Get<PuzzleManager>()!;
        game.Node("ToDucks").Show();
        game.Player.Wait(0.5f);
        game.Player.Tap(new Vector2(0, 4.5f)); // Anywhere else, a tap means what is shown.
        Assert.False(ducks.IsOpen);
        game.Player.Tap(ducks.FreeHintButton!.Middle);
        game.Player.Frame();
        Assert.True(ducks.FreeHintPanel!.IsShown);
    }

    [Fact]
    public void A_puzzle_that_the_story_has_opened_doesnt_open_once_more_by_itself()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(more: """
            in ToDucks +hidden
              OpensAtOnce
            """);
        PuzzleManager ducks = game.Node("Ducks").Get<PuzzleManager>()!;
        game.Node("ToDucks").Show();
        ducks.PuzzleOpen();
        game.Player.Tap("ClosePuzzleButton");
        game.Player.Wait(2);
        Assert.False(ducks.IsOpen);
    }

    [Fact]
    public void The_clock_of_a_race_ticks_in_the_last_seconds_also_when_the_window_is_opened_again()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(withPictures: true);
        SampleLevelGame.SetGold(100);
        game.Player.Tap("ToRace");
        game.Player.Tap("Race/Yes");
        game.Player.Wait(1);
        Speaker clock = game.Node("Watch").Get<Speaker>()!;
        Assert.False(clock.IsPlaying);
        game.Player.Wait(12);
        Assert.True(clock.IsPlaying);
        game.Player.Tap("Race/ClosePuzzleButton");
        game.Player.Wait(1);
        Assert.False(clock.IsPlaying);
        game.Player.Tap("ToRace");
        game.Player.Wait(1);
        Assert.True(clock.IsPlaying);
    }

    [Fact]
    public void The_buttons_of_a_puzzle_have_their_own_sounds_not_those_of_its_pieces()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(withPictures: true, more: """
            in Ducks/PuzzleGameObject/Board
              Pieces: Speaker AudioManager AudioClips=clock
            in Boat/MiniGameGameObject/Board
              Pieces: Speaker AudioManager AudioClips=clock
            in Safe
              Pieces: Speaker AudioManager AudioClips=clock
            """);
        game.Node("Nook").Show();
        game.Player.Frame();
        Assert.NotNull(game.Node("Ducks").Get<PuzzleManager>()!.ClosePuzzleButton!.Sound);
        Assert.NotNull(game.Node("Boat").Get<MiniGameManager>()!.CloseMiniGameButton!.Sound);
        Assert.NotNull(game.Node("Safe").Get<SolvingManager>()!.ResetSolvingButton!.Sound);
    }

    [Fact]
    public void A_paid_hint_for_a_puzzle_can_be_read_again_for_nothing_after_a_restart()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SampleLevelGame.SetGold(100);
        game.Find<QuorDataManager>().QuorGameData.CurrentLevel = 1; // Paid helps are remembered by the level's number, which the sample level doesn't have.
        game.Player.Tap("ToDucks");
        Assert.False(Note(game).IsShown);
        game.Find<QuorGameManager>().OnClickPuzzlePaidHint(1);
        game.Find<QuorGameManager>().OnPuzzlePaidHintYes();
        int left = DataManager.Instance.gameData.GoldCoinCount;
        Assert.True(left < 100);

        game.Restart();
        game.Find<QuorDataManager>().QuorGameData.CurrentLevel = 1;
        game.Player.Tap("ToDucks");
        Assert.True(Note(game).IsShown);
        Note(game).Get<Button>()!.Click();
        Assert.True(game.Node("Ducks").Get<PuzzleManager>()!.PaidHintPanel!.IsShown);
        Assert.Equal(left, DataManager.Instance.gameData.GoldCoinCount);

        static Node Note(SampleLevelGame game) => game.Node("Ducks").Find<PaidPageNote>()!.Node;
    }

    /// <summary>On the page, the drawing lies in a corner of its picture. Its note would show it small, or cut off at the frame.</summary>
    [Fact]
    public void A_drawn_hint_fills_the_middle_of_its_note()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Player.Tap("ToDucks");
        PuzzleManager ducks = game.Node("Ducks").Get<PuzzleManager>()!;
        using SKSurface surface = SKSurface.Create(new SKImageInfo(256, 256));
        using var paint = new SKPaint { Color = SKColors.White };
        surface.Canvas.DrawRect(0, 0, 64, 32, paint);
        ducks.PaidHintPanel!.Child("Words")!.Hide();
        ducks.PaidHintPanel.AddChild("Drawing").Add(new Picture { Art = new Art("way", surface.Snapshot()) });
        ducks.SideHint!.Show();

        PaidPageNote note = ducks.SideHint.Get<PaidPageNote>()!;
        Box drawn = note.NoteDrawing.SolidBounds;
        Vector2 middle = note.NoteDrawing.Node.ToWorld(drawn.Centre / Screen.CanvasPerUnit * new Vector2(1, -1));
        Assert.Equal("", note.NoteWords.Key);
        Assert.Equal(0, Vector2.Distance(note.Node.WorldPosition, middle), 0.01f);
        Assert.Equal(2.6f, drawn.Width / Screen.CanvasPerUnit * note.NoteDrawing.Node.Scale.X, 0.01f);
    }

    /// <summary>The pieces stand at their end, and no help is sold.</summary>
    [Fact]
    public void A_solved_puzzle_stays_solved_when_the_player_comes_back()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Level.AddCustomStringToSaveData("Slid");
        game.Player.Frame(); // The level's record is written at the end of the frame.
        game.Restart();
        Slide slide = game.Node("Nook").AddChild("Board").AddChild("Slide").Add(new Slide());
        slide.Node.AddChild("Board");
        SolvingManager frame = slide.Node.Add(new SolvingManager { CanShowSolvingCanvas = true, SolvingButtonPanel = slide.Node.AddChild("Row") });
        game.Node("Nook").Show();
        game.Player.Frame();
        Assert.Equal((true, new Vector2(5, 0)), (slide.IsSolved, slide.Piece.Position));
        Assert.False(frame.SolvingButtonPanel!.IsOn);
    }

    /// <summary>A button that only moves a piece has no use any more. One that leads on still has.</summary>
    [Fact]
    public void The_pieces_of_a_solved_puzzle_are_not_highlighted_any_more()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        Slide slide = game.Node("Nook").AddChild("Slide").Add(new Slide());
        slide.Node.AddChild("Board");
        Button piece = slide.Piece.Add<Button>(), door = slide.Node.AddChild("Door").Add<Button>();
        piece.OnClick.Add(slide.Push);
        door.AddUse(() => true, () => { });
        Assert.True(slide.HasUse(piece.Node) && slide.HasUse(door.Node));
        slide.Win();
        Assert.Equal((false, true), (slide.HasUse(piece.Node), slide.HasUse(door.Node)));
    }

    /// <summary>If the player could leave then, the close-up would be gone when what follows is to be seen in it, or would open again by itself.</summary>
    [Fact]
    public void A_close_up_cannot_be_left_between_the_last_move_of_its_puzzle_and_what_follows()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Player.Tap("ToSafe");
        Slide slide = game.Node("Nook").AddChild("Slide").Add(new Slide());
        slide.Node.AddChild("Board");
        SolvingManager frame = slide.Node.Add(new SolvingManager { CanShowSolvingCanvas = true });
        int completed = 0;
        frame.OnSolvingCompleted.Add(() => completed++);
        game.UntilFree();

        slide.Win();
        game.Player.Frame();
        Assert.False(game.IsFree);
        game.Player.Wait(6);
        Assert.Equal((1, true), (completed, game.IsFree));
    }

    /// <summary>A puzzle with a single piece, which has to get to the right.</summary>
    private sealed class Slide : LevelPuzzle
    {
        public Node Piece => Node.Child("Board")!;

        protected override string SolvedFlag => "Slid";

        public void Win() => Solve();

        /// <summary>Starts a move that takes two seconds.</summary>
        public void Push() => TrackMove(Piece.MoveTo(new Vector2(3, 3), 2));

        protected override void SetInitialState() => Piece.Position = Vector2.Zero;

        protected override void SetSolvedState() => Piece.Position = new Vector2(5, 0);
    }
}
