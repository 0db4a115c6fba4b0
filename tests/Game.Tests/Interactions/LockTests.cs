using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>Locks with wheels of pictures, and the clues and helps for them.</summary>
public sealed class LockTests
{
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
    public void The_wheels_stay_as_they_are_while_the_player_looks_at_a_thing_in_the_inventory()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Node("Safe").Get<SolvingManager>()!.Unlock();
        game.Player.Tap("Letter");
        game.UntilFree();
        game.Player.Tap("ToSafe");
        game.Player.Tap("Wheel1/Up");
        game.Player.Tap("letter");
        game.Player.Tap("Panels/Close");
        game.UntilFree();
        Assert.Equal((true, 1), (game.Node("Nook").IsShown, game.Find<BaseNumberSolving>().ObjButtons[0].thisObjects.currentIndex));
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
        SampleLevelGame.SetGold(100);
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
        SampleLevelGame.SetGold(100);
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
    public void The_buttons_beside_a_lock_lie_where_those_of_a_puzzle_do_and_no_counter_covers_them()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        GameData purse = game.Hub.gameData;
        purse.SkipCount = purse.SilverCoinCount = purse.SilverKeyCount = 50;
        game.Find<GameManager>().UpdateUI();
        SolvingManager safe = game.Node("Safe").Get<SolvingManager>()!;
        safe.LookAtClue();
        game.Player.Tap("ToSafe");
        game.Player.Wait(1);
        PuzzleManager ducks = game.Node("Ducks").Get<PuzzleManager>()!;
        foreach ((Button? beside, Button? usual) in new[]
        {
            (safe.FreeHintButton, ducks.FreeHintButton), (safe.SkipButton, ducks.SkipButton), (safe.ResetSolvingButton, ducks.ResetPuzzleButton),
        })
        {
            Assert.Equal(usual!.Node.WorldPosition, beside!.Node.WorldPosition);
            Assert.Same(beside.Node, game.Player.App.Pointer.At(beside.Node.WorldPosition + new Vector2(0.4f, 0.4f)));
        }
    }

    /// <summary>The lock's help buttons that are shown.</summary>
    private static IEnumerable<Button> Helps(SampleLevelGame game) => game.Node("SolvingButtonPanel").FindAll<Button>().Where(button => button.Node.IsShown);
}
