using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Sells products: pages call <see cref="PurchaseProduct"/>, and listen to the events here while they are enabled.
/// Created by the game's first scene, which lists what is for sale, and kept until the game ends.
/// </summary>
public sealed partial class MyIAPManager : Component
{
    private static MyIAPManager? _instance;

    /// <summary>The products that are for sale, with their prices.</summary>
    public List<Product> Products = [];

    public PaymentDialog? PaymentDialog;

    // Raised when a purchase ends: always closeConnecting, then either Purchased or PurchasedFailed.
    public Action? closeConnecting;
    public Action? Purchased;
    public Action? PurchasedFailed;
    public Action? oneDayOfferCollected;

    /// <summary>Raised when products and prices have been loaded.</summary>
    public Action? PurchaseInitEvent;

    // Raised when a product for mini-games was bought. The mini-game that is running gives it to the player.
    public Action? EarnedCoinsHint;
    public Action<string>? EarnedCoinsPurchased;

    private PlayMoneyStore? _store;

    /// <summary>The first scene's instance. Where there is none, as in some tests, a new one that sells nothing.</summary>
    public static MyIAPManager GetInstance => _instance.Alive() ?? (_instance = new MyIAPManager());

    private static DataManager Hub => DataManager.Instance;

    public bool IsInitialized => _store is { Products.Count: > 0 };

    public void InitializeIAP()
    {
        if (_store != null)
            return;
        _store = new PlayMoneyStore(Hub, Products);
        _store.Pending += _store.Confirm;
        _store.Confirmed += order => Orders.Deliver(order, () => CheckReward(order.Product));
        _store.Failed += _ => ReportFailure();
        PurchaseInitEvent?.Invoke();
        Hub.InvokeUIUpdate();
    }

    /// <summary>Asks the player to pay for a product. Does nothing if it isn't for sale.</summary>
    public void PurchaseProduct(string productId)
    {
        if (PaymentDialog != null && Find(productId) is { } found)
            _store!.Purchase(found, PaymentDialog);
    }

    public bool IsListed(string productId) => Find(productId) != null;

    /// <param name="idStart">What the products' ids begin with, such as "key".</param>
    public bool SellsAny(string idStart) => Products.Exists(product => product.Id.StartsWith(idStart, StringComparison.Ordinal));

    /// <returns>The price as text; null if the product isn't for sale.</returns>
    public string? ReturnProductPrice(string productId) => Find(productId)?.PriceText;

    public string ReturnProductPrice(string productId, string fallback) => ReturnProductPrice(productId) ?? fallback;

    /// <summary>Gives the player what was paid for but not given, such as after a crash.</summary>
    public void RestorePurchases() => _store?.Resume();

    /// <summary>Gives the player what a product contains, in one save. Then raises the events, and the game goes on.</summary>
    public void CheckReward(string productId)
    {
        Hub.SaveTogether(() => ProductGrants.Give(productId));
        Hub.AfterSave(() =>
        {
            SaleEvents.Report(productId);
            closeConnecting?.Invoke();
            Purchased?.Invoke();
            ResumeGame();
            GooglePlaySaveManager.SaveGame();
        });
    }

    protected override void Created()
    {
        if (!KeepAsSingleton(_instance))
            return;
        _instance = this;
        InitializeIAP();
        Scenes.Loaded += RestoreInMenu;
    }

    protected override void Destroyed() => Scenes.Loaded -= RestoreInMenu;

    /// <summary>Called with each scene. In the menu, gives what was paid for in an earlier run that ended before it was given.</summary>
    private void RestoreInMenu(Scene scene)
    {
        if (scene.Name == UtilityData.newMainMenuSceneName)
            Later(1, RestorePurchases);
    }

    private void ReportFailure()
    {
        closeConnecting?.Invoke();
        PurchasedFailed?.Invoke();
        ResumeGame();
    }

    private static void ResumeGame()
    {
        Hub.InvokeUIUpdate();
        Hub.CloseGamePause();
        Hub.CloseGamePauseCongratulations();
    }

    private Product? Find(string id) => _store?.Products.FirstOrDefault(product => product.Id == id);
}
