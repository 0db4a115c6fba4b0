using Engine;
using Game.Tests.Social;
using Korb_Mirel;

namespace Game.Tests.Store;

/// <summary>Offers that last for a week. They begin when the server's clock answers, which is then shown at the offer.</summary>
public sealed class WeeklyOfferTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Daily_gold_for_a_week_shows_the_days_left_and_is_paid_when_the_page_or_the_window_is_closed(bool isWindowClosed)
    {
        List("dailyrewardsubscription1");
        _game.Find<DailyGiftPage>().ShowDailyGift();
        _game.Tap("Top/Thanks");
        Buy("Week1/Offer");
        _game.WaitFor(() => _game.Player.Find("Week1/DaysLeft") is { IsOn: true } left && left.Get<Label>()!.Text == "Days left: 7");
        Assert.False(_game.Player.Find("Week1/Offer/Buy")!.Get<Button>()!.IsUsable);

        int gold = _game.Hub.gameData.GoldCoinCount;
        if (isWindowClosed)
            _game.Restart(isKilled: false);
        else
            _game.Tap("Gifts/Page/Panel/Close"); // The player hasn't scrolled down to the gold.
        Assert.Equal(gold + 50, _game.Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_player_who_leaves_the_menu_open_overnight_gets_the_gold_of_both_days()
    {
        _game.Hub.gameData.quorSubcription_1.purchased = true;
        for (int day = 1; day <= 2; day++)
        {
            _game.Hub.gameData.DailyGiftOffer.completed = false;
            _game.Find<DailyGiftPage>().ShowDailyGift();
            _game.Player.Wait(1);
            _game.Tap("Gifts/Page/Panel/Close");
            Assert.InRange(_game.Hub.gameData.GoldCoinCount, 50 * day, 60 * day); // The free gifts have some gold, too.
        }
    }

    [Fact]
    public void Seven_days_without_ads_are_seven_until_the_first_has_passed()
    {
        _game.Tap("Shop");
        _game.Tap("NoAds/Parcel/Buy");
        _game.Tap("Till/Panel/Yes");
        _game.WaitFor(() => _game.Player.Find("NoAds/Parcel/DaysLeft") is { IsOn: true } left && left.Get<Label>()!.Text == "7 days left");
    }

    [Fact]
    public void A_better_wheel_appears_as_soon_as_it_was_bought()
    {
        List("freespinupgrade_2");
        _game.Tap("Shop");
        _game.Tap("ToWheel");
        _game.Tap("ToBetter");
        Buy("Better4/Offer");
        _game.WaitFor(() => _game.Player.Find("Rims/Silver")!.IsShown);
        Assert.False(_game.Player.Find("FreeWheelPage/Offers")!.IsShown);
    }

    private static void List(string product) => MyIAPManager.GetInstance.Products.Add(new Product { Id = product, Price = 2.99f });

    private void Buy(string offer)
    {
        _game.Player.Find(offer)!.Get<ForSale>()!.Purchase();
        _game.Tap("Till/Panel/Yes");
    }
}
