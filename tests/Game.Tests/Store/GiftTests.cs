using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>Gudrun Bisk's basket: once a day, however one takes it.</summary>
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
    public void Fast_hands_get_no_more_than_others(int gold, int keys, int goldAfter, int keysAfter)
    {
        (Data.GoldCoinCount, Data.KeyCount) = (gold, keys);
        Player.Tap("Home/Basket");
        Vector2 thanks = Player.TouchPoint(Player.UntilTouchable("Gifts/Page/Top/Thanks"))!.Value;
        for (int i = 0; i < 10; i++)
            Player.Tap(thanks);
        Assert.Equal((goldAfter, keysAfter, true), (_game.Gold, Data.KeyCount, IsOpen));
        _game.Restart(); // While they fly.
        Player.Wait(6);
        Assert.Equal((goldAfter, keysAfter, false), (_game.Gold, Data.KeyCount, Player.Find("Home/Basket")!.IsShown));
    }

    [Fact]
    public void It_comes_by_itself_at_a_later_visit_and_nobody_leaves_hungry()
    {
        Data.IsDifficultSelected = true;
        for (int levels = 0; levels < 3; levels++)
        {
            ComeBack();
            Assert.False(IsOpen); // Newcomers are left alone.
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

    [Fact]
    public void A_bowl_is_full_when_its_cards_are_seen()
    {
        Player.Tap("Home/Basket");
        Player.Tap("Gifts/Page/Top/Thanks");
        Watch("Gold1/Watch");
        Assert.Equal(16, _game.Gold);
        Watch("Gold2/Watch");
        Assert.Equal(16, _game.Gold);
        Watch("Gold2/Watch");
        Assert.Equal(27, _game.Gold);
        _game.Hub.OnDailyGiftAdWatched?.Invoke(); // For nothing in particular.
        Assert.Equal(27, _game.Gold);
    }

    [Fact]
    public void What_is_listed_one_day_is_there_if_it_is_of_use()
    {
        foreach (string product in new[] { "dailygift_coin_10", "dailygift_timer_10" })
            MyIAPManager.GetInstance.Products.Add(new Product { Id = product, Price = 1 });
        UtilityData.firebaseInstantiated = 1;
        Data.MayCount = true;
        _game.Hub.InvokeUIUpdate();
        Player.Tap("Home/Basket");
        Player.Tap("Gifts/Page/Top/Thanks");
        PremiumGift gift = Player.Find("BetterGold")!.Get<PremiumGift>()!;
        Assert.Equal((true, false), (gift.Offer!.Node.IsShown, Player.Find("BetterMinutes")!.IsShown)); // No small game counts time.
        Player.Wait(5);
        Player.Find("Gifts")!.Get<DailyGiftPage>()!.Buy(gift);
        Player.Tap("Till/Panel/Yes");
        Assert.Equal((40, 1, false), (_game.Gold, Data.DailyGiftCoinPurchaseCount, gift.Node.IsShown));
        // Over the page, not under it.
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
