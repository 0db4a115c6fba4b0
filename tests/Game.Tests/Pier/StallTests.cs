using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Tests.Pier;

/// <summary>What all small games have in common: rewards, levels, and the ways in and out. Most is tested in the simplest game.</summary>
public sealed class StallTests : IDisposable
{
    private readonly StallGame _game = new(1);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_win_pays_once_and_the_next_level_comes_only_after_its_stars_were_taken()
    {
        GameData data = _game.Hub.gameData;
        var player = new SolutionPlayer(_game.Player);
        player.Play();
        Assert.True(_game.Manager.HasWon);
        _game.Restart();
        Assert.Equal((0, 1), (_game.Hub.gameData.TotalStarCount, _game.Stall.Level));

        new SolutionPlayer(_game.Player).Play();
        // The multiplier of the small games counts, not that of the subscription.
        (data = _game.Hub.gameData).memoryGameData.EarnedCoins3X = data.SubcriptionType4x = true;
        _game.Player.Tap("collect");
        _game.Player.Wait(1.5f);
        _game.Player.Press(Engine.Key.Escape); // While the stars fly, Escape leads to the next level and not home.
        _game.Player.Wait(0.1f);
        Assert.Equal((15, 2), (data.TotalStarCount, _game.Stall.Level));
        _game.Restart();
        Assert.Equal((15, 2), (_game.Hub.gameData.TotalStarCount, _game.Stall.Level));
    }

    [Fact]
    public void Levels_of_several_games_whose_stars_were_flying_when_the_game_was_killed_do_not_pay_again()
    {
        int[] games = [1, 5, 2];
        foreach (int number in games)
        {
            _game.RestartIn(number);
            Win();
        }

        _game.RestartIn(3);
        Win();
        _game.Player.Until(() => !_game.Manager.HasWon); // This win ends as usual.
        int stars = _game.Hub.gameData.TotalStarCount;
        foreach (int number in games)
        {
            _game.RestartIn(number);
            Assert.Equal((stars, 2), (_game.Hub.gameData.TotalStarCount, _game.Stall.Level));
        }

        void Win()
        {
            new SolutionPlayer(_game.Player).Play();
            _game.Player.Until(() => _game.Manager.HasWon);
            _game.Player.Tap("collect");
            _game.Player.Wait(0.5f);
        }
    }

    /// <param name="number">The game: all but the first save their level in the preferences, too.</param>
    /// <param name="reached">The number that is saved for the level: 0 for the first one, 238 for the last one of game 10.</param>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(10, 0)]
    [InlineData(10, 238)]
    [InlineData(11, 0)]
    [InlineData(12, 0)]
    public void After_a_kill_between_any_two_saves_a_won_level_is_paid_once(int number, int reached)
    {
        _game.RestartIn(number);
        if (reached > 0)
        {
            _game.Host.SaveCurrentEarnedCoinsPuzzleState(reached);
            _game.Restart();
        }

        int next = (_game.Stall.Level % _game.Stall.LevelCount) + 1;
        _game.Player.Wait(1);
        var states = new SavedStates(_game);
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Tap("collect");
        _game.Player.Until(() => !_game.Manager.HasWon);
        _game.Player.Wait(1);
        int stars = _game.Hub.gameData.TotalStarCount;
        for (int state = 0, all = states.Saves.Count; state < all; state++)
        {
            states.RestartFrom(state);
            _game.Player.Wait(1);
            Assert.Equal((stars, next), (_game.Hub.gameData.TotalStarCount, _game.Stall.Level));
        }
    }

    /// <param name="number">The game: number 10 also saves its level in the preferences.</param>
    /// <param name="hasRoomAgain">Whether the player makes room before the game is killed. Then the stars come, and the level doesn't.</param>
    [Theory]
    [InlineData(1, false)]
    [InlineData(10, false)]
    [InlineData(10, true)]
    public void A_won_level_comes_again_if_the_disk_was_too_full_for_its_stars(int number, bool hasRoomAgain)
    {
        _game.RestartIn(number);
        var disk = new FullDisk(_game, DataManager.saveFileName); // Smaller files still fit.
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Tap("collect");
        _game.Player.Until(() => !_game.Manager.HasWon);
        Assert.Equal(2, _game.Stall.Level);
        if (hasRoomAgain)
        {
            disk.Dispose();
            _game.Hub.SaveGameData();
        }
        else
        {
            _game.Player.App.Ended += disk.Dispose;
        }

        _game.Restart();
        Assert.Equal((hasRoomAgain, hasRoomAgain ? 2 : 1), (_game.Hub.gameData.TotalStarCount > 0, _game.Stall.Level));
    }

    [Fact]
    public void A_pass_that_is_bought_after_a_win_already_multiplies_the_stars_of_that_win()
    {
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Tap("WithoutPass/Twice");
        _game.Player.Tap("Offer2x/Buy");
        _game.Player.Tap("Till/Panel/Yes");
        _game.Player.UntilTouchable("collect");
        Assert.Equal((0, false), (_game.Hub.gameData.TotalStarCount, _game.Manager.WithoutPass!.IsShown));
        _game.Player.Tap("collect");
        Assert.Equal(10, _game.Hub.gameData.TotalStarCount);
    }

    [Fact]
    public void With_a_multiplier_the_win_panel_shows_the_reward_before_and_after_it()
    {
        _game.Hub.gameData.SubcriptionType3x = true;
        _game.Host.ShowCoinCollectEffect(1, 0);
        Assert.Equal([("1", true), ("3", true)],
            new[] { _game.Manager.oldCoinText!, _game.Manager.newCoinText! }.Select(label => (label.Text, label.Node.IsShown)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Won_levels_of_every_small_game_are_counted(int number)
    {
        _game.Manager.OpenHomePage();
        _game.Open(number);
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        Assert.Equal(1, _game.Hub.LevelsOf(SmallGame.Of(number)).Won);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(13)] // A barrow, which has replaced the menu.
    public void Leaving_a_small_game_is_written_for_analytics(int number)
    {
        _game.Manager.OpenHomePage();
        _game.Open(number);
        UtilityData.currentPuzzleName = "Left";
        UtilityData.firebaseInstantiated = 1;
        _game.Hub.gameData.MayCount = true;
        _game.Player.Press(Engine.Key.Escape);
        string left = Assert.Single(File.ReadAllLines(Path.Combine(_game.Folder, "events.jsonl")));
        Assert.Contains("\"EARNEDCOINGAMEEXIT\",\"EARNEDCOINGAME_SELECTED\":\"Left\"", left, StringComparison.Ordinal);
    }

    [Fact]
    public void For_older_saves_won_levels_are_counted_by_the_level_that_was_reached()
    {
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(7);
        _game.Hub.gameData.HasBoardsOfPlaces = false;
        _game.Hub.SaveGameData();
        _game.Restart();
        Assert.Equal((6, 0), (_game.Hub.LevelsOf(SmallGame.Of(1)).Won, _game.Hub.LevelsOf(SmallGame.Of(5)).Won));
    }

    [Fact]
    public void Closing_the_rules_continues_the_game_and_Escape_then_leads_back_to_the_menu()
    {
        _game.Player.Tap("Question");
        Assert.Equal(0, _game.Player.App.Time.Scale);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.Wait(0.1f);
        Assert.Equal(1, _game.Player.App.Time.Scale);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.UntilTouchable("OpenChapters");
        _game.Player.Frame();
        Assert.False(_game.Player.App.Scenes.IsOpen(StallGame.SceneOf(1)));
    }

    [Fact]
    public void Escape_while_a_small_game_opens_does_not_ask_whether_to_quit()
    {
        _game.Manager.OpenHomePage();
        _game.Player.Tap("OpenPier");
        _game.Player.Tap("Game5");
        _game.Player.Tap("PierPlay");
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen(StallGame.SceneOf(5)));
        _game.Player.Wait(1);
        Assert.False(_game.Player.App.Scenes.IsOpen(UtilityData.popSceneName));
    }

    [Fact]
    public void Cards_and_tickets_open_their_games()
    {
        _game.Hub.gameData.KnownSmallGames = [1];
        _game.Manager.OpenHomePage();
        _game.Player.Tap("OpenPier");
        Assert.Null(_game.Player.FindTouchable("EarnedCoinsBtn5")); // A game that the player doesn't know yet has no ticket.
        _game.Player.Tap("Game5");
        _game.Player.Tap("PierPlay");
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen(StallGame.SceneOf(5)));
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.UntilTouchable("EarnedCoinsBtn5");
        _game.Player.Tap("EarnedCoinsBtn1");
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen(StallGame.SceneOf(1)));
        // The card that was chosen last. Players' records have other numbers for the games than their scenes.
        Assert.Equal(4, _game.Hub.gameData.MiniGameIndex);
        Assert.All(SmallGame.All.Where(game => _game.Player.App.Scenes.Source!.Has(StallGame.SceneOf(game.Number))),
            game => Assert.NotNull(_game.Player.App.Assets.FindArt($"pier/cards/{game.Number}")));
    }

    /// <summary>Small Fry pays single stars while it is played.</summary>
    [Fact]
    public void The_pier_shows_a_multiplier_only_for_games_whose_stars_it_multiplies()
    {
        _game.Hub.gameData.SubcriptionType4x = true;
        _game.Manager.OpenHomePage();
        _game.Player.Tap("OpenPier");
        foreach ((string card, bool isMultiplied) in new[] { ("Game5", true), ("Game9", false), ("Game11", true) })
        {
            _game.Player.Tap(card);
            Assert.Equal((isMultiplied, "ui/times-4"),
                (_game.Player.Find("Chosen/Times")!.IsShown, _game.Player.Find("Chosen/Times")!.Get<Engine.Picture>()!.Art?.Name));
        }
    }

    [Fact]
    public void After_a_chapter_was_opened_the_pier_invites_the_player_to_choose_a_game_again()
    {
        _game.Manager.OpenHomePage();
        _game.Player.Tap("OpenPier");
        _game.Player.Tap("Game5");
        Assert.False(_game.Player.Find("NothingChosen")!.IsShown);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.App.Scenes.Find<MainMenuLevels>()!.NewOpenQuorLevelSelectionPage(UtilityData.CurrentCategory);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.Tap("OpenPier");
        Assert.Equal((true, null), (_game.Player.Find("NothingChosen")!.IsShown, _game.Player.Find("GameBanner")!.Get<Engine.Picture>()!.Art));
    }

    [Fact]
    public void The_row_of_tickets_is_hidden_when_it_has_none()
    {
        _game.Hub.gameData.KnownSmallGames = [2];
        _game.Hub.gameData.EarnCoinsP2OnceCompleted = true; // This hides the ticket of game 2.
        _game.Manager.OpenHomePage();
        _game.Player.Tap("OpenPier");
        _game.Player.UntilTouchable("Game2");
        Assert.False(_game.Player.Find("Straight")!.IsShown);
        _game.Hub.gameData.KnownSmallGames = [2, 5];
        _game.Hub.InvokeUIUpdate();
        Assert.Equal((true, false), (_game.Player.Find("EarnedCoinsBtn5")!.IsShown, _game.Player.Find("EarnedCoinsBtn2")!.IsShown));
    }

    [Theory]
    [InlineData("Game2", true)]
    [InlineData("Game10", true)]
    [InlineData("Game3", false)]
    [InlineData("EarnedCoinsBtn2", false)]
    [InlineData("Game2", false, true)]
    public void A_banner_advert_is_shown_only_in_some_games_and_only_if_they_were_opened_by_their_card(string way, bool isThere, bool hasNoAds = false)
    {
        _game.Hub.gameData.noAds = hasNoAds;
        _game.Hub.gameData.KnownSmallGames = [1, 2];
        _game.Manager.OpenHomePage();
        _game.Player.Tap("OpenPier");
        _game.Player.Tap(way);
        if (way.StartsWith("Game", StringComparison.Ordinal))
            _game.Player.Tap("PierPlay");
        _game.Player.Wait(8);
        Assert.Equal(isThere, AdProvider.Instance!.Banner!.Node.IsOn);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.UntilTouchable("EarnedCoinsBtn1");
        Assert.False(AdProvider.Instance.Banner.Node.IsOn);
    }

    [Fact]
    public void The_gull_with_an_advert_comes_when_the_win_panel_no_longer_hides_it()
    {
        _game.Manager.OpenHomePage();
        _game.Open(2);
        UtilityData.IsAdShown = false;
        Engine.Node gull = AdProvider.Instance!.Gull!.Flight!;
        _game.Manager.AddCoinAndAnimate(3, 3, 0); // The fourth level is won.
        Assert.False(gull.IsShown);
        _game.Player.Tap("collect");
        _game.Player.Until(() => !_game.Manager.HasWon);
        Assert.True(gull.IsShown);
        _game.Manager.OpenHomePage();
        Assert.False(gull.IsShown); // The menu has no adverts of this kind.
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // The open game has no hints.
    public void Bought_hints_wait_until_a_game_is_open_that_has_hints(bool isGameOpen)
    {
        if (!isGameOpen)
            _game.Manager.OpenHomePage();
        _game.Player.Wait(0.1f);
        MyIAPManager.GetInstance.CheckReward(MyIAPManager.ProductIdEarnedCoins10Hint);
        _game.Restart();
        Assert.Single(_game.Hub.gameData.OwedToSmallGames); // No open game could take them.

        int given = 0;
        _game.Manager.OpenHomePage();
        _game.Player.App.Scenes.Loaded += _ => _game.Host.GiveHintsPurchase.Add(() => given++);
        _game.Open(1);
        _game.Player.Wait(0.1f);
        Assert.Equal((1, 0), (given, _game.Hub.gameData.OwedToSmallGames.Count));
    }

    /// <summary>The small game has been open before, so its record is still in memory when the challenge begins.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void A_friends_challenge_does_not_change_the_level_that_was_reached_in_a_small_game(int number)
    {
        _game.Manager.OpenHomePage();
        _game.Open(number);
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(3);
        _game.Manager.OpenHomePage();
        _game.Open(number);
        int level = _game.Stall.Level;
        _game.Manager.OpenHomePage();

        CurrentActiveChallenge.IsInChallenge = true;
        SaveManager.BeginVisit("Quor37", "Quor37_Cellar");
        CurrentActiveChallenge.Clear();
        _game.Open(number);
        Assert.Equal((3, level), (_game.Host.GetCurrentEarnedCoinsPuzzleState(), _game.Stall.Level));
        Assert.InRange(level, 3, 4);
    }

    [Fact]
    public void Each_small_game_keeps_its_level_although_a_file_is_damaged()
    {
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(7);
        _game.Manager.OpenHomePage();
        _game.Open(5);
        Assert.Equal(1, _game.Stall.Level);
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(3);
        foreach (string file in Directory.GetFiles(Path.Combine(_game.Folder, "Earned Coins"), "Sister*"))
            File.WriteAllText(file, "?");
        _game.Restart();
        Assert.Equal(3, _game.Stall.Level); // It was restored from the copy.
        _game.Manager.OpenHomePage();
        _game.Open(1);
        Assert.Equal(7, _game.Stall.Level);
    }
}
