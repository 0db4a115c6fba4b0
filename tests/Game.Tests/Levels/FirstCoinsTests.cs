using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>The first coins of players who haven't taken them in the menu.</summary>
public sealed class FirstCoinsTests
{
    [Fact]
    public void They_come_after_the_levels_opening_and_a_remark_says_what_they_are_for()
    {
        using var game = new BuiltLevel(717);
        game.Hub.gameData.StartingWelcomeBonusClaimed = false;
        GameStart.Enter(game.Player.App, "Quor_717"); // As developers do. From the menu, the player gets them, too: see FirstLevelTests.
        game.Player.Wait(0.2f);
        game.ReadAllLines();
        game.Player.Until(() => game.Hub.gameData.GoldCoinCount == DataManager.WelcomeCoins, "the coins");
        Assert.Equal((true, "Welcome_Text"), (game.Level.AlphaTextManager!.IsShowingText, game.Level.AlphaTextManager.AlphaText!.LocalizationKey));
    }

    [Fact]
    public void They_wait_until_no_game_covers_the_room()
    {
        using var game = new BuiltLevel(732);
        game.Hub.gameData.StartingWelcomeBonusClaimed = false;
        GameStart.Enter(game.Player.App, "Quor_732");
        game.Player.Wait(0.2f);
        game.ReadAllLines();
        game.Find<SpotDifferenceManager>().SpotDifferenceOpen();
        game.Player.Wait(12); // By then, the phone has shown the task.
        game.Find<SpotDifferenceManager>().SpotDifferenceClose();
        game.Find<PuzzleManager>().PuzzleOpen();
        game.Player.Wait(2);
        Assert.Equal(0, game.Hub.gameData.GoldCoinCount);
        game.Find<PuzzleManager>().PuzzleClose(false);
        game.Player.Until(() => game.Hub.gameData.GoldCoinCount == DataManager.WelcomeCoins, "the coins");
    }
}
