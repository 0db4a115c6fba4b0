using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>The store, as players press it.</summary>
public sealed class StoreTests : IDisposable
{
    private readonly StoreGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_pack_is_paid_once_however_fast_one_presses()
    {
        Player.Tap("Shop");
        Player.Tap("Gold50/Buy");
        Player.Press(Key.Escape);
        Player.Wait(1);
        Assert.Equal((0, 0), (_game.Gold, Data.Orders.Count)); // Declined.

        Player.Tap("Gold50/Buy");
        TapFast("Panel/Yes");
        Player.Wait(5);
        Assert.Equal("50", Player.Find("GoldCounter/GoldOwned")!.Get<Label>()!.Text);
        _game.Restart();
        Assert.Equal(50, _game.Gold);
    }

    [Fact]
    public void Amounts_and_prices_are_told_as_the_language_wants_them()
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
    public void Whoever_has_spent_the_last_key_still_finds_the_card_that_brings_one()
    {
        Array.Fill(_game.Hub.levelData[EnumLevelCategory.Quor1]!.LevelCompleted, UtilityData.COMPLETED_STATE, 0, 3); // Keys are known by then.
        Player.Tap("Shop");
        Player.Tap("KeyCounter");
        Player.Tap("KeyForCard/Buy");
        Player.Wait(9);
        Assert.Equal(1, Data.KeyCount);
    }

    [Fact]
    public void What_cannot_be_written_down_is_not_bought()
    {
        Player.Tap("Shop");
        Player.Tap("Gold50/Buy");
        string inTheWay = Path.Combine(_game.Folder, DataManager.saveFileName + ".new");
        Directory.CreateDirectory(inTheWay);
        Player.Tap("Panel/Yes");
        Player.Wait(1);
        Assert.Equal((0, 0, false), (_game.Gold, Data.Orders.Count, Player.Find("Till/Panel/Yes")!.IsShown));
        Player.Tap("Panel/No");
        Directory.Delete(inTheWay);
        Player.Tap("Gold50/Buy");
        Player.Tap("Panel/Yes");
        Assert.Equal(50, _game.Gold);
    }

    [Fact]
    public void What_was_paid_and_not_given_comes_in_the_menu_once()
    {
        Assert.NotNull(Orders.Create(MyIAPManager.ProductIDGoldCoin165));
        _game.Restart();
        Player.Wait(3);
        Assert.Equal((165, 0), (_game.Gold, Data.Orders.Count));
        _game.Restart();
        Assert.Equal(165, _game.Gold);
    }

    [Fact]
    public void Only_what_is_listed_is_there()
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
    public void Days_without_sponsors_arent_sold_twice_while_the_clock_is_silent()
    {
        Player.Tap("Shop");
        Player.Tap("NoAds/Buy");
        Player.Tap("Till/Panel/Yes");
        Player.Wait(2);
        Assert.Equal((true, false, false), (Orders.AreWaitingForClock, Data.noAds, Player.Find("NoAds/Buy")!.Get<Button>()!.IsUsable));
    }

    /// <summary>Also what the catalogue doesn't list yet.</summary>
    [Fact]
    public void Whatever_a_page_offers_gives_something_and_is_gone_if_it_lasts_for_good()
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
    public void What_players_choose_is_counted_if_they_allow_it()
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
    public void A_card_pays_to_who_has_seen_it_and_stops_nobody_else()
    {
        Data.noAds = true; // Cards are presents: a pass doesn't take them away.
        Data.SubcriptionType3x = Data.MayCount = true;
        UtilityData.firebaseInstantiated = 1;
        Player.Tap("Shop");
        Player.Tap("GoldForCard/Buy");
        Player.Wait(4);
        Assert.Equal(0, Player.App.Time.Scale);
        Data.RewardedAdID = AdPurpose.Hint; // Whatever is pressed meanwhile.
        Player.Tap("Interval/Leave");
        Player.Wait(6);
        Assert.Equal((1f, 0, 0, 0f), (Player.App.Time.Scale, _game.Gold, Data.OwedCard, Player.App.Mixer.Music.Decibels));
        Assert.Contains("ADNETWORK_HOUSE", File.ReadAllText(Path.Combine(_game.Folder, "events.jsonl"))); // It has opened.

        Player.Tap("GoldForCard/Buy");
        Player.Wait(9);
        Assert.Equal((1f, AdPurpose.Gold), (Player.App.Time.Scale, Data.OwedCard));
        TapFast("CollectButton");
        Player.Wait(4);
        Assert.Equal((15, 0, 1), (_game.Gold, Data.OwedCard, Data.adsWatchedCount));

        Player.Tap("GoldForCard/Buy");
        Player.Wait(9);
        _game.Restart(); // Before it was collected.
        Assert.Equal(30, _game.Gold);
    }

    /// <summary>Levels take nothing but gold, so that comes along.</summary>
    [Fact]
    public void A_card_for_a_hint_or_a_film_brings_what_that_costs()
    {
        _game.Hub.OnHintAdWatched();
        Assert.Equal(5, _game.Gold);
        for (int i = 0; i < DataManager.AdsPerVideo; i++)
            _game.Hub.OnVideoAdWatched();
        Assert.Equal(15, _game.Gold);
    }

    [Fact]
    public void Money_is_changed_at_the_rates_of_the_window()
    {
        (Data.SilverCoinCount, Data.SilverKeyCount) = (205, 35);
        Player.Tap("Shop");
        Player.Tap("ToExchange");
        Player.Tap("Silver200");
        Player.Wait(4);
        Assert.Equal((5, 23), (Data.SilverCoinCount, _game.Gold));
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
    public void The_box_at_the_theatre_shows_what_is_sold()
    {
        Player.Tap("Shop");
        Player.Tap("ToBox");
        Player.Drag(new Vector2(2.7f, 3), new Vector2(-1, 3));
        Player.Wait(0.5f);
        Assert.False(Player.Find("Strip/Next")!.IsShown); // Two packs.
        Player.Tap("Pennies350/Buy");
        TapFast("Till/Panel/Yes");
        Player.Wait(5);
        Player.Tap("Strip/Previous");
        Player.Wait(0.5f);
        Player.Tap("Pack3/Buy");
        TapFast("Till/Panel/Yes");
        _game.Restart();
        Assert.Equal((1050, true), (_game.Gold, Data.achievementData.allAchievements[47])); // A full purse.
    }

    private string Text(string label) => Player.Find(label)!.Get<Label>()!.Text;

    private void TapFast(string name)
    {
        Vector2 place = Player.TouchPoint(Player.UntilTouchable(name))!.Value;
        for (int i = 0; i < 10; i++)
            Player.Tap(place);
    }
}
