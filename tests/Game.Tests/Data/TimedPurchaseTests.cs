using Game.Tests.Social;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Data;

/// <summary>Purchases that last for some days, such as a week without adverts, and gifts that come once a day.</summary>
public sealed class TimedPurchaseTests
{
    private const int NewSpins = 5;

    [Fact]
    public void A_purchase_that_lasts_for_days_begins_by_the_servers_clock()
    {
        using var game = new ServerGame();
        GameData data = game.Hub.gameData;
        Assert.True(game.WaitFor(game.Hub.PurchaseNoAdsCoins(7)) && game.WaitFor(game.Hub.PurchaseNoAdsCoins(3)));
        Assert.Equal((7, true), (data.NumOfDaysCheckCoinsAdsFree, data.noAds));
        Assert.InRange((DateTime.Now - data.TimeSpanAdsFreeCoins.StartTime!.Value).TotalSeconds, 0, 30); // The game's own clock shows another date.
        Assert.True(game.WaitFor(game.Hub.DailyGiftSubscription_2()));
        Assert.True(data.quorSubcription_2.purchased && data.quorTimeSpanNoAds.StartTime != null);
    }

    [Fact]
    public void A_page_that_fails_when_bought_days_begin_does_not_stop_the_waiting_for_the_servers_clock()
    {
        using var game = new ServerGame();
        game.WaitFor(() => game.Hub.levelData.FirstTimeLogin); // Until then, the account's answers redraw pages, too.
        Task<bool> hasBegun = game.Hub.PurchaseNoAds();
        game.Hub.OnUIUpdate += Fail;
        Assert.True(game.WaitFor(hasBegun));
        Assert.Single(game.Player.TakeFaults());

        void Fail()
        {
            game.Hub.OnUIUpdate -= Fail;
            throw new InvalidOperationException("This page can't be drawn.");
        }
    }

    /// <param name="secondsOver">Seconds since the 24 hours were over; negative if they aren't yet.</param>
    /// <param name="hasSpinOfAd">Whether the player has a spin left for watching an ad.</param>
    [Theory]
    [InlineData(-60, 0, false)]
    [InlineData(0, NewSpins, true)]
    [InlineData(0, NewSpins + 1, true, true)]
    public void Free_spins_come_back_after_24_hours(int secondsOver, int spins, bool areNew, bool hasSpinOfAd = false)
    {
        using var game = new ServerGame();
        game.Hub.gameData.FreeSpinCount = 0;
        game.Hub.gameData.FreeSpinBought = hasSpinOfAd;
        game.Hub.gameData.FreeSpinTimeSpan.StartTime = DateTime.Now.AddSeconds(-UtilityData.TwentyFourHour - secondsOver);
        bool? told = null;
        game.Hub.OnFreeSpinTimerOver(isOver => told = isOver);
        game.WaitFor(() => told != null);
        Assert.Equal((areNew, spins, !areNew), (told, game.Hub.gameData.FreeSpinCount, game.Hub.gameData.FreeSpinTimeSpan.StartTime != null));
        Assert.False(game.Hub.gameData.FreeSpinBought); // Otherwise the wheel's counter would show this spin twice.
    }

    [Fact]
    public void A_subscription_ends_after_its_days_but_not_when_the_clock_shows_an_impossible_date()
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
    public void Days_that_were_bought_while_the_clock_was_wrong_begin_when_it_is_right()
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

    /// <param name="days">How long the pass lasts that ends first.</param>
    [Theory]
    [InlineData(7)]
    [InlineData(29)]
    public void When_a_pass_for_days_ends_another_one_goes_on(int days)
    {
        using var game = new HubGame();
        game.Hub.PurchaseUnlimitedOffer();
        if (days == 7)
            game.Hub.PurchaseOffer3();
        else
            game.Hub.PurchaseOffer5Hr();
        TestGame.Today = TestGame.Today.AddDays(days);
        game.Hub.CheckStarterPack();
        game.Hub.CheckUnlimitedOffer();
        GameData data = game.Hub.gameData;
        Assert.Equal((false, days == 7, true), (data.PackType3, data.unlimitedOfferTime.purchased, data.IsFreeForNow));
    }

    /// <summary>In earlier versions of the game, the end of one pass also stopped the others, and players have such saves.</summary>
    /// <param name="isForDays">Whether the pass lasts for 29 days. Otherwise it lasts for some hours of play.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pass_that_an_earlier_version_has_stopped_goes_on(bool isForDays)
    {
        using var game = new HubGame();
        if (isForDays)
            game.Hub.PurchaseUnlimitedOffer();
        else
            game.Hub.PurchaseOffer5Hr();
        game.Hub.gameData.IsFreeForNow = false;
        game.Hub.SaveGameData();
        game.Restart();
        game.Player.Wait(0.2f);
        Assert.True(game.Hub.gameData.IsFreeForNow);
    }

    [Fact]
    public void Days_that_were_bought_twice_while_the_server_was_away_are_added_up()
    {
        using var game = new ServerGame();
        UtilityData.TimerServerLink = "http://localhost:1/";
        Assert.False(game.WaitFor(game.Hub.PurchaseNoAds()) || game.WaitFor(game.Hub.PurchaseNoAds()));
        game.Restart();
        DateTime now = game.WaitFor(game.Hub.AskServerTime())!.Value.AddMinutes(-1);
        Assert.Equal(14, UtilityClass.ReturnHowManyDaysLeftForNoAds(game.Hub.gameData, now));
    }

    [Fact]
    public void Adverts_in_the_store_pay_their_usual_reward_again_when_the_day_of_triple_rewards_is_over()
    {
        using var game = new SocialGame();
        game.Hub.gameData.SubcriptionType3x = true;
        game.Hub.gameData.SubcriptionRewardedAdsTimeSpan.StartTime = DateTime.Now.AddDays(-2);
        game.Tap("Shop");
        game.WaitFor(() => game.Hub.AdRewardMultiplier == 1);
    }

    [Fact]
    public void Without_the_servers_clock_bought_days_do_not_begin()
    {
        using var game = new HubGame();
        Assert.False(game.WaitFor(game.Hub.PurchaseNoAds()) || game.Hub.gameData.noAds || game.Hub.gameData.quorTimeSpanNoAds.initialCheck);
    }
}
