using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>Offers that the game is ready for: a line in the catalogue makes them appear.</summary>
public sealed class OfferTests : IDisposable
{
    private readonly ShopGame _game = new();

    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_ninth_level_has_an_offer_once_the_store_sells_it()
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
    }

    [Fact]
    public void Who_has_no_keys_left_is_offered_a_better_pack_once()
    {
        Data.KeyCount = 0;
        Data.behaviourCoinPurchase.currentPurchaseKey = 22;
        Data.behaviourCoinPurchase.oneTimeShowOfferKey = true;
        List("key_22");
        List("key_15_b_offer");
        _game.Player.Tap("Shop");
        _game.Player.Wait(1);
        Assert.True(_game.Player.Find("KeyWish/Better")!.IsShown);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.Tap("Shop");
        _game.Player.Wait(1);
        Assert.False(_game.Player.Find("KeyWish")!.IsShown);
    }

    private static void List(string product) => MyIAPManager.GetInstance.Products.Add(new Product { Id = product, Price = 2.99f });

    private void FinishLevel(int level)
    {
        Data.CurrentLevel = level;
        Data.CurrentLevelCategory = EnumLevelCategory.Quor37;
        Data.LevelOfPromisedCoins = level; // Nothing to collect first.
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.Player.Wait(6);
    }
}
