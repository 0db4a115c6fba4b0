using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>Offers that appear as soon as the store's list of products has them.</summary>
public sealed class OfferTests : IDisposable
{
    private readonly StoreGame _game = new();

    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void After_every_ninth_level_an_offer_is_shown_if_the_store_sells_it()
    {
        FinishLevel(724);
        Assert.False(_game.Node("offerPanel").IsShown);
        List(MyIAPManager.ProductIDOfferLevelEnd4_360Coins);
        FinishLevel(725);
        Assert.False(_game.Node("offerPanel").IsShown);
        Data.offerDataPatern = 3;
        FinishLevel(724);
        _game.Player.Tap("rewardBtn/Buy");
        _game.Player.Tap("Till/Panel/Yes");
        _game.Player.Wait(1);
        Assert.Equal((360, false), (_game.Gold, _game.Node("offerPanel").IsShown));

        List(MyIAPManager.ProductIDOfferLevelEnd2_780Coins);
        FinishLevel(724);
        Assert.Equal((true, true), (_game.Node("rewardBtn").IsShown, _game.Node("adsObj").IsShown)); // This one also brings days without ads.
    }

    [Fact]
    public void The_result_of_a_friends_challenge_is_not_covered_by_an_offer()
    {
        List(MyIAPManager.ProductIDOfferLevelEnd4_360Coins);
        Data.offerDataPatern = 3;
        CurrentActiveChallenge.IsInChallenge = true;
        CurrentActiveChallenge.CurrentChallenge = new ChallengeFriends { LevelNo = 724, TargetTimer = 20 };
        FinishLevel(724);
        Assert.False(_game.Node("offerPanel").IsShown);
        _game.Player.UntilTouchable("ChallengeFriendsCongratsPanel/HomeButton");
    }

    /// <summary>The store shows one such offer at each visit, each once until the game restarts, and only products that it sells.</summary>
    [Fact]
    public void A_player_without_gold_or_keys_is_offered_a_larger_pack_than_they_bought_before()
    {
        Data.KeyCount = 0;
        Data.IsDifficultOfferUsed = true;
        BehaviourCoinPurchase habits = Data.behaviourCoinPurchase;
        (habits.currentPurchaseKey, habits.oneTimeShowOfferKey) = (22, true);
        (habits.currentPurchaseCoin, habits.oneTimeShowOfferPurchased) = (110, true);
        Assert.Equal((null, null), Visit()); // The store has no larger pack yet. The offer isn't used up by that.

        List("key_22");
        List("key_15_b_offer");
        List("goldcoin_375_b_offer"); // There are smaller packs that would fit better, but the store doesn't have them.
        Assert.Equal(("375", null), Visit());
        Assert.Equal((null, "15"), Visit());
        Assert.Equal((null, null), Visit());

        habits.offerCoinValueShow.Add(140); // Was sold when it was seen.
        _game.Player.Tap("Shop"); // The store still sells the offer of gold that was seen, until it is bought.
        _game.Hub.InvokeUIUpdate(); // Usually, the server's answer does this.
        Assert.False(_game.Player.Find("Seen140")!.IsShown); // An empty offer would leave a gap among the packs.
        _game.Player.Tap("Seen375/SeenPack/Buy");
        _game.Player.Tap("Till/Panel/Yes");
        _game.Player.Wait(1);
        Assert.Equal((375, false), (_game.Gold, _game.Player.Find("Seen375")!.IsShown));

        (string? Gold, string? Keys) Visit()
        {
            _game.Player.Tap("Shop");
            _game.Player.Wait(1);
            (string?, string?) offers = (Offered("GoldWish"), Offered("KeyWish"));
            for (int i = 0; i < 3 && _game.Find<StorePage>().Node.IsShown; i++)
                _game.Player.Press(Engine.Key.Escape); // Escape closes the offer first, then the store.
            return offers;
        }

        string? Offered(string wish) => _game.Player.Find($"{wish}/Better/Amount") is { IsShown: true } amount ? amount.Get<Engine.Label>()!.Text : null;
    }

    [Fact]
    public void Owners_of_the_golden_pass_are_offered_the_pack_that_is_larger_for_them()
    {
        Array.ForEach(["goldcoin_4375", "goldcoin_5470", "goldcoin_5480_b_offer"], List);
        Data.GoldenPass = 1;
        Data.IsDifficultOfferUsed = true;
        (Data.behaviourCoinPurchase.currentPurchaseCoin, Data.behaviourCoinPurchase.oneTimeShowOfferPurchased) = (4375, true);
        _game.Player.Tap("Shop");
        _game.Player.Tap("GoldWish/Normal/Buy");
        _game.Player.Tap("Till/Panel/Yes");
        Assert.Equal(5470, _game.Gold);
    }

    [Fact]
    public void The_offer_for_new_players_counts_down_for_a_day_and_does_not_come_back()
    {
        _game.FinishLevels(3); // The offer is hidden during the first levels.
        _game.Hub.SaveLevelData();
        TestGame.Today = TestGame.Today.AddDays(2); // The day only begins when the offer can be seen.
        _game.Restart();
        TestGame.Today = TestGame.Today.AddDays(1).AddSeconds(-30);
        _game.Player.Frame();
        Assert.Equal((true, "00:00:30"), (IsShown(), _game.Player.Find("Folded/Clock")!.Get<Engine.Label>()!.Text));
        _game.Find<StorePage>().OpenStorePage(); // The store shows the same offer.
        _game.Player.Wait(0.1f);
        Assert.Equal((true, "00:00:30"), (_game.Player.Find("OpeningPack")!.IsShown, _game.Player.Find("OpeningSale/Clock/Left")!.Get<Engine.Label>()!.Text));
        int achievements = AchievementManager.All.Count();
        TestGame.Today = TestGame.Today.AddSeconds(30);
        _game.Player.Frame();
        Assert.Equal((false, false), (IsShown(), _game.Player.Find("OpeningPack")!.IsShown));
        Assert.Equal(achievements - 1, AchievementManager.All.Count()); // The one for buying the offer can't be reached any more.
        _game.Restart();
        Assert.Equal((false, true), (IsShown(), Data.offer1TimeSpan.completed));

        bool IsShown() => _game.Player.Find("Folded")!.IsShown;
    }

    [Fact]
    public void The_counter_on_the_home_screen_waits_for_the_coins_that_fly_to_it()
    {
        MyIAPManager.GetInstance.PurchaseProduct(MyIAPManager.ProductIDCoins_Keys_Offer);
        _game.Player.Tap("Till/Panel/Yes");
        Assert.Equal((300, "0"), (_game.Gold, Counter()));
        _game.Player.Wait(4);
        Assert.Equal("300", Counter());

        string Counter() => _game.Player.Find("Home/Purse/Gold/Count")!.Get<Engine.Label>()!.Text;
    }

    [Fact]
    public void The_map_sells_days_without_ads_to_players_who_have_none()
    {
        _game.FinishLevels(4); // New players don't see it.
        Data.DailyGiftOffer.completed = true; // Otherwise the page with the day's gifts would open by itself.
        _game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        _game.Player.Wait(1);
        _game.Player.Tap("OpenChapters");
        _game.Player.Tap("Continue");
        _game.Player.UntilTouchable("AdFree/Week/Offer/Buy");
        Data.noAds = true;
        _game.Hub.InvokeUIUpdate();
        Assert.Null(_game.Player.FindTouchable("AdFree/Week/Offer/Buy"));
    }

    [Fact]
    public void The_button_to_the_theatre_box_is_hidden_when_everything_there_was_bought()
    {
        _game.Player.Tap("Shop");
        Assert.True(_game.Player.Find("BoxDoor")!.IsShown);
        Data.VIPPurchase1 = Data.VIPPurchase2 = Data.VIPPurchase3 = Data.VIPPurchase4 = true;
        _game.Hub.InvokeUIUpdate();
        Assert.True(_game.Player.Find("BoxDoor")!.IsShown);
        Data.VIPPurchase5 = true;
        _game.Hub.InvokeUIUpdate();
        Assert.False(_game.Player.Find("BoxDoor")!.IsShown);
    }

    [Fact]
    public void With_the_golden_pass_packs_hold_more_and_exactly_what_is_shown()
    {
        List("goldcoin_65");
        List("hint_39");
        Data.GoldenPass = 1;
        Data.HintCount = 0;
        _game.Player.Tap("Shop");
        foreach ((string pack, Func<int> owned) in new (string, Func<int>)[] { ("Gold50", () => _game.Gold), ("Hint33", () => Data.HintCount) })
        {
            if (pack == "Hint33")
                _game.Find<StorePage>().OpenStorePage(StorePageID.Hint);
            string told = _game.Player.Find($"{pack}/Amount")!.Get<Engine.Label>()!.Text;
            _game.Player.Tap($"{pack}/Buy");
            _game.Player.Tap("Till/Panel/Yes");
            _game.Player.Wait(5);
            Assert.Equal(told, $"{owned()}");
        }

        Assert.Equal("+30%", _game.Player.Find("Gold50/Bonus")!.Get<Engine.Label>()!.Text);
    }

    /// <summary>Passes for some hours show a clock, those for several days the number of the day.</summary>
    [Theory]
    [InlineData("up_2hr", 0, "02:00:00")]
    [InlineData("wup_1hr", 0, "Day 1 / 7")]
    [InlineData("wup_1hr", 2, "Day 3 / 7")]
    [InlineData("one_month_full_free", 2, "Day 3 / 29")]
    [InlineData("one_month_full_free", 30, "Day 29 / 29")] // The game has been running since before the pass ended.
    public void The_text_of_a_pass_says_how_much_of_it_is_left(string product, int daysAgo, string left)
    {
        Orders.Deliver(Orders.Create(product)!, () => MyIAPManager.GetInstance.CheckReward(product));
        DateTime bought = _game.Player.App.Time.Today.AddDays(-daysAgo);
        (Data.PackYear, Data.PackMonth, Data.PackDate) = (bought.Year, bought.Month, bought.Day);
        Data.unlimitedOfferTime.StartTime = bought;
        for (int start = 0; start < daysAgo; start++)
            _game.Hub.CheckStarterPack();

        Assert.Equal(left, _game.Hub.GetPassText());
    }

    /// <summary>Adds a product to those that the store sells.</summary>
    private static void List(string product) => MyIAPManager.GetInstance.Products.Add(new Product { Id = product, Price = 2.99f });

    private void FinishLevel(int level)
    {
        Data.CurrentLevel = level;
        Data.CurrentLevelCategory = EnumLevelCategory.Quor37;
        Data.LevelOfPromisedCoins = level; // So that there are no coins to collect first.
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.Player.Wait(6);
    }
}
