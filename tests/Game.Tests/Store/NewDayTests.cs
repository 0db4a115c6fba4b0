using Game.Tests.Social;
using Zeph;

namespace Game.Tests.Store;

/// <summary>A day that begins while the game is running, as for players who leave it open overnight.</summary>
public sealed class NewDayTests
{
    /// <param name="isInLevel">Whether the player comes back from a level. Otherwise the menu was open all the time.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_daily_gift_comes_again_without_a_restart(bool isInLevel)
    {
        using var game = new SocialGame();
        game.WaitFor(() => game.Hub.GotServerTime, "the checks of the start");
        game.Hub.gameData.DailyGiftOffer.StartTime = game.Hub.appOpenDateTime.AddDays(-1);
        Assert.False(game.Node("Home/Basket").IsShown);
        if (isInLevel)
            game.OpenMenu();
        else
            game.Player.Wait(60);
        game.Tap("Home/Basket");
    }

    [Fact]
    public void The_free_turns_of_the_wheel_come_again_without_a_restart()
    {
        using var game = new SocialGame();
        game.WaitFor(() => game.Hub.GotServerTime, "the checks of the start");
        game.Hub.gameData.FreeSpinCount = 2;
        game.Hub.gameData.FreeSpinWheelTimeSpan.StartTime = game.Hub.appOpenDateTime.AddDays(-1);
        game.Tap("Shop");
        game.WaitFor(() => game.Hub.gameData.FreeSpinCount == UtilityData.FREE_SPIN_COUNT, "new turns");
    }
}
