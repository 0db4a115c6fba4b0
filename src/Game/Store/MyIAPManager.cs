using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Sells products for play money. Pages call <see cref="PurchaseProduct"/>, and listen to the events here while they are enabled. The game's first scene
/// creates it, with the list of what is for sale, and it lives until the game ends.
/// </summary>
public sealed partial class MyIAPManager : Component
{
    private static MyIAPManager? _instance;

    /// <summary>The products that are for sale, with their prices. Set by the scene.</summary>
    public List<Product> Products = [];

    public PaymentDialog? PaymentDialog;

    // Raised when a purchase ends: always closeConnecting, then either Purchased or PurchasedFailed.
    public Action? closeConnecting;
    public Action? Purchased;
    public Action? PurchasedFailed;

    /// <summary>Raised when the player has bought the special offer for new players (<see cref="OneDayOffer1"/>). At present, nothing listens to it.</summary>
    public Action? oneDayOfferCollected;

    /// <summary>Raised once, at the start of the game, when the products can be bought. At present, nothing listens to it.</summary>
    public Action? PurchaseInitEvent;

    // Raised when a product for mini-games was bought. The mini-game that is running gives it to the player.
    public Action? EarnedCoinsHint;
    public Action<string>? EarnedCoinsPurchased;

    private PlayMoneyStore? _store;

    /// <summary>The first scene's instance. If that scene wasn't loaded, as in some tests, a new one that sells nothing.</summary>
    public static MyIAPManager GetInstance => _instance.Alive() ?? (_instance = new MyIAPManager());

    private static DataManager Hub => DataManager.Instance;

    public bool IsInitialized => _store is { Products.Count: > 0 };

    /// <summary>Makes the products available for sale. Called at the start; further calls do nothing.</summary>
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

    /// <summary>
    /// Opens the dialog in which the player pays for a product; <see cref="CheckReward"/> then gives it. Does nothing if the product isn't for sale.
    /// </summary>
    public void PurchaseProduct(string productId)
    {
        if (PaymentDialog != null && Find(productId) is { } found)
            _store!.Purchase(found, PaymentDialog);
    }

    /// <summary>Whether the product is for sale.</summary>
    public bool IsListed(string productId) => Find(productId) != null;

    /// <summary>Whether any product is for sale whose id begins with this text.</summary>
    /// <param name="idStart">Such as "key".</param>
    public bool SellsAny(string idStart) => Products.Exists(product => product.Id.StartsWith(idStart, StringComparison.Ordinal));

    /// <summary>The price of a product in play money, as text with two decimals and without a currency.</summary>
    /// <returns>Null if the product isn't for sale.</returns>
    public string? ReturnProductPrice(string productId) => Find(productId)?.PriceText;

    public string ReturnProductPrice(string productId, string fallback) => ReturnProductPrice(productId) ?? fallback;

    /// <summary>Gives the player all products that were paid for but not given yet, as after a crash.</summary>
    public void RestorePurchases() => _store?.Resume();

    /// <summary>
    /// Gives the player what a product contains, in one save. Despite its name, checks nothing: call it only for a paid order. Then raises the events of a
    /// successful purchase, even if the id is unknown and nothing was given, ends the game's pause, and sends the player's records to their account.
    /// </summary>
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

    /// <summary>
    /// Called with each loaded scene. In the menu, gives the player what was paid for in an earlier run of the game that ended before it was given.
    /// </summary>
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
