using Engine;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

/// <summary>Tiles outside the menu, with the news of the authors on their server.</summary>
public sealed class ResultTileTests
{
    [Fact]
    public void After_a_level_something_else_is_recommended_and_a_tap_leads_there()
    {
        using var game = new NewsGame();
        game.WaitFor(HomeServer.Ready);
        game.Hub.gameData.newAdvancedGamePromotion.currentType = FullPromotionType.RecommendedGame;
        Array.Fill(game.Hub.levelData[EnumLevelCategory.Quor1]!.LevelCompleted, UtilityData.COMPLETED_STATE, 0, 4); // Nothing is recommended to newcomers.
        game.Hub.gameData.CurrentLevel = game.Hub.gameData.LevelOfPromisedCoins = 716;
        game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        game.WaitFor(() => game.Player.FindTouchable("GamePromotionObject/Link") != null, "the tile");
        Assert.Equal("pier/cards/1", game.Node("gamePromotionImg").Get<Picture>()!.Art!.Name);
        game.Player.Tap("GamePromotionObject/Link");
        game.WaitFor(() => game.Player.FindTouchable("PierPlay") != null, "the pier");
        Assert.Equal(1, game.Hub.gameData.MiniGameIndex);
    }

    [Fact]
    public void No_tile_leads_past_the_first_question()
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
