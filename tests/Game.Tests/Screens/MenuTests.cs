using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The main menu and the map of levels.</summary>
public sealed class MenuTests : IDisposable
{
    private readonly MenuGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_double_click_on_Play_opens_the_first_level_once()
    {
        int opened = 0;
        Player.App.Scenes.Loaded += _ => opened++;
        Vector2 play = Player.TouchPoint(Player.UntilTouchable("Play"))!.Value;
        Player.Tap(play);
        Player.Tap(play);
        Player.Until(() => _game.Scene == "Quor_716");
        Player.Wait(3);

        Assert.Equal(1, opened);
        Assert.Equal((716, 716, 1, UtilityData.LOADLEVELOFFLINEID), (Data.CurrentLevel, Data.currentlyPlayingLevel, Data.isPlayerInLevel, Data.loadingPageId));
        Assert.Equal(UtilityData.CURRENTLY_PLAYING_STATE, _game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelState[0]);
    }

    [Fact]
    public void A_new_player_gets_the_welcome_coins_once()
    {
        Data.StartingWelcomeBonusClaimed = false;
        _game.Open(UtilityData.newMainMenuSceneName);
        Player.Tap("Tag/Take");
        Player.Wait(3);
        _game.Restart();
        Assert.Equal((DataManager.WelcomeCoins, false), (Data.GoldCoinCount, _game.Node("Home/Welcome/Tag").IsShown));
    }

    [Fact]
    public void The_menus_buttons_are_there_after_a_page_was_opened_while_they_arrived()
    {
        UtilityData.isStart = false;
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.Wait(0.25f);
        MainMenuPage menu = _game.Find<MainMenuPage>();
        menu.LoadPierPanel();
        Player.Wait(1);
        menu.ClosePierPanel();
        Player.Wait(1);
        Assert.NotNull(Player.FindTouchable("Ways/Play"));
        Assert.Equal(1, _game.Node("Home/Title").Alpha);
    }

    [Fact]
    public void A_small_games_download_that_ends_while_its_page_is_closed_shows_no_progress_afterwards()
    {
        Player.Tap("OpenPier");
        _game.Hub.MiniGamesProgressUpdater?.Invoke(16, 0.5f);
        Assert.True(Player.Find("Game16/Rolling/Bar")!.IsShown);
        Player.Tap("Pier/Back");
        _game.Hub.DownloadCompleted?.Invoke(16, true);
        Player.Tap("OpenPier");
        Assert.False(Player.Find("Game16/Rolling/Bar")!.IsShown);
    }

    [Fact]
    public void A_double_click_presses_nothing_on_the_page_that_the_first_click_has_opened()
    {
        ClickTwice("OpenSettings");
        Assert.True(_game.Node("Settings").IsShown);
        Player.Press(Key.Escape);

        Player.Tap("OpenChapters");
        ClickTwice("Chapter2"); // Lies below the panel of the page that it opens.
        Assert.True(_game.Node("Story").IsShown);
        Player.Press(Key.Escape);
        Player.Tap("Chapter37");
        ClickTwice("ST_PlayBtn"); // Level 6 lies below.
        Assert.False(_game.Node("Ahead").IsShown);
        ClickTwice("Level4");
        Assert.Equal((true, UtilityData.newMainMenuSceneName), (_game.Node("Ahead").IsShown, _game.Scene));
        ClickTwice("Ahead/Panel/Close"); // Level 20 lies below.
        Assert.False(_game.Node("Ahead").IsShown);

        void ClickTwice(string name)
        {
            Vector2 place = Player.TouchPoint(Player.UntilTouchable(name))!.Value;
            Player.Tap(place);
            Player.Wait(0.12f);
            Player.Tap(place);
            Player.Wait(1);
        }
    }

    [Theory]
    [InlineData(1, "Map")]
    [InlineData(UtilityData.MenuOnPier, "Pier")]
    public void Only_the_music_of_the_page_that_is_shown_is_heard(int id, string page)
    {
        _game.Open("Quor_716");
        UtilityData.mainMenuId = id;
        _game.Open(UtilityData.newMainMenuSceneName);
        Assert.Equal((true, false), (IsHeard(page), IsHeard("View/Theme")));
        Player.Press(Key.Escape);
        Player.Wait(1);
        Assert.Equal((false, true), (IsHeard(page), IsHeard("View/Theme")));
    }

    [Theory]
    [InlineData("ToWheel", "FreeWheelPage", "Gold", "Pennies")]
    [InlineData("ToDrawers", "Ballast", "Skips", "Skips")]
    [InlineData("ToBox", "Box", "Keys", "Keys")]
    public void Counters_on_the_pages_beside_the_store_lead_to_what_it_sells_of_them(string door, string page, string counter, string shelf)
    {
        Player.Tap("Shop");
        Player.Tap(door);
        Player.Tap($"{page}/{counter}");
        Player.Wait(0.5f);
        Assert.Equal((false, true), (_game.Node($"StorePage/{page}").IsShown, _game.Node("StorePage").Child(shelf)!.IsShown));
    }

    [Fact]
    public void The_map_counts_keys_once_there_are_enough_to_use_and_then_until_the_last_is_spent()
    {
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Assert.Equal((false, false), Shown(2, 9));
        Assert.Equal((true, true), Shown(3, 10));
        _game.Hub.SaveGameData();
        _game.Hub.LoadGameData();
        Assert.Equal((true, true), Shown(1, 1));
        Assert.Equal((false, false), Shown(0, 0));

        (bool Keys, bool SilverKeys) Shown(int keys, int silverKeys)
        {
            (Data.KeyCount, Data.SilverKeyCount) = (keys, silverKeys);
            _game.Hub.InvokeUIUpdate();
            return (_game.Node("Map/Purse/Keys").IsShown, _game.Node("Map/Purse/SilverKeys").IsShown);
        }
    }

    [Theory]
    [InlineData("StarsUse")]
    [InlineData("PierStars")]
    public void On_the_pier_the_stars_lead_to_the_drawers_that_they_open_and_back(string touched)
    {
        Player.Tap("OpenPier");
        Player.Tap(touched);
        Player.Tap("Ballast/Back");
        Player.Tap("StorePage/Back");
        Player.UntilTouchable("Pier/Back");
    }

    [Fact]
    public void Progress_that_comes_back_from_the_account_is_also_shown_if_a_small_game_was_chosen()
    {
        Player.Tap("OpenPier");
        Player.Tap("Game1");
        _game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelCompleted[0] = UtilityData.COMPLETED_STATE;
        _game.Hub.InvokeUIUpdate();
        Assert.Equal("1/20", _game.Node("progressText").Get<Label>()!.Text);
    }

    [Fact]
    public void Entering_a_level_also_changes_the_current_chapter()
    {
        Data.CurrentLevelCategory = EnumLevelCategory.Quor8;
        _game.Node("Loading").Get<LoadingPage>()!.EnterLevel(717);
        Assert.Equal((EnumLevelCategory.Quor37, 717), (Data.CurrentLevelCategory, _game.Hub.levelData[EnumLevelCategory.Quor37]!.CurrentLevel));
    }

    [Fact]
    public void A_future_chapter_can_be_looked_at_but_not_played()
    {
        Player.Tap("OpenChapters");
        for (int notch = 0; notch < 30 && Player.FindTouchable("Chapter8") == null; notch++) // The more chapters have levels, the further down this one is.
        {
            Player.Wheel(Player.PointOf("LevelChaptersScrollRect"), -1);
            Player.Wait(0.2f);
        }

        Player.Tap("Chapter8");
        // How many levels it will have isn't known yet.
        Assert.Equal((true, false), (_game.Node("ST_Coming").IsShown, _game.Find<MainMenuUpdated>().ST_NumberOfLevelsText!.Node.IsShown));
        Assert.False(_game.Node("ST_PlayBtn").IsShown);
        Player.Press(Key.Escape);
        Assert.Equal(EnumLevelCategory.Quor37, Data.CurrentLevelCategory);

        Player.Tap("Chapter37");
        Player.Tap("ST_PlayBtn");
        Player.Tap("Achieved");
        Player.UntilTouchable("AchievementsPage/Back");
        Player.Press(Key.Escape);
        Assert.Equal((true, false), (_game.Node("Map").IsShown, _game.Node("Home").IsShown));
    }

    [Fact]
    public void Opening_a_later_level_asks_first_and_Play_then_leads_there()
    {
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Player.Tap("Level5");
        Player.Tap("Ahead/Panel/No");
        Player.Tap("Level3");
        Player.Tap("Ahead/Panel/Yes");
        Player.Until(() => _game.Scene == "Quor_718");

        _game.Restart();
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Player.Tap("Level3"); // The question doesn't come for a level that was opened before.
        Player.Until(() => _game.Scene == "Quor_718");

        _game.Restart();
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Quor_718");
        _game.Hub.UpdateLevelStateOnComplete();
        _game.Restart();
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Quor_719");
    }

    [Fact]
    public void The_credits_scroll_by_themselves_unless_they_are_held()
    {
        Player.Tap("OpenSettings");
        Player.Tap("Credits");
        Node roll = Player.UntilTouchable("Credits/Panel/Window").FindNode("Roll")!;
        Assert.True(roll.FindNode("Chapter37")!.IsShown);
        Player.Wait(3);
        Player.App.Pointer.Press(Vector2.Zero);
        Player.Wait(0.1f);
        float held = roll.Position.Y;
        Player.Wait(1);
        Assert.Equal(held, roll.Position.Y);
        Player.App.Pointer.Release(Vector2.Zero);
        Player.Wait(1);
        Assert.True(roll.Position.Y > held);
    }

    [Fact]
    public void When_all_levels_are_finished_Play_shows_the_map()
    {
        ChapterProgress chapter = _game.Hub.levelData[EnumLevelCategory.Quor37]!;
        Array.Fill(chapter.LevelCompleted, UtilityData.COMPLETED_STATE, 0, MenuGame.LastOfChapter - 715);
        chapter.CurrentLevel = 717; // As if the first level had been played again.
        (Data.DailyGiftOffer.completed, Data.OneTimeRecommendedPopUp) = (true, false); // Otherwise these would open by themselves.
        Player.Tap("Play");
        Player.Wait(3);
        Assert.Equal((UtilityData.newMainMenuSceneName, true), (_game.Scene, _game.Node("Map").IsShown));
        Player.Tap("BestGame1"); // The map recommends small games.
        Player.UntilTouchable("PierPlay");
        _game.Open(UtilityData.newMainMenuSceneName);
        Player.Tap("Play");

        Player.Tap("Level3");
        Player.Until(() => _game.Scene == "Quor_718");
        _game.Restart(); // The level isn't finished this time.
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Quor_718");
    }

    [Fact]
    public void After_a_level_the_map_shows_its_stars_and_which_level_is_next()
    {
        Data.CurrentLevel = 716;
        _game.Hub.UpdateLevelStateOnComplete();
        _game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelStars[0] = 2;
        _game.Open("Quor_716");
        UtilityData.mainMenuId = 1;
        _game.Open(UtilityData.newMainMenuSceneName);

        Assert.True(_game.Node("Map").IsShown);
        Assert.Equal([true, true, false], _game.Node("Level1").FindNode("Stars")!.Children.Select(star => star.IsShown));
        Assert.Equal([false, true, false], new[] { "Level1", "Level2", "Level3" }.Select(level => _game.Node(level).FindNode("Here")!.IsShown));
        Assert.Equal("1", _game.Node("CompletedLevelsText").Get<Label>()!.Text);
        Assert.False(_game.Node("Level21").IsShown);
        Player.Press(Key.Escape);
        Assert.True(_game.Node("Play").IsShown);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void A_locked_level_can_be_opened_for_ten_gold(int gold, bool isOpened)
    {
        Data.GoldCoinCount = gold;
        _game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelState[1] = UtilityData.LOCK_STATE;
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Player.Tap("Level2");
        Player.UntilTouchable("NextLevelUnlockPopUp/Yes");
        Assert.Equal("Level 2", _game.Node("NextLevelUnlockPopUp").Child("Level")!.Get<Label>()!.Text);
        Player.Tap("NextLevelUnlockPopUp/Yes");
        Player.Wait(3);
        Assert.Equal((isOpened ? "Quor_717" : UtilityData.newMainMenuSceneName, isOpened ? 0 : 9), (_game.Scene, Data.GoldCoinCount));
    }

    [Fact]
    public void The_rating_and_the_order_of_chapters_are_kept_after_a_restart()
    {
        Data.CurrentLevel = 716;
        _game.Hub.UpdateLevelStateOnComplete();
        Player.Tap("OpenChapters");
        Player.Tap("sortDropdown");
        Player.Tap("Option 1");
        Assert.Equal(["Chapter37"], _game.Node("AdventureCards").Children.Select(card => card.Name)); // No other chapter has levels yet.
        Assert.Equal(Coming().OrderDescending(), Coming());
        Player.Tap("Continue");
        Player.Tap(Player.UntilTouchable("Rate4").WorldPosition); // Between the outlines of the star.
        Player.Tap("Rate1"); // Ignored, until the player chooses to change the rating.

        _game.Restart();
        Player.Tap("OpenChapters");
        Assert.Equal(Coming().OrderDescending(), Coming());
        Player.Tap("Continue");
        Assert.Equal(4, _game.Node("Given").Children.Count(star => star.IsShown));
        Player.Tap("EditStar");
        Player.Tap("Rate5");
        Assert.Equal((5, '5'), (_game.Hub.GetRatingByChapter(36)!.StarCount, Data.ratingValues.rating_1_50[36]));

        IEnumerable<ChapterState> Coming() => _game.Node("ComingCards").Children.Select(card => UtilityClass.GetChapterState(card.Get<ChapterCard>()!.category));
    }

    /// <summary>In the menu, on the map and on the result page, nothing throws, and Escape always leads back to the menu.</summary>
    [Fact]
    public void After_ten_thousand_random_touches_there_is_always_a_way_back_to_the_menu()
    {
        const int Round = 500;
        var random = new Random(7);
        for (int i = 0; i < 10_000; i++)
        {
            if (i % Round == 0)
                Begin(i / Round % 3);
            if (random.Next(12) == 0)
                Player.Press(Key.Escape);
            else
                Player.Tap(new Vector2(random.NextSingle() * 20 - 10, random.NextSingle() * 11.25f - 5.625f));
            ComeBack();
            if (i % Round == Round - 1)
                GoHome();
        }
    }

    /// <summary>Opens the map (1) or the result page (2), or stays in the menu (0).</summary>
    private void Begin(int place)
    {
        if (place == 0)
            return;
        UtilityData.mainMenuId = 1; // The menu then opens with the map.
        Data.CurrentLevel = 716;
        _game.Open(place == 1 ? UtilityData.newMainMenuSceneName : UtilityData.congratulationPage);
    }

    /// <summary>Leads back to the menu from a level, and starts the game again if it has ended.</summary>
    private void ComeBack()
    {
        if (Player.App.HasQuit)
            _game.Restart();
        else if (_game.Scene.StartsWith(UtilityData.sceneName, StringComparison.Ordinal))
            _game.Open(UtilityData.newMainMenuSceneName);
    }

    private void GoHome()
    {
        Player.Wait(3); // A level may still be loading.
        ComeBack();
        for (int i = 0; i < 6 && !IsHome(); i++)
            Player.Press(Key.Escape);
        Assert.True(IsHome());
    }

    private bool IsHome()
    {
        Player.Wait(1);
        if (Player.FindTouchable("Ways/HomeInternet") != null)
        {
            Player.Tap("Ways/HomeInternet");
            Player.Wait(1);
        }

        return Player.FindTouchable("Play") != null;
    }

    private bool IsHeard(string place) => _game.Node(place).Get<Speaker>()!.IsPlaying;
}
