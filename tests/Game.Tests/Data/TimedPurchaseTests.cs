using Game.Tests.Social;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Data;

public sealed class TimedPurchaseTests
{
    private const int NewSpins = 5;

    [Fact]
    public void What_is_bought_for_a_time_begins_by_the_servers_clock()
    {
        using var game = new HarbourGame();
        GameData data = game.Hub.gameData;
        Assert.True(game.WaitFor(game.Hub.PurchaseNoAdsCoins(7)) && game.WaitFor(game.Hub.PurchaseNoAdsCoins(3)));
        Assert.Equal((7, true), (data.NumOfDaysCheckCoinsAdsFree, data.noAds));
        Assert.InRange((DateTime.Now - data.TimeSpanAdsFreeCoins.StartTime!.Value).TotalSeconds, 0, 30); // The game's own clock stands in May.
        Assert.True(game.WaitFor(game.Hub.DailyGiftSubscription_2()));
        Assert.True(data.quorSubcription_2.purchased && data.quorTimeSpanNoAds.StartTime != null);
    }

    [Theory]
    [InlineData(-60, 0, false)]
    [InlineData(0, NewSpins, true)]
    public void Free_spins_come_back_after_a_day(int secondsOver, int spins, bool areNew)
    {
        using var game = new HarbourGame();
        game.Hub.gameData.FreeSpinCount = 0;
        game.Hub.gameData.FreeSpinTimeSpan.StartTime = DateTime.Now.AddSeconds(-UtilityData.TwentyFourHour - secondsOver);
        bool? told = null;
        game.Hub.OnFreeSpinTimerOver(isOver => told = isOver);
        game.WaitFor(() => told != null);
        Assert.Equal((areNew, spins, !areNew), (told, game.Hub.gameData.FreeSpinCount, game.Hub.gameData.FreeSpinTimeSpan.StartTime != null));
    }

    [Fact]
    public void A_clock_that_has_lost_its_battery_ends_nothing()
    {
        using var game = new HubGame();
        DateTime begun = TestGame.Built.AddYears(5);
        QuorTimeSpanSubcription bought = game.Hub.gameData.quorSubcription_1;
        (bought.StartTime, bought.purchased) = (begun, true);
        foreach ((DateTime now, bool isOver) in new[] { (TestGame.Built.AddDays(-1), false), (begun.AddDays(6), false), (begun.AddDays(8), true) })
        {
            game.Hub.CheckDailyGiftSubscription_1(now);
            Assert.Equal((begun, !isOver), (bought.StartTime, bought.purchased));
        }
    }

    [Fact]
    public void Days_that_were_bought_under_a_wrong_clock_begin_when_it_is_right()
    {
        using var game = new HubGame();
        GameData data = game.Hub.gameData;
        DateTime right = TestGame.Today;
        TestGame.Today = TestGame.Built.AddYears(-1);
        game.Hub.PurchaseOffer3();
        foreach ((int days, bool isRunning) in new[] { (0, true), (6, true), (7, false) })
        {
            TestGame.Today = right.AddDays(days);
            game.Hub.CheckStarterPack();
            Assert.Equal((days, isRunning, isRunning), (days, data.PackType3, data.IsFreeForNow));
        }
    }

    [Fact]
    public void Days_that_were_bought_twice_before_they_could_begin_follow_each_other()
    {
        using var game = new HarbourGame();
        UtilityData.TimerServerLink = "http://localhost:1/";
        Assert.False(game.WaitFor(game.Hub.PurchaseNoAds()) || game.WaitFor(game.Hub.PurchaseNoAds()));
        game.Restart();
        DateTime now = game.WaitFor(game.Hub.AskServerTime())!.Value.AddMinutes(-1);
        Assert.Equal(14, UtilityClass.ReturnHowManyDaysLeftForNoAds(game.Hub.gameData, now));
    }

    [Fact]
    public void In_the_store_cards_stop_paying_more_when_their_day_is_over()
    {
        using var game = new QuayGame();
        game.Hub.gameData.SubcriptionType3x = true;
        game.Hub.gameData.SubcriptionRewardedAdsTimeSpan.StartTime = DateTime.Now.AddDays(-2);
        game.Tap("Shop");
        game.WaitFor(() => game.Hub.AdRewardMultiplier == 1);
    }

    [Fact]
    public void Without_a_clock_nothing_begins()
    {
        using var game = new HubGame();
        Assert.False(game.WaitFor(game.Hub.PurchaseNoAds()) || game.Hub.gameData.noAds || game.Hub.gameData.quorTimeSpanNoAds.initialCheck);
    }
}
