using System.Globalization;
using System.Text.RegularExpressions;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>What products bring. Days that were bought begin by the server's clock, which may answer later.</summary>
public sealed class ProductTests
{
    /// <summary>For each product: gold, days without adverts, minutes of free help, and how many times as much adverts pay.</summary>
    public static TheoryData<string, int, int, int, int> All => new()
    {
        { "ads_free", 0, 7, 0, 1 },
        { "common_2x", 0, 0, 0, 2 },
        { "common_3x", 0, 0, 0, 3 },
        { "common_4x", 0, 0, 0, 4 },
        { "five_hr_offer", 0, 0, 300, 1 },
        { "goldcoin_1000_offer", 1000, 0, 0, 1 },
        { "goldcoin_50", 50, 0, 0, 1 },
        { "goldcoin_165", 165, 0, 0, 1 },
        { "goldcoin_300", 300, 0, 0, 1 },
        { "goldcoin_1650", 1650, 14, 0, 1 },
        { "goldcoin_10", 60, 0, 0, 1 },
        { "offer_1", 300, 7, 0, 1 },
        { "pack_3_new", 700, 7, 0, 1 },
        { "up_1hr1", 0, 0, 30, 1 },
        { "up_1hr2", 0, 0, 60, 1 },
        { "up_2hr", 0, 0, 120, 1 },
        { "vippack_350coins", 350, 0, 0, 1 },
        { "hint_10", 50, 0, 0, 1 }, // Hints are paid with gold, so this brings gold.
    };

    [Theory]
    [MemberData(nameof(All))]
    public void A_product_brings_its_gold_at_once_and_its_days_when_the_servers_clock_answers(string product, int gold, int days, int minutes, int multiplier)
    {
        using var game = new ServerGame();
        GameData data = game.Hub.gameData;
        UtilityData.TimerServerLink = "http://localhost:1/";
        Orders.Deliver(Orders.Create(product)!, () => MyIAPManager.GetInstance.CheckReward(product));
        game.WaitFor(game.Hub.AskServerTime());
        Assert.Equal((gold, minutes * 60, multiplier), (data.GoldCoinCount, (int)data.PackTimer, game.Hub.AdRewardMultiplier));
        Assert.False(data.noAds);

        game.Restart();
        data = game.Hub.gameData;
        DateTime now = game.WaitFor(game.Hub.AskServerTime())!.Value.AddMinutes(-1); // The days may have begun some moments ago, with an earlier answer.
        Assert.Equal((gold, multiplier, false), (data.GoldCoinCount, game.Hub.AdRewardMultiplier, Orders.AreWaitingForClock));
        Assert.Equal((days > 0, days), (data.noAds, (int)UtilityClass.ReturnHowManyDaysLeftForNoAds(data, now)));
    }

    [Fact]
    public void The_payment_dialog_tells_what_each_product_for_sale_brings()
    {
        using var game = new StoreGame();
        foreach (Product product in MyIAPManager.GetInstance.Products)
        {
            (_, int gold, int days, int minutes, int multiplier) = All.First(row => row.Data.Item1 == product.Id).Data;
            int[] amounts = [gold, days, minutes < 60 ? minutes : minutes / 60, multiplier == 1 ? 0 : multiplier];
            Assert.Equal(amounts.Where(amount => amount > 0), Regex.Matches(product.Name, @"\d+").Select(number => int.Parse(number.Value, CultureInfo.InvariantCulture)));
        }
    }

    /// <summary>Whether the clock was wrong before or never asked, each period ends on time.</summary>
    /// <param name="seconds">Seconds after the end of the period.</param>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    public void Periods_of_a_day_or_a_week_end_to_the_second(int seconds, bool isRunning)
    {
        using var game = new HubGame();
        GameData data = game.Hub.gameData;
        var begin = new DateTime(2026, 5, 4, 12, 0, 0);
        data.noAds = data.SubcriptionType3x = data.quorSubcription_1.purchased = true;
        data.FreeSpinIndex = 2;
        data.FreeSpinCount = 0;
        game.Hub.CheckNoAdsTimer(begin.AddYears(1)); // The period has no beginning yet, so it begins now, by a clock that is a year ahead.
        game.Hub.CheckNoAdsTimer(begin);
        game.Hub.CheckCommon2x(begin);
        game.Hub.CheckSpinWheelUpgrade(begin);
        game.Hub.CheckDailyGiftSubscription_1(begin);
        game.Hub.CheckFreeSpinWheel(begin);
        data.FreeSpinCount = 0;
        Assert.True(data is { noAds: true, SubcriptionType3x: true, FreeSpinIndex: 2, quorSubcription_1.purchased: true });

        game.Hub.CheckCommon2x(begin.AddDays(1).AddSeconds(seconds));
        game.Hub.CheckFreeSpinWheel(begin.AddDays(1).AddSeconds(seconds));
        DateTime week = begin.AddDays(7).AddSeconds(seconds);
        game.Hub.CheckNoAdsTimer(week);
        game.Hub.CheckNoAdsTimerCoins(week);
        game.Hub.CheckSpinWheelUpgrade(week);
        game.Hub.CheckDailyGiftSubscription_1(week);
        Assert.Equal((isRunning, isRunning, isRunning, isRunning), (data.noAds, data.SubcriptionType3x, data.FreeSpinIndex == 2, data.quorSubcription_1.purchased));
        Assert.Equal(isRunning ? 0 : 5, data.FreeSpinCount);
    }
}
