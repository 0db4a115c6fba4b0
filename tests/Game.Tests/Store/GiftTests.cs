using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>The page of daily gifts, called the basket. The free gift comes once a day.</summary>
public sealed class GiftTests : IDisposable
{
    private readonly StoreGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;
    private bool IsOpen => Player.Find("Gifts/Page")!.IsShown;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, 0, 10, 3)]
    [InlineData(30, 2, 35, 3)]
    public void Many_quick_touches_bring_the_free_gift_once(int gold, int keys, int goldAfter, int keysAfter)
    {
        (Data.GoldCoinCount, Data.KeyCount) = (gold, keys);
        Player.Tap("Home/Basket");
        Vector2 thanks = Player.TouchPoint(Player.UntilTouchable("Gifts/Page/Top/Thanks"))!.Value;
        for (int i = 0; i < 10; i++)
            Player.Tap(thanks);
        Assert.Equal((goldAfter, keysAfter, true), (_game.Gold, Data.KeyCount, IsOpen));
        _game.Restart(); // The gifts are still flying to their counters.
        Player.Wait(6);
        Assert.Equal((goldAfter, keysAfter, false), (_game.Gold, Data.KeyCount, Player.Find("Home/Basket")!.IsShown));
    }

    [Fact]
    public void The_page_opens_by_itself_after_three_levels_and_closing_it_claims_the_free_gift()
    {
        Data.IsDifficultSelected = true;
        for (int levels = 0; levels < 3; levels++)
        {
            ComeBack();
            Assert.False(IsOpen); // The page doesn't open by itself for new players.
            DataManager.Instance.levelData[EnumLevelCategory.Quor37]!.LevelCompleted[levels] = UtilityData.COMPLETED_STATE;
        }

        ComeBack();
        Assert.True(IsOpen);
        Player.Press(Key.Escape);
        Player.Wait(1);
        Assert.Equal((10, 3, false), (_game.Gold, Data.KeyCount, IsOpen));
        ComeBack();
        Assert.False(IsOpen);
    }

    /// <summary>A player who skips the logo can be in the menu before the server has told the time.</summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    public void The_basket_appears_as_soon_as_the_servers_time_says_that_a_day_has_passed(int seconds, bool isShown)
    {
        DateTime taken = TestGame.Today;
        (Data.DailyGiftOffer.StartTime, Data.DailyGiftOffer.initialCheck, Data.DailyGiftOffer.serverTimeChange) = (taken, true, true);
        Player.Tap("Home/Basket");
        Player.Press(Key.Escape);
        _game.Hub.CheckDailyGift(taken.AddDays(1).AddSeconds(seconds));
        Assert.Equal(isShown, Player.Find("Home/Basket")!.IsShown);
        if (!isShown)
            return;
        Player.Tap("Home/Basket");
        Player.Tap("Gifts/Page/Top/Thanks");
        Assert.Equal((20, true), (_game.Gold, Player.Find("Gifts/Page/More")!.IsShown));
    }

    [Fact]
    public void A_gift_for_adverts_is_paid_when_all_of_its_adverts_were_watched()
    {
        Player.Tap("Home/Basket");
        Player.Tap("Gifts/Page/Top/Thanks");
        Watch("Gold1/Watch");
        Assert.Equal(16, _game.Gold);
        Watch("Gold2/Watch");
        Assert.Equal(16, _game.Gold);
        Watch("Gold2/Watch");
        Assert.Equal(27, _game.Gold);
        _game.Hub.OnDailyGiftAdWatched?.Invoke(); // An advert that belongs to no gift pays nothing.
        Assert.Equal(27, _game.Gold);
    }

    [Fact]
    public void An_advert_is_paid_although_the_menu_has_to_be_loaded_again_meanwhile()
    {
        Player.Tap("Home/Basket");
        Player.Tap("Gifts/Page/Top/Thanks");
        Player.Tap("Gold1/Watch");
        MainMenuPage menu = _game.Find<MainMenuPage>();
        menu.Reload(); // As when a friend's server answers late.
        Player.Wait(9);
        Assert.Equal((16, false), (_game.Gold, _game.Find<MainMenuPage>() == menu));
    }

    [Fact]
    public void A_gift_is_for_sale_as_soon_as_the_store_lists_it_and_the_player_can_use_it()
    {
        foreach ((string product, float price) in new[] { ("dailygift_coin_10", 1f), ("dailygift_coin_20", 2f), ("dailygift_timer_10", 1f) })
            MyIAPManager.GetInstance.Products.Add(new Product { Id = product, Price = price });
        Data.DailyGiftCoinPurchaseCount = 1;
        UtilityData.firebaseInstantiated = 1;
        Data.MayCount = true;
        _game.Hub.InvokeUIUpdate();
        Player.Tap("Home/Basket");
        Player.Tap("Gifts/Page/Top/Thanks");
        PremiumGift gift = Player.Find("BetterGold")!.Get<PremiumGift>()!;
        Assert.Equal((true, false), (gift.Offer!.Node.IsShown, Player.Find("BetterMinutes")!.IsShown)); // The player can't use play time for small games.
        Assert.Equal("2.00", gift.Offer.Price!.Text); // Each purchase raises the price of the next.
        Player.Wait(5);
        Player.Find("Gifts")!.Get<DailyGiftPage>()!.Buy(gift);
        Player.Tap("Till/Panel/Yes");
        Assert.Equal((40, 2, false), (_game.Gold, Data.DailyGiftCoinPurchaseCount, gift.Node.IsShown));
        // The coins fly in front of the page, not behind it.
        Assert.Equal((true, false), (Player.Find("Gifts/Page/Flights/GoldFlight")!.IsShown, Player.Find("CoinFlight")!.IsShown));
        Player.Tap("Gifts/Page/Panel/Close");
        Assert.Contains("KeysFreeStage_1_TimerFreeStage_0_LifeFreeStage_0_PurcahseCoin_1_PurcahseKeys_0", File.ReadAllText(Path.Combine(_game.Folder, "events.jsonl")), StringComparison.Ordinal);
    }

    private void Watch(string bowl)
    {
        Player.Tap(bowl);
        Player.Wait(9);
    }

    private void ComeBack()
    {
        Player.App.Scenes.Load("Quor_716");
        Player.Until(() => _game.Scene == "Quor_716");
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.Until(() => _game.Scene == UtilityData.newMainMenuSceneName);
        Player.Wait(6);
    }
}
