using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The one way to buy something. It lives from the first scene on, whose catalogue says what is for sale; pages show nothing else.
/// They listen to its events while they are enabled.
/// </summary>
public sealed partial class MyIAPManager : Component
{
    private static MyIAPManager? _instance;

    /// <summary>The catalogue.</summary>
    public List<Product> Products = [];

    public Till? Till;

    // A purchase has ended: with something, or without.
    public Action? closeConnecting;
    public Action? Purchased;
    public Action? PurchasedFailed;
    public Action? oneDayOfferCollected;

    /// <summary>The catalogue is there: draw prices.</summary>
    public Action? PurchaseInitEvent;

    // The mini-games' store gives what was bought for them.
    public Action? EarnedCoinsHint;
    public Action<string>? EarnedCoinsPurchased;

    private SandDollarStore? _store;

    /// <summary>Where no scene has brought one, it sells nothing.</summary>
    public static MyIAPManager GetInstance => _instance.Alive() ?? (_instance = new MyIAPManager());

    private static DataManager Hub => DataManager.Instance;

    public bool IsInitialized => _store is { Products.Count: > 0 };

    public void InitializeIAP()
    {
        if (_store != null)
            return;
        _store = new SandDollarStore(Hub, Products);
        _store.Pending += _store.Confirm;
        _store.Confirmed += order => Orders.Deliver(order, () => CheckReward(order.Product));
        _store.Failed += _ => TellFailure();
        PurchaseInitEvent?.Invoke();
        Hub.InvokeUIUpdate();
    }

    /// <summary>Nothing happens for what the store doesn't list.</summary>
    public void PurchaseProduct(string product)
    {
        if (Till != null && Find(product) is { } found)
            _store!.Purchase(found, Till);
    }

    public bool IsListed(string product) => Find(product) != null;

    /// <param name="kind">With which the ids of such products begin.</param>
    public bool SellsAny(string kind) => Products.Exists(product => product.Id.StartsWith(kind, StringComparison.Ordinal));

    public string? ReturnProductPrice(string product) => Find(product)?.PriceText;

    public string ReturnProductPrice(string product, string otherwise) => ReturnProductPrice(product) ?? otherwise;

    public void RestorePurchases() => _store?.Resume();

    /// <summary>Gives what was bought, in one save; then pages hear of it.</summary>
    public void CheckReward(string product)
    {
        Hub.Together(() => ProductGrants.Give(product));
        Hub.Afterwards(() =>
        {
            SaleEvents.Tell(product);
            closeConnecting?.Invoke();
            Purchased?.Invoke();
            GoOn();
            GooglePlaySaveManager.SaveGame();
        });
    }

    protected override void Created()
    {
        if (!StayAlone(_instance))
            return;
        _instance = this;
        InitializeIAP();
        Scenes.Loaded += GiveWhatIsLeft;
    }

    protected override void Destroyed() => Scenes.Loaded -= GiveWhatIsLeft;

    /// <summary>A game that was killed between paying and giving: coins fly in the menu.</summary>
    private void GiveWhatIsLeft(Scene scene)
    {
        if (scene.Name == UtilityData.newMainMenuSceneName)
            Later(1, RestorePurchases);
    }

    private void TellFailure()
    {
        closeConnecting?.Invoke();
        PurchasedFailed?.Invoke();
        GoOn();
    }

    private static void GoOn()
    {
        Hub.InvokeUIUpdate();
        Hub.CloseGamePause();
        Hub.CloseGamePauseCongratulations();
    }

    private Product? Find(string id) => _store?.Products.FirstOrDefault(product => product.Id == id);
}
