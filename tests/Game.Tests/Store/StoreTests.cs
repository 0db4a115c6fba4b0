using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>The store and the adverts that can be watched there for a reward.</summary>
public sealed class StoreTests : IDisposable
{
    private readonly StoreGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Many_quick_touches_buy_a_pack_once()
    {
        Player.Tap("Shop");
        Player.Tap("Gold50/Buy");
        Player.Press(Key.Escape);
        Player.Wait(1);
        Assert.Equal((0, 0), (_game.Gold, Data.Orders.Count)); // The player has declined to pay.

        Player.Tap("Gold50/Buy");
        TapFast("Panel/Yes");
        Player.Wait(5);
        Assert.Equal("50", Player.Find("GoldCounter/GoldOwned")!.Get<Label>()!.Text);
        _game.Restart();
        Assert.Equal(50, _game.Gold);
    }

    [Fact]
    public void The_map_counts_the_achievement_for_a_purchase_that_was_made_from_there()
    {
        Player.App.Scenes.Active.Add("Achievements").Add<AchievementManager>();
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Player.Tap("Map/Gold");
        Player.Tap("Gold50/Buy");
        Player.Tap("Panel/Yes");
        Player.Wait(5);
        Assert.Equal("1", Player.Find("CompletedAchievementsText")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Amounts_and_prices_are_written_by_the_rules_of_the_language()
    {
        Data.currentLanguage = (int)Languages.GERMAN + 1;
        _game.Hub.LoadLocalizationFromResources();
        _game.Hub.InvokeUIUpdate();
        Player.Tap("Shop");
        Player.Tap("ToFreeHelp");
        Player.UntilTouchable("Pass2/Buy");
        Assert.Equal(["1 Stunde", "2 Stunden", "4,99"], new[] { "Pass1/Amount", "Pass2/Amount", "Pass2/Buy/Price" }.Select(Text));
    }

    [Fact]
    public void A_player_without_keys_can_get_one_for_an_advert()
    {
        // The store has keys only for players who have finished some levels.
        _game.FinishLevels(3, EnumLevelCategory.Quor1);
        Player.Tap("Shop");
        Player.Tap("KeyCounter");
        Player.Tap("KeyForCard/Buy");
        Player.Wait(9);
        Assert.Equal(1, Data.KeyCount);
    }

    [Fact]
    public void Nothing_is_bought_while_the_purchase_cannot_be_saved()
    {
        Player.Tap("Shop");
        Player.Tap("Gold50/Buy");
        var disk = new FullDisk(_game, DataManager.saveFileName);
        Player.Tap("Panel/Yes");
        Player.Wait(1);
        Assert.Equal((0, 0, false), (_game.Gold, Data.Orders.Count, Player.Find("Till/Panel/Yes")!.IsShown));
        Player.Tap("Panel/No");
        disk.Dispose();
        Player.Tap("Gold50/Buy");
        Player.Tap("Panel/Yes");
        Assert.Equal(50, _game.Gold);
    }

    [Fact]
    public void A_purchase_that_was_paid_but_not_delivered_is_delivered_at_the_next_start_once()
    {
        Assert.NotNull(Orders.Create(MyIAPManager.ProductIDGoldCoin165));
        _game.Restart();
        Player.Wait(3);
        Assert.Equal((165, 0), (_game.Gold, Data.Orders.Count));
        _game.Restart();
        Assert.Equal(165, _game.Gold);
    }

    [Fact]
    public void Only_products_that_the_store_lists_are_shown()
    {
        Player.Tap("Shop");
        Node pack = Player.Find("Gold650")!;
        Assert.True(Player.Find("Gold50")!.IsShown);
        Assert.False(pack.IsShown);
        MyIAPManager.GetInstance.Products.Add(new Product { Id = "goldcoin_650", Price = 9.5f });
        _game.Hub.InvokeUIUpdate();
        Assert.Equal((true, "9.50"), (pack.IsShown, pack.FindNode("Price")!.Get<Label>()!.Text));
    }

    [Fact]
    public void A_player_with_a_multiplier_for_a_day_is_offered_only_higher_ones()
    {
        Player.Tap("Shop");
        Player.Tap("ToEncores");
        Player.Tap("Encore3/Buy");
        Player.Tap("Till/Panel/Yes");
        Player.Wait(2);
        Assert.Equal("ui/times-3", Player.Find("GoldForCard/CardTimes")!.Get<Picture>()!.Art?.Name);
        Player.Tap("ToEncores");
        Assert.Equal([false, false, true], new[] { "Encore2", "Encore3", "Encore4" }.Select(offer => Player.Find(offer)!.IsShown));
    }

    [Fact]
    public void Days_without_adverts_cannot_be_bought_twice_while_they_wait_for_the_servers_clock()
    {
        Player.Tap("Shop");
        Player.Tap("NoAds/Buy");
        Player.Tap("Till/Panel/Yes");
        Player.Wait(2);
        Assert.Equal((true, false, false), (Orders.AreWaitingForClock, Data.noAds, Player.Find("NoAds/Buy")!.Get<Button>()!.IsUsable));
    }

    /// <summary>Buys all products that any page could offer, also those that the store doesn't list yet.</summary>
    [Fact]
    public void Every_product_brings_something_and_a_permanent_one_is_not_offered_again()
    {
        string Give(string product)
        {
            MyIAPManager.GetInstance.CheckReward(product);
            return File.ReadAllText(Path.Combine(_game.Folder, DataManager.saveFileName));
        }

        string purse = Give("nothing");
        Assert.Equal(purse, Give("nothing"));
        foreach (string product in Player.App.Scenes.Active.FindAll<ShownIfSold>().SelectMany(offer => offer.Product).Distinct())
        {
            string before = purse;
            purse = Give(product);
            Assert.True(before != purse, product);
        }

        MyIAPManager.GetInstance.Products.Add(new Product { Id = MyIAPManager.ProductIDGoldCoinDouble });
        _game.Hub.InvokeUIUpdate();
        Player.Tap("Shop");
        Assert.False(Player.Find("GoldTwice")!.IsShown);
        Assert.Equal("10", Player.Find("GoldForCard/Amount")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Choices_in_the_settings_are_written_for_analytics_only_if_the_player_allows_it()
    {
        UtilityData.firebaseInstantiated = 1;
        Player.Tap("OpenSettings");
        Player.Tap("VoiceOverButton");
        Data.MayCount = true;
        foreach (string button in new[] { "VoiceOverButton", "VoiceOverButton", "HintPopUpButton", "HintPopUpButton" })
            Player.Tap(button);
        Player.Press(Key.Escape);
        _game.Hub.gameData.RewardedAdID = AdPurpose.SilverCoins;
        RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForStore();
        string[] told = File.ReadAllLines(Path.Combine(_game.Folder, "events.jsonl"));
        Assert.Equal(
            ["VOICE_OVER_ON", "VOICE_OVER_OFF", "HINT_DEDUCTION_POPUP_OFF", "HINT_DEDUCTION_POPUP_ON", "REWARDED_INTERSTITIAL_AD_REQUEST"],
            told.Select(line => line.Split('"')[3]));
    }

    [Fact]
    public void An_advert_pays_once_and_only_if_it_was_watched_to_its_end()
    {
        Data.noAds = true; // Adverts for a reward can still be watched by players who have paid for having no others.
        Data.SubcriptionType3x = Data.MayCount = true;
        UtilityData.firebaseInstantiated = 1;
        Player.Tap("Shop");
        Player.Tap("GoldForCard/Buy");
        Player.Wait(4);
        Assert.Equal(0, Player.App.Time.Scale);
        Data.RewardedAdID = AdPurpose.Hint; // A touch on another advert meanwhile must not change the reward.
        Player.Tap("Interval/Leave");
        Player.Wait(6);
        Assert.Equal((1f, 0, 0, 0f), (Player.App.Time.Scale, _game.Gold, Data.OwedCard, Player.App.Mixer.Music.Decibels));
        Assert.Contains("ADNETWORK_HOUSE", File.ReadAllText(Path.Combine(_game.Folder, "events.jsonl"))); // The advert was opened, which is reported.

        Player.Tap("GoldForCard/Buy");
        Player.Wait(9);
        Assert.Equal((1f, AdPurpose.Gold), (Player.App.Time.Scale, Data.OwedCard));
        TapFast("CollectButton");
        Player.Wait(4);
        Assert.Equal((15, 0, 1), (_game.Gold, Data.OwedCard, Data.adsWatchedCount));

        Player.Tap("GoldForCard/Buy");
        Player.Wait(9);
        _game.Restart(); // The reward wasn't collected yet.
        Assert.Equal(30, _game.Gold);
    }

    /// <summary>Levels sell their helps for gold only, so the advert brings gold.</summary>
    [Fact]
    public void An_advert_for_a_hint_or_a_film_brings_the_gold_that_it_costs()
    {
        _game.Hub.OnHintAdWatched();
        Assert.Equal(5, _game.Gold);
        for (int i = 0; i < DataManager.AdsPerVideo; i++)
            _game.Hub.OnVideoAdWatched();
        Assert.Equal(15, _game.Gold);
    }

    [Fact]
    public void Silver_is_exchanged_for_gold_and_keys_at_the_rates_shown()
    {
        (Data.SilverCoinCount, Data.SilverKeyCount) = (180, 35);
        Player.Tap("Shop");
        Player.Tap("ToExchange");
        Player.Tap("SilverForCard");
        Player.Wait(9);
        Player.Tap("CollectButton");
        Player.Wait(1.5f);
        Assert.True(Player.Find("Exchange/ConverterPageSilverCoinCollectEffect")!.IsShown);
        Player.Wait(4);
        Assert.Equal("205", Text("ConverterPageSilverCoinText"));
        Player.Tap("Silver200");
        Player.Wait(1);
        Assert.Equal(("5", "0"), (Text("ConverterPageSilverCoinText"), Text("ConverterPageGoldCoinText"))); // The coins are still flying.
        Player.Wait(3);
        Assert.Equal((5, "23"), (Data.SilverCoinCount, Text("ConverterPageGoldCoinText")));
        Player.Tap("Steps/More");
        Player.Tap("Steps/More");
        Assert.False(Player.Find("Steps/More")!.Get<Button>()!.IsUsable);
        Player.Tap("Stepper");
        Player.Wait(0.8f);
        Assert.Equal((true, "30", "3"), (Player.Find("Exchange/Changed")!.IsShown, Text("Changed/Price"), Text("Changed/Gain")));
        Player.Wait(4);
        Assert.Equal((5, 3, "5"), (Data.SilverKeyCount, Data.KeyCount, Text("ConverterPageSilverKeyText")));
        Assert.False(Player.Find("Stepper")!.Get<Button>()!.IsUsable);
    }

    [Fact]
    public void A_double_click_on_a_rate_exchanges_once()
    {
        (Data.GoldCoinCount, Data.KeyCount) = (50, 0);
        Player.Tap("Shop");
        Player.Tap("ToExchange");
        Vector2 rate = Player.PointOf("Gold10"); // The rate for selling the new key appears here.
        Player.Tap(rate);
        Player.Tap(rate);
        Assert.Equal((40, 1), (_game.Gold, Data.KeyCount));
    }

    [Fact]
    public void The_packs_in_the_theatre_box_can_be_scrolled_and_bought_once()
    {
        Player.Tap("Shop");
        Player.Tap("ToBox");
        Player.Drag(new Vector2(2.7f, 3), new Vector2(-1, 3));
        Player.Wait(0.5f);
        Assert.False(Player.Find("Strip/Next")!.IsShown); // There are only two packs.
        Player.Tap("Pennies350/Buy");
        TapFast("Till/Panel/Yes");
        Player.Wait(5);
        Player.Tap("Strip/Previous");
        Player.Wait(0.5f);
        Player.Tap("Pack3/Buy");
        TapFast("Till/Panel/Yes");
        Assert.Equal("350", Text("Box/Gold/Count")); // The coins are still flying to it.
        _game.Restart();
        Assert.Equal((1050, true), (_game.Gold, Data.achievementData.allAchievements[47])); // The achievement for owning a lot of gold.
    }

    [Fact]
    public void A_page_beside_the_store_shows_what_the_player_has_while_coins_are_still_flying()
    {
        Player.Tap("Shop");
        Player.Tap("Gold50/Buy");
        Player.Tap("Till/Panel/Yes");
        Player.Tap("ToBox");
        Assert.Equal("50", Text("Box/Gold/Count"));
    }

    [Fact]
    public void The_payment_names_days_without_adverts_only_if_the_player_has_none()
    {
        Player.Tap("Shop");
        Player.Tap("ToBox");
        Player.Tap("Pack3/Buy");
        Assert.Contains(" · ", Text("Till/Panel/Product"));
        Player.Tap("Till/Panel/No");
        Data.noAds = true;
        _game.Hub.InvokeUIUpdate();
        Assert.Equal((false, true), (Player.Find("Pack3/Days")!.IsShown, Player.Find("Pack3/Coins")!.IsShown));
        Player.Tap("Pack3/Buy");
        Assert.DoesNotContain(" · ", Text("Till/Panel/Product"));
    }

    private string Text(string label) => Player.Find(label)!.Get<Label>()!.Text;

    private void TapFast(string name)
    {
        Vector2 place = Player.TouchPoint(Player.UntilTouchable(name))!.Value;
        for (int i = 0; i < 10; i++)
            Player.Tap(place);
    }
}
