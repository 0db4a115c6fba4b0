using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>Gudrun Bisk's basket: once a day, however one takes it.</summary>
public sealed class GiftTests : IDisposable
{
    private readonly ShopGame _game = new();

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
        ComeBack();
        Assert.False(IsOpen); // It thanks for a meal that wasn't cooked yet.
        DataManager.Instance.levelData[EnumLevelCategory.Quor37]!.LevelCompleted[0] = UtilityData.COMPLETED_STATE;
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
    public void What_is_listed_one_day_is_there()
    {
        MyIAPManager.GetInstance.Products.Add(new Product { Id = "dailygift_coin_10", Price = 1 });
        Player.Tap("Home/Basket");
        Player.Tap("Gifts/Page/Top/Thanks");
        PremiumGift gift = Player.Find("BetterGold")!.Get<PremiumGift>()!;
        Assert.True(gift.Offer!.Node.IsShown);
        Player.Find("Gifts")!.Get<DailyGiftPage>()!.Buy(gift);
        Player.Tap("Till/Panel/Yes");
        Assert.Equal((40, 1, false), (_game.Gold, Data.DailyGiftCoinPurchaseCount, gift.Node.IsShown));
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
