using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The home screen of the menu, and what its buttons open.</summary>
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
        MapTests.ScrollToChapter(Player, "Chapter2");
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

    [Theory]
    [InlineData("StarsUse")]
    [InlineData("PierStars")]
    public void On_the_pier_the_stars_lead_to_the_drawers_that_they_open_and_back(string touched)
    {
        Player.Tap("OpenPier");
        Player.Tap(touched);
        Player.Tap("Ballast/Back");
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

    private bool IsHeard(string place) => _game.Node(place).Get<Speaker>()!.IsPlaying;
}
