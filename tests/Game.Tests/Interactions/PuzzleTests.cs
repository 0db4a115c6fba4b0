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

    [Fact]
    public void More_moves_are_bought_once_and_a_race_against_time_pays_its_stake_back()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        DataManager.Instance.AddGoldCoinCount(100, 0);
        DataManager.Instance.InvokeUIUpdate();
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
        DataManager.Instance.AddGoldCoinCount(100, 0);
        DataManager.Instance.InvokeUIUpdate();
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
    public void A_lock_can_be_opened_once_its_clue_is_known_and_stays_open()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseNumberSolving numbers = game.Find<BaseNumberSolving>();
        int opened = 0;
        numbers.OnCompleted.Add(() => opened++);
        game.Node("Nook").Show();
        game.Player.Tap("Wheel1/Up");
        Assert.Equal(0, numbers.ObjButtons[0].thisObjects.currentIndex);
        Assert.Empty(Helps(game));

        numbers.ClueViewed(0);
        game.Node("Nook").Hide();
        game.Node("Nook").Show();
        Assert.NotEmpty(Helps(game)); // They are there at once, although lock and frame are enabled in the same frame.
        game.Player.Tap("Wheel1/Up");
        game.Player.Tap("Wheel3/Down");
        game.Player.Tap("Bolt");
        game.Player.Frame();
        Assert.False(game.IsFree);
        Assert.True(numbers.UnlockImage!.IsShown);
        game.Node("Nook").Hide(); // The story leaves the close-up while the lock opens.
        game.Player.Wait(1.1f);
        Assert.True(game.IsFree);
        numbers.AutoSolveSolving();
        game.Player.Wait(1.1f);
        Assert.Equal(1, opened);

        game.Restart();
        numbers = game.Find<BaseNumberSolving>();
        numbers.ClueViewed(0);
        game.Node("Nook").Show();
        game.Player.Frame();
        Assert.True(numbers.IsCompleted);
        Assert.False(numbers.LockButton!.Node.IsOn);
        Assert.Empty(Helps(game));
    }

    [Fact]
    public void A_lock_that_opens_itself_does_not_if_its_wheels_were_reset_meanwhile()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseNumberSolving numbers = game.Find<BaseNumberSolving>();
        numbers.OpensItself = true;
        numbers.ClueViewed(0);
        game.Node("Nook").Show();
        game.Player.Tap("Wheel1/Up");
        game.Player.Tap("Wheel3/Down");
        Assert.True(numbers.CheckShowLock());
        game.Node("Nook").Hide();
        game.Node("Nook").Show(); // The player comes back at once.
        game.Player.Wait(1);
        Assert.False(game.Node("Remarks/Line").IsShown); // No remark about a wrong attempt that nobody has made.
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
        DataManager.Instance.AddGoldCoinCount(100, 0);
        DataManager.Instance.InvokeUIUpdate();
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

    [Theory]
    [InlineData(7.75f, -0.15f, true)] // Between two of the buttons beside the lock.
    [InlineData(9.5f, -0.15f, false)]
    public void A_lock_closes_if_the_player_taps_beside_it_but_not_between_its_buttons(float x, float y, bool staysOpen)
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SolvingManager safe = game.Node("Safe").Get<SolvingManager>()!;
        safe.Unlock();
        game.Player.Tap("ToSafe");
        game.UntilFree();
        Assert.True(safe.SolvingButtonPanel!.IsShown);
        game.Player.Tap(new Vector2(x, y));
        game.Player.Wait(2);
        Assert.Equal(staysOpen, game.Level.IsInZoomShot);
    }

    [Fact]
    public void No_more_help_is_sold_for_a_lock_that_is_open()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Find<BaseNumberSolving>().ClueViewed(0);
        game.Player.Tap("ToSafe");
        game.Player.Tap("Whisper");
        Assert.NotEmpty(Helps(game));
        game.Player.Tap("Opener");
        game.Player.Tap("SolvingSkipPanel/Yes");
        game.Player.Wait(1.1f);
        Assert.True(game.Find<BaseNumberSolving>().IsCompleted);
        Assert.Empty(Helps(game));
    }

    [Fact]
    public void The_skip_of_a_lock_whose_solution_was_told_is_free_but_asks_first()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        DataManager.Instance.AddGoldCoinCount(100 - DataManager.Instance.gameData.GoldCoinCount, 0);
        game.Find<BaseNumberSolving>().ClueViewed(0);
        game.Player.Tap("ToSafe");
        game.Player.Tap("Whisper");
        foreach (string answer in new[] { "No", "Yes" })
        {
            game.Player.Tap("Opener");
            game.Player.Wait(1.1f);
            Assert.False(game.Find<BaseNumberSolving>().IsCompleted);
            Assert.Equal("0", game.Node("solvingSkipText").Get<Label>()!.Text);
            game.Player.Tap($"SolvingSkipPanel/{answer}");
            game.Player.Wait(1.1f);
        }

        Assert.True(game.Find<BaseNumberSolving>().IsCompleted);
        Assert.Equal(100, DataManager.Instance.gameData.GoldCoinCount);
    }

    [Fact]
    public void The_clue_and_the_paid_hint_of_a_lock_are_kept_until_it_is_open()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SolvingManager safe = game.Node("Safe").Get<SolvingManager>()!;
        safe.Unlock();
        game.Player.Tap("ToSafe");
        Assert.False(game.Node("NoteWords").IsShown);
        safe.ShowSolvingPaidHint();
        game.Player.Frame();

        game.Restart();
        game.Player.Tap("ToSafe");
        Assert.Equal("Study_Key", game.Node("NoteWords").Get<Label>()!.Key);
        game.Player.Tap("SolvingSideHint");
        Assert.True(game.Find<SolvingHintPanelManager>().SolvingHints[0].IsShown); // The hint can be read again for nothing.
        game.Find<SolvingHintPanelManager>().OnClickCloseSolvingButton();
        game.Player.Tap("Opener");
        game.Player.Tap("SolvingSkipPanel/Yes");
        game.Player.Wait(1.1f);
        Assert.True(game.Find<BaseNumberSolving>().IsCompleted);
        Assert.False(game.Node("NoteWords").IsShown);
    }

    /// <summary>Here, the lock leads to a dialogue.</summary>
    [Fact]
    public void What_an_opened_lock_leads_to_comes_again_after_each_restart_until_it_was_seen_to_its_end()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(more: """
            in Safe
              SolvingManager OnSolvingCompleted=BaseCutsceneManager.PlayDialogueNew(2)
            """);
        game.Find<BaseNumberSolving>().ClueViewed(0);
        game.Find<BaseNumberSolving>().AutoSolveSolving();
        for (int visit = 0; visit < 2; visit++) // The game is killed before the dialogue has begun, then in its middle.
        {
            game.Player.Frame();
            game.Restart();
            game.Player.Tap("Speech/Next");
        }

        game.Player.Tap("Speech/Close");
        game.Player.Wait(1);
        game.Restart();
        game.Player.Wait(1);
        Assert.Null(game.Player.FindTouchable("Speech/Next"));
    }

    [Fact]
    public void A_clue_that_was_looked_at_can_be_seen_again_beside_its_lock_until_the_lock_is_open()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SolvingManager safe = game.Node("Safe").Get<SolvingManager>()!;
        safe.Unlock(); // The clue was only seen in the room. The shell, which shows it again, would tell that it belongs to this lock.
        game.Player.Tap("ToSafe");
        Assert.False(safe.ClueShell!.IsShown);
        safe.LookAtClue();
        game.Player.Frame();

        game.Restart();
        game.Player.Tap("ToSafe");
        game.Player.Tap("ClueShell");
        game.Player.Wait(20); // The clue stays, for players who copy it.
        Assert.Contains(game.Find<ViewSnapshot>().Node.FindAll<Picture>(), static seen => seen.Node is { Name: "ToDucks", IsShown: true });
        game.Player.Tap("Scan/Dark");
        game.Player.Wait(1);
        game.Find<BaseNumberSolving>().AutoSolveSolving();
        game.Player.Wait(1.1f);
        Assert.False(game.Node("ClueShell").IsShown);
    }

    [Fact]
    public void The_hint_button_shows_a_seen_clue_again_before_it_sells_the_solution_which_includes_the_skip()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(more: """
            in NewBaseHintManager
              HintClueObjects [Name UniqueID HintType Button NextHintID]
                to-safe 20 BG      ToSafe safe
                safe    21 Solving -      safe Lock=Safe
            """);
        DataManager.Instance.AddGoldCoinCount(100 - DataManager.Instance.gameData.GoldCoinCount, 0);
        SolvingManager safe = game.Node("Safe").Get<SolvingManager>()!;
        safe.LookAtClue();
        game.Player.Tap("ToSafe");
        game.UntilFree();
        Assert.Equal(100, Ask());
        Assert.Equal(safe.ClueShell!.WorldPosition, game.Node("HintGameObject").WorldPosition);
        game.Player.Tap("ClueShell");
        game.Player.Wait(1);
        game.Player.Tap("Scan/Dark");
        game.Player.Wait(1);
        Assert.Contains(safe.SkipButton, Helps(game));
        Assert.Equal(95, Ask());
        Assert.DoesNotContain(safe.SkipButton, Helps(game));
        Assert.Contains(game.Find<BaseNumberSolving>().AutoSolveButton, Helps(game));

        int Ask()
        {
            game.Find<QuorGameManager>().SetNeedHintConfirmation(false);
            game.Player.Wait(0.5f);
            game.Find<BaseHintManager>().OnClickHintButton();
            game.Player.Frame();
            return DataManager.Instance.gameData.GoldCoinCount;
        }
    }

    [Fact]
    public void A_paid_hint_for_a_puzzle_can_be_read_again_for_nothing_after_a_restart()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        DataManager.Instance.AddGoldCoinCount(100, 0);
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

    /// <summary>The lock's help buttons that are shown.</summary>
    private static IEnumerable<Button> Helps(SampleLevelGame game) => game.Node("SolvingButtonPanel").FindAll<Button>().Where(button => button.Node.IsShown);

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

    /// <summary>Otherwise the close-up would be gone when what follows is to be seen in it, or would open again by itself.</summary>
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
