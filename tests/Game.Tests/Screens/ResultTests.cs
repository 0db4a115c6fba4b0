using Engine;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The page after a level.</summary>
public sealed class ResultTests : IDisposable
{
    private readonly MenuGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;
    private ChapterProgress Chapter => _game.Hub.levelData[EnumLevelCategory.Quor37]!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Quick_players_get_more_stars_and_none_are_lost()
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
    public void A_skipped_level_brings_nothing()
    {
        Data.congratulationPageId = 1;
        Finish(100);
        Player.Wait(4);
        Assert.Equal((false, 0, 0, false), (_game.Node("NextStar").IsShown, Data.TotalStarCount, Data.GoldCoinCount, Chapter.HintRewardGiven[0]));
        Assert.Equal(LocalizationManager.Localize("Result_Skipped"), Text("Page/Title"));
    }

    [Fact]
    public void Stars_count_though_nothing_shows_them()
    {
        (Data.CurrentLevel, Data.CurrentLevelCategory, Data.lastLevelCompletedTime) = (716, EnumLevelCategory.Quor37, 100);
        new CongratulationPage().SetCurrentLevelScore();
        Assert.Equal(3, Data.TotalStarCount);
    }

    [Fact]
    public void The_keys_lead_to_where_they_are_exchanged()
    {
        KnowTheGame();
        Finish(100);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        Player.Tap("KeyTotal");
        Assert.True(_game.Node("StorePage/Exchange").IsShown);
    }

    [Fact]
    public void Newcomers_find_only_what_is_of_use_to_them()
    {
        string[] all = ["KeyTotal", "KeyUse", "StarTotal", "StarUse", "KeyClaim", "reviewObj", "Page/MorePlay/Tile"];
        Finish(100);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        Player.Wait(6);
        Assert.DoesNotContain(all, name => _game.Node(name).IsShown);

        KnowTheGame();
        Finish(100, 719);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        Player.UntilTouchable("TakeKey");
        Assert.Equal(["KeyTotal", "KeyUse", "KeyClaim", "Page/MorePlay/Tile"], all.Where(name => _game.Node(name).IsShown));
        Player.Tap("TakeKey");
        Player.UntilTouchable("reviewYesBtn");
        Assert.False(_game.Node("KeyClaim").IsShown);

        Data.TotalStarCount = 12;
        Finish(100, 719);
        Player.Wait(5);
        Player.Tap("StarTotal");
        Player.UntilTouchable("Ballast/Back");
    }

    [Theory]
    [InlineData(3, 0, true, false)]
    [InlineData(3, 5, true, true)]
    [InlineData(9, 5, false, false)] // The player knows by now.
    [InlineData(9, 10, true, true)] // They make a key.
    public void What_keys_are_is_told_beside_them(int levels, int silverKeys, bool isTold, bool isSilverCounted)
    {
        KnowTheGame(levels);
        Data.SilverKeyCount = silverKeys;
        Finish(100);
        Assert.Equal((isTold, isSilverCounted, $"{silverKeys}"), (_game.Node("KeyUse").IsShown, _game.Node("SilverKeyCountText").IsShown, Text("SilverKeyCountText")));
    }

    [Fact]
    public void A_running_pass_shows_its_clock()
    {
        Finish(100);
        Assert.False(_game.Node("PackTimer").IsShown);
        _game.Hub.PurchaseOffer5Hr();
        Player.Wait(1);
        Assert.Equal((true, "05:00:00"), (_game.Node("PackTimer").IsShown, Text("PackTimerText")));

        Data.PackTimer = 100_000;
        var level = new GameManager { PackTimerText = new Label(), Timer = Data.PackTimer };
        level.SetTimerText();
        Assert.Equal("27:46:40", level.PackTimerText.Text); // Hours of more than a day, too.
    }

    [Fact]
    public void The_account_knows_the_level_and_its_coins_before_the_page_is_left()
    {
        using var game = new NewPlayerGame(hasHarbour: true);
        game.Player.Tap("Accept");
        game.Player.Tap("Confirm");
        game.Player.Tap("DifficultyBeginnerButton");
        game.Player.Tap("Dusk/Sheet/Done");
        game.WaitFor(() => game.Hub.Account.IsSignedIn && !GooglePlaySaveManager.isSaving);

        (game.Hub.gameData.CurrentLevel, game.Hub.gameData.CurrentLevelCategory) = (735, EnumLevelCategory.Quor37);
        game.Hub.UpdateLevelStateOnComplete();
        game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        game.Player.Tap("FinalLevelObject/Bowed");
        game.Player.Tap("CommonClaimRewardObject/Panel/Yes");
        game.Player.Wait(4);
        game.WaitFor(() => !GooglePlaySaveManager.isSaving);

        (GameData? purse, LevelData? levels) = (null, null);
        GooglePlaySaveManager.LoadGameData(copy => purse = copy);
        GooglePlaySaveManager.LoadLevelData(copy => levels = copy);
        game.WaitFor(() => purse != null && levels != null);
        Assert.NotSame(game.Hub.levelData, levels);
        Assert.Equal((1, game.Hub.gameData.GoldCoinCount), (levels!.CompletedIn(EnumLevelCategory.Quor37), purse!.GoldCoinCount));

        game.Hub.AddGoldCoinCount(7, 0); // As under the pier.
        game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        game.Player.UntilTouchable("Play");
        game.WaitFor(() => !GooglePlaySaveManager.isSaving);
        purse = null;
        GooglePlaySaveManager.LoadGameData(copy => purse = copy);
        game.WaitFor(() => purse != null);
        Assert.Equal(game.Hub.gameData.GoldCoinCount, purse!.GoldCoinCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_level_keeps_its_result_though_the_game_ends_before_it_is_seen(bool isKilled)
    {
        using var game = new NewPlayerGame();
        EnterFirstLevel(game);
        game.Find<Quor_Common.TimerManager>().Timer = 1500; // Two stars' worth.
        game.Find<Korb_Mirel.GameManager>().SkipLevel();
        Assert.Equal("Quor_716", game.Scene);
        int gold = game.Hub.gameData.GoldCoinCount;

        game.Player.Restart(isKilled);
        game.Player.Tap("CommonClaimRewardObject/Panel/Yes");
        game.Player.Wait(5);
        game.Player.Restart(isKilled);
        game.Player.UntilTouchable("Play"); // It comes once.
        GameData data = game.Hub.gameData;
        Assert.Equal((2, gold + 5, 1, 2), (data.TotalStarCount, data.GoldCoinCount, data.KeyCount, game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelStars[0]));
        Assert.Equal([716], data.LevelsCompleted);
    }

    [Fact]
    public void A_level_brings_the_same_whichever_file_is_the_last_that_is_written()
    {
        using var game = new NewPlayerGame();
        EnterFirstLevel(game);
        int gold = game.Hub.gameData.GoldCoinCount;
        var states = new SavedStates(game);
        game.Find<Quor_Common.TimerManager>().Timer = 1500; // Two stars' worth.
        game.Find<Korb_Mirel.GameManager>().SkipLevel();
        game.Player.UntilTouchable("CommonClaimRewardObject/Panel/Yes");

        bool isOver = false;
        for (int state = 0, all = states.Saves.Count; state < all; state++)
        {
            states.Return(state);
            game.Player.Until(() => game.Scene is UtilityData.congratulationPage or UtilityData.newMainMenuSceneName);
            game.Player.Wait(4); // The stars come first.
            if (game.Player.FindTouchable("CommonClaimRewardObject/Panel/Yes") != null)
                game.Player.Tap("CommonClaimRewardObject/Panel/Yes");
            game.Player.Wait(2);
            GameData data = game.Hub.gameData;
            ChapterProgress chapter = game.Hub.levelData[EnumLevelCategory.Quor37]!;
            isOver |= chapter.LevelCompleted[0] == UtilityData.COMPLETED_STATE;
            if (!isOver)
                continue; // The level still waits for its last step.
            Assert.Equal((2, gold + 5, 1, 2, UtilityData.COMPLETED_STATE, 717),
                (data.TotalStarCount, data.GoldCoinCount, data.KeyCount, chapter.LevelStars[0], chapter.LevelCompleted[0], chapter.CurrentLevel));
        }

        Assert.True(isOver);
    }

    [Theory]
    [InlineData(735, true)]
    [InlineData(734, false)]
    public void A_chapter_ends_with_the_company_before_the_curtain(int level, bool isLast)
    {
        KnowTheGame();
        Finish(100, level);
        Player.Wait(2);
        Assert.Equal(isLast, Player.FindTouchable("FinalLevelObject/Bowed") != null);
        if (isLast)
            Player.Tap("Bowed");
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        Player.UntilTouchable("TakeKey");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_without_taking_the_key_has_it(bool isOffered)
    {
        if (isOffered)
            KnowTheGame();
        Finish(100);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        if (isOffered)
            Player.UntilTouchable("TakeKey");
        Player.Tap("Ways/Map");
        Player.UntilTouchable("Level1");
        Assert.Equal((1, 5), (Data.KeyCount, Data.GoldCoinCount));
    }

    [Fact]
    public void A_level_has_one_key_to_take()
    {
        KnowTheGame();
        Finish(100);
        Player.Tap("CommonClaimRewardObject/Panel/Yes");
        System.Numerics.Vector2 take = Player.TouchPoint(Player.UntilTouchable("TakeKey"))!.Value;
        for (int i = 0; i < 10; i++)
            Player.Tap(take);
        _game.Hub.RewardedIntertitialAdsDoubleEvent?.Invoke(); // A card that was still on its way.
        Assert.Equal(1, Data.KeyCount);
    }

    [Theory]
    [InlineData(25, 5)]
    [InlineData(65, 6)] // Halves go to the even side.
    [InlineData(100, 10)]
    public void The_first_time_gives_coins_back_once(int spent, int coins)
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
    public void Coins_and_the_key_arrive_though_the_game_ends_before_they_are_taken(bool isKilled)
    {
        KnowTheGame();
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
    public void Every_way_leads_on_once(string button, string scene, int level)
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
    public void Many_finished_levels_are_celebrated_once()
    {
        Array.Fill(_game.Hub.levelData[EnumLevelCategory.Quor1]!.LevelCompleted, UtilityData.COMPLETED_STATE, 0, 24);
        Chapter.HintRewardGiven[0] = true;
        Finish(100);
        Player.UntilTouchable("levelCompletedObj");
        Assert.Contains("25", Text("levelCompletedObj/Panel/Title"));
        Player.Press(Key.Escape);
        Player.UntilTouchable("NextInternet");
        Finish(100);
        Player.Wait(5);
        Player.UntilTouchable("NextInternet");
        Assert.False(_game.Node("levelCompletedObj").IsShown);
    }

    [Fact]
    public void After_the_last_level_that_there_is_comes_the_map()
    {
        Chapter.HintRewardGiven[MenuGame.LastOfChapter - 716] = true;
        Finish(100, level: MenuGame.LastOfChapter);
        Player.Tap("Bowed");
        Player.Tap("LastInternet");
        Player.UntilTouchable("Map/Back");
    }

    [Fact]
    public void A_friends_challenge_is_no_victory_of_ones_own()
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
    public void Escape_answers_the_question_on_top()
    {
        Finish(100);
        _game.Hub.EscapeGame();
        Player.UntilTouchable("QuitGamePanel");
        Player.Wait(5); // The coins of the first time have come under it.
        Player.Press(Key.Escape);
        Player.Wait(1);
        Assert.Equal((5, false), (Data.PromisedCoins, Player.App.Scenes.IsOpen(UtilityData.popSceneName)));
    }

    private string Text(string label) => _game.Node(label).Get<Label>()!.Text;

    private void KnowTheGame(int levels = 3) => Array.Fill(_game.Hub.levelData[EnumLevelCategory.Quor1]!.LevelCompleted, UtilityData.COMPLETED_STATE, 0, levels);

    /// <summary>As a level ends.</summary>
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
