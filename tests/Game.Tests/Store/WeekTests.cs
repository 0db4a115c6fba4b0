using Engine;
using Game.Tests.Social;
using Korb_Mirel;

namespace Game.Tests.Store;

/// <summary>What is bought for a week begins when the server's clock answers, and shows it where it was bought.</summary>
public sealed class WeekTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gold_in_the_basket_counts_its_days(bool isWindowClosed)
    {
        List("dailyrewardsubscription1");
        _game.Find<DailyGiftPage>().ShowDailyGift();
        _game.Tap("Top/Thanks");
        Buy("Week1/Offer");
        _game.WaitFor(() => _game.Player.Find("Week1/DaysLeft") is { IsOn: true } left && left.Get<Label>()!.Text == "Full days left: 6");
        Assert.False(_game.Player.Find("Week1/Offer/Buy")!.Get<Button>()!.IsUsable);

        int gold = _game.Hub.gameData.GoldCoinCount;
        if (isWindowClosed)
            _game.Restart(isKilled: false);
        else
            _game.Tap("Gifts/Page/Panel/Close"); // Without having scrolled down to it.
        Assert.Equal(gold + 50, _game.Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_better_wheel_comes_at_once()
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
