using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.LevelCore;

/// <summary>Helps such as hints and skips are paid for once, at the price that was shown.</summary>
public sealed class HelpTests : IDisposable
{
    private readonly LevelGame _game = new();
    // Numbers of the puzzles that were skipped, one for each skip.
    private readonly List<int> _skipped = [];

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;
    private QuorGameManager Helps => _game.Find<QuorGameManager>();

    public void Dispose()
    {
        BaseQuorCommonClass.UseOnlyCoins = true;
        _game.Dispose();
    }

    [Theory]
    [InlineData(4, 10)]
    [InlineData(5, 20)]
    [InlineData(9, 20)]
    [InlineData(10, 40)]
    public void A_skip_costs_what_the_button_and_the_question_say_and_only_once(int completedLevels, int price)
    {
        _game.FinishLevels(completedLevels, EnumLevelCategory.Quor1);
        Enter();
        Player.Tap("SafeDoor");
        Assert.Equal($"-{price}", _game.Node("SkipCost").Get<Label>()!.Text);
        Player.Tap("Window/Skip");
        Assert.Equal($"{price}", _game.Find<PopUpPage>().puzzleSkipText!.Text);

        Player.Tap("PuzzleSkipPanel/Yes");
        _game.Hub.OnPuzzleSkipYes!(); // As if the player had touched twice.
        Assert.Equal(100 - price, Data.GoldCoinCount);
        Assert.Equal([3], _skipped);

        Assert.Equal("0", _game.Node("SkipCost").Get<Label>()!.Text); // Once it is paid for, it stays free in this level.
        Helps.OnClickPuzzleSkip(3);
        Assert.Equal((100 - price, 2), (Data.GoldCoinCount, _skipped.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_kill_at_any_moment_of_paying_the_player_has_the_money_or_the_help(bool skipsLevel)
    {
        Data.SkipCount = 9;
        Enter();
        _game.Hub.SaveGameData(); // The first state is then complete.
        var states = new SavedStates(_game);
        if (skipsLevel)
        {
            Helps.OnClickLevelSkip();
            Helps.ShowLevelSkip();
        }
        else
        {
            Helps.OnClickPuzzleSkip(3);
            Player.Tap("PuzzleSkipPanel/Yes");
        }

        int all = states.Saves.Count;
        for (int state = 0; state < all; state++)
        {
            states.RestartFrom(state);
            Helps._playingPuzzleID = 3;
            bool isGiven = skipsLevel ? Data.IsResultDue : Helps.ShowPuzzleSkipCoinValue() == 0;
            Assert.True(isGiven || (Data.GoldCoinCount, Data.SkipCount) == (100, 9),
                $"After {states.Saves[state].File}, {Data.GoldCoinCount} gold and {Data.SkipCount} skips are left, and no help.");
        }

        Assert.NotEqual((100, 9), (Data.GoldCoinCount, Data.SkipCount));
    }

    [Fact]
    public void A_level_of_which_only_the_ending_is_left_is_completed_by_a_skip_that_costs_nothing()
    {
        Data.SkipCount = 9;
        Enter();
        _game.Find<ProgressManager>().progressValue = 100;
        Helps.OnClickLevelSkip();
        Assert.Equal("0", _game.Find<PopUpPage>().levelSkipText!.Text);
        Helps.ShowLevelSkip();
        Assert.Equal((9, true, LevelEnd.Completed), (Data.SkipCount, Data.IsResultDue, Data.congratulationPageId));
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void A_level_counts_skips_once_they_are_enough_to_skip_it(int skips, bool isCounted)
    {
        Data.SkipCount = skips;
        Enter();
        Assert.Equal((isCounted, $"{skips}"), (_game.Node("SkipCountButton").IsShown, _game.Node("SkipCountText").Get<Label>()!.Text));
    }

    /// <summary>If the game is killed in between, the player has the hint for nothing. Otherwise the coins would be gone for nothing.</summary>
    [Fact]
    public void A_hint_is_given_before_it_is_paid()
    {
        Data.NeedHintConfirmation = false;
        Enter();
        int goldThen = 0;
        Helps.OnLevelHint += () => goldThen = Data.GoldCoinCount;
        Helps.OnClickHintButton();
        Assert.Equal((100, 95), (goldThen, Data.GoldCoinCount));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    public void With_too_few_coins_nothing_is_paid_and_nothing_is_given(int coins)
    {
        Data.GoldCoinCount = coins;
        Enter();
        Player.Tap("SafeDoor");
        Player.Tap("Window/Skip");
        if (coins > 0)
            Player.Tap("PuzzleSkipPanel/Yes");
        Player.Tap("NotEnoughRefillPanel/No");
        Assert.Equal(coins, Data.GoldCoinCount);
        Assert.Empty(_skipped);
        Player.Tap("Wheel"); // The puzzle can be played on.
    }

    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    public void A_new_player_without_coins_gets_an_hour_of_free_help(int coins)
    {
        Data.IsDifficultSelected = false;
        Data.GoldCoinCount = coins;
        Enter();
        Player.Tap("SafeDoor");
        Player.Tap("Window/Skip");
        Player.Tap("DifficultPanelBeginnerPanel/Yes");
        Assert.Equal((true, "0"), (_game.Node("PackTimer").IsShown, _game.Node("SkipCost").Get<Label>()!.Text));
        Assert.InRange(Data.PackTimer, 3590, 3600);
        Assert.Matches("^00:59|^01:00", _game.Node("PackTimerText").Get<Label>()!.Text);

        Player.Tap("PuzzleSkipPanel/No"); // The question follows at once. Saying no doesn't use the free hour up.
        Assert.Empty(_skipped);
        Player.Tap("Window/Skip");
        Assert.Equal("0", _game.Find<PopUpPage>().puzzleSkipText!.Text);
        Player.Tap("PuzzleSkipPanel/Yes");
        Assert.Equal([3], _skipped);
        Assert.Equal((coins, false), (Data.GoldCoinCount, _game.Hub.IsNewPlayerHelpDue));
    }

    [Fact]
    public void A_new_player_never_pays_for_a_help_before_the_free_hour_is_used_up()
    {
        Data.IsDifficultSelected = false;
        Enter();
        Player.Tap("SafeDoor");
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal("0", _game.Node("SkipCost").Get<Label>()!.Text);
            Player.Tap("Window/Skip");
            Player.Tap("DifficultPanelBeginnerPanel/No");
        }

        Assert.Equal((100, 0, false), (Data.GoldCoinCount, _skipped.Count, PopUpPage.isPopuP));

        Data.SkipCount = 9;
        Player.Tap("Window/Close");
        Player.Tap("SettingsButton");
        Player.Tap("More/Walkthrough");
        Player.Tap("DifficultPanelBeginnerPanel/No");
        Player.Tap("More/SkipLevel"); // The menu is open again.
        Player.Tap("LevelSkipPanel/Yes");
        Player.Tap("DifficultPanelBeginnerPanel/No");
        Player.UntilTouchable("More/SkipLevel");
        Assert.Equal((100, 9), (Data.GoldCoinCount, Data.SkipCount));
    }

    [Fact]
    public void A_new_player_can_pay_for_a_puzzle_against_the_clock_without_the_free_hour()
    {
        Data.IsDifficultSelected = false;
        Enter();
        int begun = 0;
        Helps.OnPuzzleChallengeAccept += _ => begun++;
        Helps.OnClickPuzzleChallengeAccept(3);
        Assert.Equal((95, 1, true), (Data.GoldCoinCount, begun, _game.Hub.IsNewPlayerHelpDue));
    }

    [Fact]
    public void A_hint_that_was_too_expensive_is_given_as_soon_as_the_free_hour_begins()
    {
        Data.IsDifficultSelected = false;
        Data.GoldCoinCount = 0;
        Enter();
        int given = 0;
        Helps.OnLevelHint += () => given++;
        Helps.OnClickHintButton();
        Player.Tap("DifficultPanelBeginnerPanel/No"); // Declines both the help and the free hour, which is offered again.
        Assert.False(_game.Find<NarrationTracker>().IsCovered);
        _game.Hub.PurchaseOffer2(); // Buys free help for other things.
        Player.Wait(1);
        Assert.Equal(0, given);
        (Data.IsFreeForNow, Data.PackTimer) = (false, 0);
        Helps.OnClickHintButton();
        Player.Tap("DifficultPanelBeginnerPanel/Yes");
        Player.Wait(1);
        Assert.Equal(1, given);
    }

    /// <param name="missing">Key of the text that tells what the player has too little of.</param>
    /// <param name="buttons">The buttons that the player presses to get the help.</param>
    [Theory]
    [InlineData(0, "Quor_C_B166", "WalkThroughVideo/Yes", "More/Walkthrough")]
    [InlineData(1, "Quor_C_B166", "WalkThroughVideo/Yes", "More/Walkthrough")]
    [InlineData(0, "Quor_C_PopUp_Skip", "LevelSkipPanel/Yes", "More/SkipLevel", "LevelSkipPanel/Yes")]
    public void What_was_too_expensive_in_the_menu_is_offered_for_nothing_as_soon_as_the_free_hour_begins(
        int coins, string missing, string question, params string[] buttons)
    {
        Data.IsDifficultSelected = false;
        Data.GoldCoinCount = coins;
        Enter();
        int skipped = 0;
        Helps.OnLevelSkip += () => skipped++;
        Player.Tap("SettingsButton");
        Array.ForEach(buttons, Player.Tap);
        Player.Tap("DifficultPanelBeginnerPanel/No");
        Player.UntilTouchable("NotEnoughRefillPanel/No");
        Assert.Equal(missing, _game.Find<PopUpPage>().RefillPopUpText!.Key);
        Player.Tap("NotEnoughRefillPanel/No"); // Leads back to the menu.
        Array.ForEach(buttons, Player.Tap);
        Player.Tap("DifficultPanelBeginnerPanel/Yes");
        Player.UntilTouchable(question);
        Assert.Equal(0, skipped);
    }

    [Fact]
    public void A_player_who_buys_a_pass_after_a_help_was_too_expensive_is_not_asked_about_that_help_in_the_store()
    {
        Data.GoldCoinCount = 0;
        Enter();
        Player.Tap("SettingsButton");
        Player.Tap("More/Walkthrough");
        Player.UntilTouchable("NotEnoughRefillPanel/No");
        _game.Hub.PurchaseOffer2();
        Player.Wait(1);
        Assert.Null(Player.FindTouchable("WalkThroughVideo/Yes"));
    }

    [Fact]
    public void Coins_that_are_still_flying_to_their_counter_can_pay_for_help()
    {
        Data.GoldCoinCount = 0;
        Enter();
        Helps.OnPuzzleChallengeCompleted();
        Helps.OnClickPuzzlePaidHint(3);
        Player.Tap("ConfirmationPuzzleHintPanel/Yes");
        Assert.Equal(0, Data.GoldCoinCount);
        Assert.True(_game.Node("HintSheet").IsOn);
    }

    [Fact]
    public void The_counter_of_gold_waits_for_the_coins_that_a_puzzle_pays()
    {
        Data.GoldCoinCount = 0;
        Enter();
        Label counter = _game.Find<GameManager>().GoldCoinCountText!;
        Helps.OnPuzzleChallengeCompleted();
        Player.Wait(2.2f);
        Assert.Equal("0", counter.Text); // They are still flying.
        Player.Wait(2);
        Assert.Equal("5", counter.Text);
    }

    [Theory]
    [InlineData(false, 15)]
    [InlineData(true, 0)]
    public void Only_paid_helps_are_counted_and_each_once(bool isFree, int counted)
    {
        Data.IsFreeForNow = Data.PackType1 = isFree;
        Data.PackTimer = 600;
        Data.NeedHintConfirmation = false;
        Enter();
        for (int i = 0; i < 2; i++)
        {
            Helps.OnClickPuzzlePaidHint(3); // The second time, the page that was paid for is only read again.
            Helps.OnClickHintButton();
        }

        Assert.Equal(counted, _game.Hub.levelData[EnumLevelCategory.Quor37]!.HintSpent[0]);
    }

    [Fact]
    public void Helps_are_free_until_a_pass_runs_out()
    {
        Data.IsFreeForNow = Data.PackType1 = true;
        Data.PackTimer = 2;
        Enter();
        Player.Tap("SafeDoor");
        Assert.Equal("0", _game.Node("SkipCost").Get<Label>()!.Text);
        Assert.True(IsFreeInWords());
        int hints = 0;
        Helps.OnLevelHint += () => hints++;
        Helps.OnClickHintButton();
        Assert.Equal((100, 1), (Data.GoldCoinCount, hints)); // Free hints come without a question.
        Helps.OnClickPuzzlePaidHint(3); // Only the whole solution is never told unasked.
        Player.Tap("ConfirmationPuzzleHintPanel/No");
        Assert.False(_game.Node("DontAsk").IsOn); // A question about a free hint must not switch off those about paid ones.
        Helps.OnClickMiniGamePaidHint(1);
        Player.Tap("MiniGamePaidHintPanel/No");

        Player.Tap("Window/Skip");
        Player.Wait(2.5f); // Reading a question, the menu or the store costs nothing of a pass.
        Player.Tap("PuzzleSkipPanel/No");
        Helps.OpenSettingsPage();
        Player.Wait(2.5f);
        Helps.CloseSettingsPage();
        Helps.OpenStorePage();
        Player.Wait(2.5f);
        Helps.CloseStorePage();
        Assert.True(Data.IsFreeForNow);
        Player.Wait(2.5f);
        Assert.Equal((false, "-10"), (Data.IsFreeForNow, _game.Node("SkipCost").Get<Label>()!.Text));
        Assert.False(IsFreeInWords());

        bool IsFreeInWords()
        {
            Node price = _game.Node("SkipCost");
            bool isWord = price.Parent!.FindNode("ForFree")!.IsOn;
            Assert.Equal(!isWord, price.IsOn);
            return isWord;
        }
    }

    [Fact]
    public void The_question_before_a_hint_can_be_switched_off()
    {
        Enter();
        Helps.OnClickPuzzlePaidHint(3);
        Player.Tap("ConfirmationPuzzleHintPanel/No");
        Assert.Equal(100, Data.GoldCoinCount);

        _game.Find<LevelSettingsPage>().ChangeHintPopUp();
        Helps.OnClickPuzzlePaidHint(3);
        Assert.Equal(95, Data.GoldCoinCount);
        Assert.True(_game.Node("HintSheet").IsOn);
    }

    [Theory]
    [InlineData(4, 4, 0)]
    [InlineData(5, 0, 1)]
    public void Helps_can_be_sold_for_skips_instead_of_gold(int skips, int left, int given)
    {
        BaseQuorCommonClass.UseOnlyCoins = false;
        Data.SkipCount = skips;
        Enter();
        Player.Tap("SafeDoor");
        Assert.Equal("-5", _game.Node("SkipCost").Get<Label>()!.Text);
        Player.Tap("Window/Skip");
        Player.Tap("PuzzleSkipPanel/Yes");
        Assert.Equal((left, 100, given), (Data.SkipCount, Data.GoldCoinCount, _skipped.Count));
        if (given == 0)
            Player.Tap("NotEnoughRefillPanel/No");
    }

    [Theory]
    [InlineData("GoldCoinButton")]
    [InlineData("SilverCoinButton")] // Opens the store's exchange. The player hasn't asked for the store, so it closes together with that.
    [InlineData("SettingsButton", "Ways/Store")]
    public void The_level_pauses_while_the_store_is_open(params string[] buttons)
    {
        Data.SilverCoinCount = 5;
        Enter();
        foreach (string button in buttons)
            Player.Tap(button);
        Assert.True(_game.Find<StorePage>().Node.IsShown && _game.Find<BaseLevelManager>().IsInStorePage);
        Player.Press(Engine.Key.Escape);
        Assert.False(_game.Find<StorePage>().Node.IsShown || _game.Find<BaseLevelManager>().IsInStorePage);
        Assert.Equal(buttons.Length > 1, _game.Find<BaseLevelManager>().IsInSettingsPage); // The store leads back to where it was opened.
    }

    [Fact]
    public void The_music_is_quieter_until_the_last_page_over_the_level_is_closed()
    {
        Enter();
        Player.Tap("SafeDoor");
        Player.Tap("SettingsButton");
        Player.Press(Engine.Key.Escape);
        Assert.Equal(0.5f, Volume());
        Player.Tap("Window/Close");
        Assert.Equal(1, Volume());

        float Volume()
        {
            Player.Wait(1); // It changes slowly.
            return _game.Node("Tune").Get<Engine.Speaker>()!.Volume;
        }
    }

    [Theory]
    [InlineData("More/Walkthrough", "WalkThroughPaid")]
    [InlineData("More/SkipLevel", "LevelSkipPanel")]
    public void A_question_that_the_menu_has_opened_leads_back_to_the_menu(string button, string question)
    {
        Data.SkipCount = 9;
        Enter();
        Player.Tap("SettingsButton");
        Player.Tap(button);
        Player.Tap($"{question}/No");
        Assert.True(_game.Find<BaseLevelManager>().IsInSettingsPage);
        Player.UntilTouchable(button);
    }

    [Fact]
    public void A_level_without_the_games_pages_asks_and_sells_by_its_own()
    {
        Player.App.Scenes.Load("Quor Main Menu");
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Trial", "the level");
        Helps.OnPuzzleSkip += _skipped.Add;

        Player.Tap("Buy");
        Assert.Equal("10", _game.Node("PuzzleSkipCoinText").Get<Label>()!.Text);
        _game.Node("PuzzleSkipYesButton").Get<Button>()!.Click();
        _game.Node("PuzzleSkipYesButton").Get<Button>()!.Click();
        Assert.Equal((90, 1, false), (Data.GoldCoinCount, _skipped.Count, _game.Node("Questions").IsOn));
        Player.Tap("Hint");
        Player.Tap("ConfirmationHintNoButton");
        Assert.Equal(90, Data.GoldCoinCount);

        Data.GoldCoinCount = 0;
        _game.Hub.InvokeUIUpdate();
        Player.Tap("Hint");
        Player.Tap("NotEnoughCoinStoreButton");
        Player.Tap("Coins");
        Player.Tap("StoreClose");
        Assert.Equal(50, Helps.QuorDataManager.GetGoldCoinCount());

        Player.Tap("Menu");
        Player.Tap("ResetButton");
        BaseLevelManager before = _game.Find<BaseLevelManager>();
        Player.Until(() => before.IsDestroyed);
        Player.Tap("Exit");
        Player.Until(() => _game.Scene == "Quor Main Menu", "the level's end");
    }

    private void Enter()
    {
        _game.Enter();
        Helps.OnPuzzleSkip += _skipped.Add;
        _game.Find<BaseLevelManager>().ChangeToBG(1, false);
    }
}
