using Engine;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

/// <summary>The tile that recommends another part of the game, on the result page and among the daily gifts.</summary>
public sealed class ResultTileTests
{
    [Fact]
    public void After_a_level_a_tile_recommends_a_small_game_and_a_tap_opens_it_and_Escape_leads_back()
    {
        using var game = new NewsGame();
        game.WaitFor(HomeServer.Ready);
        game.Hub.gameData.newAdvancedGamePromotion.currentType = FullPromotionType.RecommendedGame;
        game.FinishLevels(4, EnumLevelCategory.Quor1); // New players get no recommendations.
        game.Hub.gameData.CurrentLevel = game.Hub.gameData.LevelOfPromisedCoins = 716;
        game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        game.WaitFor(() => game.Player.FindTouchable("GamePromotionObject/Link") != null, "the tile");
        Assert.Equal("pier/cards/2", game.Node("gamePromotionImg").Get<Picture>()!.Art!.Name);
        game.Player.Tap("GamePromotionObject/Link");
        game.WaitFor(() => game.Player.FindTouchable("PierPlay") != null, "the pier");
        Assert.Equal(2, game.Hub.gameData.MiniGameIndex);

        var purse = (game.Hub.gameData.GoldCoinCount, game.Hub.gameData.KeyCount, game.Hub.gameData.SilverKeyCount, game.Hub.gameData.TotalStarCount);
        game.Player.Press(Key.Escape);
        game.WaitFor(() => game.Player.FindTouchable("HomeInternet") != null, "the result");
        game.Player.Tap("HomeInternet");
        game.WaitFor(() => game.Player.FindTouchable("OpenPier") != null, "the menu");
        Assert.Equal(purse, (game.Hub.gameData.GoldCoinCount, game.Hub.gameData.KeyCount, game.Hub.gameData.SilverKeyCount, game.Hub.gameData.TotalStarCount));
    }

    [Fact]
    public void The_tile_beside_the_question_whether_to_leave_a_level_takes_no_touch_that_was_still_meant_for_the_level()
    {
        const string Tile = "LevelQuitPanel/MorePlay/GamePromotionObject";
        using var game = new NewsGame();
        game.WaitFor(HomeServer.Ready);
        GameStart.Enter(game.Player.App, "Quor_716");
        game.Player.Until(() => game.Scene == "Quor_716");
        game.Player.Wait(1);
        for (int time = 1; time <= 2; time++)
        {
            game.Hub.gameData.newAdvancedGamePromotion.currentType = FullPromotionType.RecommendedGame;
            game.Player.Press(Key.Escape);
            game.WaitFor(() => game.Player.Find(Tile) is { IsShown: true }, "the tile");
            game.Player.Wait(1);
            game.Player.Tap(game.Player.Find(Tile)!.WorldPosition);
            game.Player.Wait(1);
            Assert.Equal("Quor_716", game.Scene);
            if (time == 1)
                game.Player.Tap("LevelQuitPanel/No");
        }

        game.Player.Tap($"{Tile}/Link");
        game.WaitFor(() => game.Scene != "Quor_716", "the recommended game");
    }

    [Theory]
    [InlineData(719, "GamePromotionObject")]
    [InlineData(735, "OtherGameLink", "NewReleaseGameLink")] // The chapter's last level.
    public void Tiles_after_a_level_disappear_when_the_player_buys_days_without_ads(int level, params string[] tiles)
    {
        using var game = new NewsGame();
        game.WaitFor(HomeServer.Ready);
        game.FinishLevels(4, EnumLevelCategory.Quor1);
        (game.Hub.gameData.CurrentLevel, game.Hub.gameData.CurrentLevelCategory) = (level, EnumLevelCategory.Quor37);
        game.Open(UtilityData.congratulationPage);
        if (level == 735)
            game.Player.Tap("Bowed");
        game.WaitFor(() => Array.TrueForAll(tiles, tile => game.Node(tile).IsShown), "the tiles");

        game.Hub.gameData.noAds = true;
        game.Hub.InvokeUIUpdate();
        Assert.DoesNotContain(tiles, tile => game.Node(tile).IsShown);
    }

    [Theory]
    [InlineData(FullPromotionType.LatestGame, "Also in this game")]
    [InlineData(FullPromotionType.RecommendedGame, "You may like this too")]
    [InlineData(FullPromotionType.TrendingGame, "An old favourite")]
    public void The_tile_among_the_daily_gifts_says_from_which_list_it_is(FullPromotionType list, string caption)
    {
        using var game = new NewsGame();
        game.WaitFor(HomeServer.Ready);
        game.Hub.gameData.newAdvancedGamePromotionDailyGift.currentType = list;
        game.Open(UtilityData.newMainMenuSceneName);
        game.Node("Gifts/Page").Show();
        game.Node("Gifts/Page/More").Show();
        game.WaitFor(() => game.Node("OtherGameLink").IsOn, "the tile");
        Assert.Equal(caption, game.Find<GiftPromotion>().OtherGamesText!.Text);
    }

    [Fact]
    public void No_tile_is_shown_before_the_player_has_accepted_the_terms()
    {
        using var game = new NewsGame();
        game.Player.UntilTouchable("Accept");
        bool isLoaded = false;
        AllPromotionManager.Instance!.LoadGame(game.Node("Sky").Get<Picture>()!, game.Hub.gameData.newAdvancedGamePromotion, _ => isLoaded = true);
        game.WaitFor(() => isLoaded, "the pictures");
        game.Player.Press(Key.Escape);
        game.Player.UntilTouchable("QuitGamePanel/No");
        game.WaitFor(Task.Delay(500)); // A tile would be there by now.
        Assert.Null(game.Player.FindTouchable("GamePromotionObject/Link"));
    }
}
