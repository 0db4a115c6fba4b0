using Engine;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The result page that comes after a level, with the stars, coins and keys that the level brings.</summary>
public sealed class ResultTests : IDisposable
{
    private readonly MenuGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;
    private ChapterProgress Chapter => _game.Hub.levelData[EnumLevelCategory.Quor37]!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_faster_result_brings_more_stars_and_a_slower_one_takes_none_away()
    {
        (int Seconds, int Stars, int Score, string Missing)[] table =
            [(1801, 1, 5000, "30"), (1201, 2, 10000, "20"), (1800, 2, 10000, "20"), (1200, 3, 20000, ""), (5000, 1, 5000, "30")];
        int best = 0;
        Chapter.HintRewardGiven[0] = true;
        foreach ((int seconds, int stars, int score, string missing) in table)
        {
            Finish(seconds);
            best = Math.Max(best, stars);
            Player.Wait(6);
            Assert.Equal(score, new CongratulationPage().ConvertTimeToScore(seconds));
            Assert.Equal(stars < 3, _game.Node("NextStar").IsShown);
            Assert.Contains(missing, Text("NextStar"), StringComparison.Ordinal);
            Assert.Equal(stars, Player.Find("StarAnimPage/Won")!.Children.Count(star => star.IsShown));
            Assert.Equal((best, best, $"{best}"), (Chapter.LevelStars[0], Data.TotalStarCount, Text("StarCountText")));
            if (Player.App.Scenes.IsOpen(UtilityData.popSceneName))
                Player.Tap("No");
        }
    }

    [Fact]
    public void A_skipped_level_brings_no_stars_and_no_coins()
    {
        Data.congratulationPageId = 1;
        Finish(100);
        Player.Wait(4);
        Assert.Equal((false, 0, 0, false), (_game.Node("NextStar").IsShown, Data.TotalStarCount, Data.GoldCoinCount, Chapter.HintRewardGiven[0]));
        Assert.Equal(LocalizationManager.Localize("Result_Skipped"), Text("Page/Title"));
    }

    [Fact]
    public void Stars_are_counted_even_if_the_page_has_no_labels()
    {
        (Data.CurrentLevel, Data.CurrentLevelCategory, Data.lastLevelCompletedTime) = (716, EnumLevelCategory.Quor37, 100);
        new CongratulationPage().SetCurrentLevelScore();
        Assert.Equal(3, Data.TotalStarCount);
    }

    [Fact]
    public void A_touch_on_the_number_of_keys_opens_the_exchange_which_leads_back()
    {
        FinishEarlierLevels();
        Finish(100);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        Player.Tap("KeyTotal");
        Player.Press(Key.Escape);
        Player.UntilTouchable("KeyTotal");
    }

    [Fact]
    public void New_players_do_not_see_keys_stars_and_recommendations_that_they_cannot_use_yet()
    {
        string[] all = ["KeyTotal", "KeyUse", "StarTotal", "StarUse", "KeyClaim", "reviewObj", "Page/MorePlay/Tile"];
        Finish(100);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        Player.Wait(6);
        Assert.DoesNotContain(all, name => _game.Node(name).IsShown);

        FinishEarlierLevels();
        Finish(100, 719);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        Player.UntilTouchable("TakeKey");
        Assert.Equal(["KeyTotal", "KeyUse", "KeyClaim", "Page/MorePlay/Tile"], all.Where(name => _game.Node(name).IsShown));
        Player.Tap("TakeKey");
        Player.UntilTouchable("reviewYesBtn");
        Player.Wait(5); // By then, the key has flown to the counter.
        Assert.Equal(["KeyTotal", "KeyUse", "reviewObj", "Page/MorePlay/Tile"], all.Where(name => _game.Node(name).IsShown));

        Data.TotalStarCount = 12;
        Finish(100, 719);
        Player.Wait(5);
        Player.Tap("StarTotal");
        Player.UntilTouchable("Ballast/Back");
    }

    [Theory]
    [InlineData(3, 0, true, false)]
    [InlineData(3, 5, true, true)]
    [InlineData(9, 5, false, false)] // After nine levels, the player knows it.
    [InlineData(9, 10, true, true)] // Ten silver keys can be exchanged for a key.
    public void Keys_are_explained_until_the_player_knows_them_or_when_enough_silver_ones_are_there(int levels, int silverKeys, bool isTold, bool isSilverCounted)
    {
        FinishEarlierLevels(levels);
        Data.SilverKeyCount = silverKeys;
        Finish(100);
        Assert.Equal((isTold, isSilverCounted, $"{silverKeys}"), (_game.Node("KeyUse").IsShown, _game.Node("SilverKeyCountText").IsShown, Text("SilverKeyCountText")));
    }

    [Fact]
    public void A_running_pass_shows_how_long_it_lasts()
    {
        Finish(100);
        Assert.False(_game.Node("PackTimer").IsShown);
        _game.Hub.PurchaseOffer5Hr();
        Player.Wait(1);
        Assert.Equal((true, "05:00:00"), (_game.Node("PackTimer").IsShown, Text("Page/UnderStars/PackTimer/Time")));

        Data.PackTimer = 100_000;
        var level = new GameManager { PackTimerText = new Label(), Timer = Data.PackTimer };
        level.SetTimerText();
        Assert.Equal("27:46:40", level.PackTimerText.Text); // More than a day is also shown in hours.
    }

    [Fact]
    public void The_finished_level_and_its_coins_are_saved_in_the_account_before_the_page_is_left()
    {
        using var game = new NewPlayerGame(hasServer: true);
        game.Player.Tap("Accept");
        game.Player.Tap("Confirm");
        game.Player.Tap("DifficultyBeginnerButton");
        game.Player.Tap("Dusk/Sheet/Done");
        game.WaitFor(() => game.Hub.Account.IsSignedIn && !GooglePlaySaveManager.isSaving);

        (game.Hub.gameData.CurrentLevel, game.Hub.gameData.CurrentLevelCategory) = (735, EnumLevelCategory.Quor37);
        game.Hub.UpdateLevelStateOnComplete();
        game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        game.Player.Tap("FinalLevelObject/Bowed");
        game.Player.Wait(6);
        game.WaitFor(() => !GooglePlaySaveManager.isSaving);

        (GameData? purse, LevelData? levels) = (null, null);
        GooglePlaySaveManager.LoadGameData(copy => purse = copy);
        GooglePlaySaveManager.LoadLevelData(copy => levels = copy);
        game.WaitFor(() => purse != null && levels != null);
        Assert.NotSame(game.Hub.levelData, levels);
        Assert.Equal((1, game.Hub.gameData.GoldCoinCount), (levels!.CompletedIn(EnumLevelCategory.Quor37), purse!.GoldCoinCount));

        game.Hub.AddGoldCoinCount(7, 0); // As if they were won in a small game.
        game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        game.Player.UntilTouchable("Play");
        game.WaitFor(() => !GooglePlaySaveManager.isSaving);
        purse = null;
        GooglePlaySaveManager.LoadGameData(copy => purse = copy);
        game.WaitFor(() => purse != null);
        Assert.Equal(game.Hub.gameData.GoldCoinCount, purse!.GoldCoinCount);
    }

    /// <param name="isElsewhere">Whether the player has entered another level meanwhile, because the page couldn't be opened.</param>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void After_a_restart_the_result_page_comes_if_the_player_has_not_seen_it_yet(bool isKilled, bool isElsewhere)
    {
        using var game = new NewPlayerGame();
        EnterFirstLevel(game);
        game.Find<Quor_Common.TimerManager>().Timer = 1500; // This time brings two stars.
        game.Find<Korb_Mirel.GameManager>().SkipLevel();
        Assert.Equal("Quor_716", game.Scene);
        int gold = game.Hub.gameData.GoldCoinCount;

        if (isElsewhere)
            game.Hub.gameData.CurrentLevel = 717;
        game.Player.Restart(isKilled);
        game.Player.Tap("CommonClaimRewardObject/Panel/Yes");
        game.Player.Wait(5);
        game.Player.Restart(isKilled);
        game.Player.UntilTouchable("Play"); // The result page doesn't come again.
        GameData data = game.Hub.gameData;
        Assert.Equal((2, gold + 5, 1, 2), (data.TotalStarCount, data.GoldCoinCount, data.KeyCount, game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelStars[0]));
        Assert.Equal([716], data.LevelsCompleted);
    }

    /// <param name="hasRoomAgain">Whether the player makes room before the game is killed.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void On_a_nearly_full_disk_on_which_only_smaller_files_fit_no_reward_is_lost(bool hasRoomAgain)
    {
        using var game = new NewPlayerGame();
        EnterFirstLevel(game);
        int gold = game.Hub.gameData.GoldCoinCount;
        game.Find<Quor_Common.TimerManager>().Timer = 1500; // This time brings two stars.
        game.Find<Korb_Mirel.GameManager>().SkipLevel();
        var disk = new FullDisk(game, DataManager.saveFileName);
        game.Player.UntilTouchable("CommonClaimRewardObject/Panel/Yes");
        if (hasRoomAgain)
        {
            disk.Dispose();
            game.Hub.SaveGameData();
        }
        else
        {
            game.Player.App.Ended += disk.Dispose;
        }

        game.Player.Restart();
        if (!hasRoomAgain)
            game.Player.Tap("CommonClaimRewardObject/Panel/Yes"); // The result page comes again.
        game.Player.Wait(5);
        GameData data = game.Hub.gameData;
        Assert.Equal((2, gold + 5, 2), (data.TotalStarCount, data.GoldCoinCount, game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelStars[0]));
    }

    [Fact]
    public void After_a_kill_between_any_two_saves_the_level_brings_exactly_its_reward()
    {
        using var game = new NewPlayerGame();
        EnterFirstLevel(game);
        int gold = game.Hub.gameData.GoldCoinCount;
        var states = new SavedStates(game);
        game.Find<Quor_Common.TimerManager>().Timer = 1500; // This time brings two stars.
        game.Find<Korb_Mirel.GameManager>().SkipLevel();
        game.Player.UntilTouchable("CommonClaimRewardObject/Panel/Yes");

        bool isOver = false;
        for (int state = 0, all = states.Saves.Count; state < all; state++)
        {
            states.RestartFrom(state);
            game.Player.Until(() => game.Scene is UtilityData.congratulationPage or UtilityData.newMainMenuSceneName);
            game.Player.Wait(4); // By then, the stars have been shown.
            if (game.Player.FindTouchable("CommonClaimRewardObject/Panel/Yes") != null)
                game.Player.Tap("CommonClaimRewardObject/Panel/Yes");
            game.Player.Wait(2);
            GameData data = game.Hub.gameData;
            ChapterProgress chapter = game.Hub.levelData[EnumLevelCategory.Quor37]!;
            isOver |= chapter.LevelCompleted[0] == UtilityData.COMPLETED_STATE;
            if (!isOver)
                continue; // In this state, the level isn't finished yet.
            Assert.Equal((2, gold + 5, 1, 2, UtilityData.COMPLETED_STATE, 717),
                (data.TotalStarCount, data.GoldCoinCount, data.KeyCount, chapter.LevelStars[0], chapter.LevelCompleted[0], chapter.CurrentLevel));
        }

        Assert.True(isOver);
    }

    [Theory]
    [InlineData(735, false, true, true, "Result_Chapter")]
    [InlineData(734, false, true, false, "Result_Title")]
    [InlineData(735, false, false, true, "Result_Title")]
    [InlineData(735, true, true, true, "Result_Chapter")]
    [InlineData(735, true, false, false, "Result_Skipped")]
    public void After_the_last_level_of_a_chapter_the_actors_take_a_bow(int level, bool isSkipped, bool areOthersDone, bool hasBow, string title)
    {
        FinishEarlierLevels();
        if (areOthersDone)
            Array.Fill(Chapter.LevelCompleted, UtilityData.COMPLETED_STATE, 0, 19);
        Data.congratulationPageId = isSkipped ? 1 : 0;
        Finish(100, level);
        Player.Wait(2);
        Assert.Equal(hasBow, Player.FindTouchable("FinalLevelObject/Bowed") != null);
        if (hasBow)
            Player.Tap("Bowed");
        Assert.Equal(LocalizationManager.Localize(title), Text("Page/Title"));
        if (isSkipped)
            return;
        if (!hasBow)
            Player.Tap("CommonClaimRewardObject/Panel/Yes"); // After the bow, the coins come without a dialog.
        Player.UntilTouchable("TakeKey");
        Assert.Equal(5, Data.GoldCoinCount);
    }

    [Fact]
    public void A_player_who_comes_back_to_the_result_of_a_chapters_last_level_sees_no_second_bow()
    {
        Finish(100, MenuGame.LastOfChapter);
        Player.Tap("Bowed");
        Player.Wait(6);
        GameLink.Open("game:minigame/1");
        Player.UntilTouchable("PierPlay");
        Player.Press(Key.Escape);
        Player.UntilTouchable("LastInternet");
        Assert.Equal(1, _game.Node("Page").Alpha);
    }

    [Fact]
    public void A_player_who_has_just_watched_an_advert_for_a_second_key_isnt_asked_whether_they_like_the_game()
    {
        FinishEarlierLevels();
        Finish(100);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        Player.UntilTouchable("TakeTwoKeys");
        _game.Hub.RewardedIntertitialAdsDoubleEvent?.Invoke();
        Player.Wait(3);
        Assert.Equal((2, false, false), (Data.KeyCount, _game.Node("KeyClaim").IsShown, _game.Node("reviewObj").IsShown));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_key_is_paid_even_if_the_player_leaves_without_taking_it(bool isOffered)
    {
        if (isOffered)
            FinishEarlierLevels();
        Finish(100);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        if (isOffered)
            Player.UntilTouchable("TakeKey");
        Player.Tap("Ways/Map");
        Player.UntilTouchable("Level1");
        Assert.Equal((1, 5), (Data.KeyCount, Data.GoldCoinCount));
    }

    [Fact]
    public void Many_quick_touches_bring_only_one_key()
    {
        FinishEarlierLevels();
        Finish(100);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        System.Numerics.Vector2 take = Player.TouchPoint(Player.UntilTouchable("TakeKey"))!.Value;
        for (int i = 0; i < 10; i++)
            Player.Tap(take);
        _game.Hub.RewardedIntertitialAdsDoubleEvent?.Invoke(); // An advert that ends only now must not bring another key.
        Assert.Equal(1, Data.KeyCount);
    }

    [Theory]
    [InlineData(25, 5)]
    [InlineData(65, 6)] // Halves are rounded to the even number.
    [InlineData(100, 10)]
    public void Finishing_a_level_for_the_first_time_gives_back_some_of_the_coins_spent_on_helps(int spent, int coins)
    {
        Chapter.HintSpent[0] = spent;
        Finish(100);
        System.Numerics.Vector2 collect = Player.TouchPoint(Player.UntilTouchable("CommonClaimRewardObject/Panel/Yes"))!.Value;
        Player.Tap(collect);
        Player.Tap(collect);
        Player.Wait(4);
        Assert.Equal((coins, $"{coins}"), (Data.GoldCoinCount, Text("GoldCoinCountText")));

        Finish(100);
        Player.Wait(4);
        Assert.Equal(coins, Data.GoldCoinCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Coins_and_the_key_are_paid_although_the_game_ends_before_they_were_taken(bool isKilled)
    {
        FinishEarlierLevels();
        Finish(100);
        Player.UntilTouchable("CommonClaimRewardObject/Panel/Yes");
        Player.Restart(isKilled);
        Player.Wait(1);
        Assert.Equal((5, 1), (Data.GoldCoinCount, Data.KeyCount));
        Finish(100);
        Player.Wait(4);
        Assert.Equal((5, 0), (Data.GoldCoinCount, Data.PromisedCoins));
    }

    [Theory]
    [InlineData("NextInternet", "Quor_717", 717)]
    [InlineData("ResetInternet", "Quor_716", 716)]
    [InlineData("HomeInternet", "NewMainMenu", 716)]
    [InlineData("Map", "NewMainMenu", 716)]
    public void A_double_click_on_a_button_of_the_page_opens_its_scene_once(string button, string scene, int level)
    {
        Chapter.HintRewardGiven[0] = true;
        Finish(100);
        int opened = 0;
        Player.App.Scenes.Loaded += _ => opened++;
        System.Numerics.Vector2 place = Player.TouchPoint(Player.UntilTouchable(button))!.Value;
        Player.Tap(place);
        Player.Tap(place);
        Player.Wait(3);
        Assert.Equal((scene, 1), (_game.Scene, opened));
        Assert.Equal((level, scene == "NewMainMenu" ? 0 : 1), (Data.CurrentLevel, Data.isPlayerInLevel));
        if (scene == UtilityClass.GetCurrentSceneName(level))
            Assert.Equal($"Words of {level}", LocalizationManager.Localize(MenuGame.KeyOf(level)));
        if (scene == "NewMainMenu")
            Assert.Equal(button == "Map", _game.Node("Map").IsShown);
    }

    [Fact]
    public void The_twenty_fifth_finished_level_is_celebrated_once_and_not_over_the_store()
    {
        _game.FinishLevels(24, EnumLevelCategory.Quor1);
        Chapter.HintRewardGiven[0] = true;
        _game.Hub.userData.Rename("Ada");
        Finish(100);
        Player.Tap("Gold");
        Player.Wait(4);
        Assert.False(_game.Node("levelCompletedObj").IsShown);
        Player.Press(Key.Escape);
        Player.UntilTouchable("levelCompletedObj");
        Assert.Contains("25", Text("levelCompletedObj/Panel/Title"));
        Assert.Equal("Ada", Text("UserNameText"));
        Player.Press(Key.Escape);
        Player.UntilTouchable("NextInternet");
        Finish(100);
        Player.Wait(5);
        Player.UntilTouchable("NextInternet");
        Assert.False(_game.Node("levelCompletedObj").IsShown);
    }

    [Fact]
    public void After_the_last_level_the_button_leads_to_the_map()
    {
        Chapter.HintRewardGiven[MenuGame.LastOfChapter - 716] = true;
        Finish(100, level: MenuGame.LastOfChapter);
        Player.Tap("Bowed");
        Player.Tap("LastInternet");
        Player.UntilTouchable("Map/Back");
    }

    [Fact]
    public void A_friends_challenge_counts_neither_as_a_finished_level_nor_for_stars_and_coins()
    {
        CurrentActiveChallenge.IsInChallenge = true;
        CurrentActiveChallenge.CurrentChallenge = new ChallengeFriends { LevelNo = 716, TargetTimer = 20 };
        Data.CurrentLevel = 716;
        Data.lastLevelCompletedTime = 20;
        _game.Open(UtilityData.congratulationPage);
        Player.Wait(5);
        Player.Tap("ChallengeFriendsCongratsPanel/HomeButton");
        Player.Wait(1);
        Assert.Equal((0, 0, 0, 0), (Data.GoldCoinCount, Data.TotalStarCount, Data.LevelsCompleted.Count, Chapter.LevelStars[0]));
        Assert.False(Chapter.HintRewardGiven[0]);
    }

    [Fact]
    public void Escape_answers_only_the_dialog_on_top()
    {
        Finish(100);
        _game.Hub.EscapeGame();
        Player.UntilTouchable("QuitGamePanel");
        Player.Wait(5); // By then, the dialog with the coins is shown below it.
        Player.Press(Key.Escape);
        Player.Wait(1);
        Assert.Equal((5, false), (Data.PromisedCoins, Player.App.Scenes.IsOpen(UtilityData.popSceneName)));
    }

    private string Text(string label) => _game.Node(label).Get<Label>()!.Text;

    /// <summary>Marks some levels as finished, so that the player doesn't count as new.</summary>
    private void FinishEarlierLevels(int levels = 3) => _game.FinishLevels(levels, EnumLevelCategory.Quor1);

    /// <summary>Finishes a level in this time, and opens the result page.</summary>
    private void Finish(int seconds, int level = 716)
    {
        (Data.CurrentLevel, Data.CurrentLevelCategory, Data.lastLevelCompletedTime) = (level, EnumLevelCategory.Quor37, seconds);
        _game.Hub.UpdateLevelStateOnComplete();
        _game.Hub.SaveGameData();
        _game.Open(UtilityData.congratulationPage);
    }

    private static void EnterFirstLevel(NewPlayerGame game)
    {
        game.Player.Tap("Accept");
        game.Player.Tap("Confirm");
        game.Player.Tap("DifficultyBeginnerButton");
        game.Player.Tap("Dusk/Sheet/Done");
        game.Player.Tap("Play");
        game.Player.Until(() => game.Scene == "Quor_716", "the first level");
        game.Player.Wait(1);
    }
}
