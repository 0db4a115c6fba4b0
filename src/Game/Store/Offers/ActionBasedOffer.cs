using Engine;

namespace Korb_Mirel;

/// <summary>Two packs of about the size that the player bought last: one from the shelf, and a better one. Only what the store sells is thought of.</summary>
public abstract class ActionBasedOffer : Component
{
    public Node? PurchaseObjs;
    public ChosenSale? NormalPuchase, OfferPurchase;

    protected static DataManager Hub => DataManager.Instance;

    protected static BehaviourCoinPurchase Habits => Hub.gameData.behaviourCoinPurchase;

    protected static ActionBasedOfferInst? Moments => ActionBasedOfferInst.Instance.Alive();

    private static MyIAPManager Shop => MyIAPManager.GetInstance;

    /// <summary>Not while the other one is open: one thing at a time opens by itself.</summary>
    protected bool MayOpen => Offers.Length > 0 && !Node.FindAll<ActionBasedOffer>().Any(offer => offer.PurchaseObjs is { IsOn: true });

    /// <summary>The better packs that are for sale.</summary>
    protected abstract int[] Offers { get; }

    public void ExitObjs() => PurchaseObjs?.Hide();

    /// <summary>The first of those that are equally near.</summary>
    public static int Nearest(IEnumerable<int> amounts, int bought) => amounts.MinBy(amount => Math.Abs(amount - bought));

    protected override void Enabled() => Shop.Purchased += ExitObjs;

    protected override void Disabled() => Shop.Purchased -= ExitObjs;

    protected static int[] Sold(IEnumerable<int> amounts, Func<int, string> product) => [.. amounts.Where(amount => Shop.IsListed(product(amount)))];

    /// <param name="shelf">The usual packs that are for sale. There may be none.</param>
    protected void Show(int[] shelf, Func<int, string> product, int bought, int offer, string offerProduct)
    {
        int normal = shelf.Length > 0 ? Nearest(shelf, bought) : bought;
        NormalPuchase?.Offer(product(normal), normal);
        OfferPurchase?.Offer(offerProduct, offer);
        PurchaseObjs?.Show();
    }
}

/// <summary>For gold.</summary>
public sealed class ActionBasedOfferManager : ActionBasedOffer
{
    public List<int> storeCoinAmounts = [50, 65, 110, 165, 300, 650, 1400, 2250, 4375, 135, 205, 365, 775, 1650, 2625];
    public List<int> offerCoinAmounts = [140, 210, 375, 785, 1660, 2635, 5480, 12525];

    protected override int[] Offers => Sold(offerCoinAmounts, Better);

    public void BehaviourPurchase()
    {
        int bought = Habits.currentPurchaseCoin;
        int[] offers = Offers, unseen = [.. offers.Except(Habits.offerCoinValueForApproximate)];
        int offer = unseen.Length > 0 ? Nearest(unseen, bought) : offers[^1];
        Show(Sold(storeCoinAmounts, Usual), Usual, bought, offer, Better(offer));
        Hub.AddBehaviourOfferPurchaseCoin(offer);
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (Moments is not { } moments)
            return;
        moments.BehavivourPurchaseEventCoin += BehaviourPurchase;
        if (MayOpen)
            moments.BehaviourPurchase();
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (Moments is { } moments)
            moments.BehavivourPurchaseEventCoin -= BehaviourPurchase;
    }

    private static string Usual(int amount) => $"goldcoin_{amount}";

    private static string Better(int amount) => $"goldcoin_{amount}_b_offer";
}

/// <summary>For keys.</summary>
public sealed class ActionBasedOfferKeyManager : ActionBasedOffer
{
    private const int LargestOfOldNames = 63;

    public List<int> storeKeyAmounts = [10, 22, 35, 63, 72, 160, 221];
    public List<int> offerKeyAmounts = [15, 30, 45, 75];

    protected override int[] Offers => Sold(offerKeyAmounts, Better);

    public void BehaviourPurchaseKey()
    {
        int bought = Habits.currentPurchaseKey, offer = Nearest(Offers, bought);
        Show(Sold(storeKeyAmounts, Usual), Usual, bought, offer, Better(offer));
        Hub.AddBehaviourOfferPurchaseKey(offer);
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (Moments is not { } moments)
            return;
        moments.BehavivourPurchaseEventKey += BehaviourPurchaseKey;
        if (MayOpen)
            moments.BehaviourPurchaseKey();
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (Moments is { } moments)
            moments.BehavivourPurchaseEventKey -= BehaviourPurchaseKey;
    }

    private static string Usual(int amount) => amount <= LargestOfOldNames ? $"key_{amount}" : $"keys_{amount}";

    private static string Better(int amount) => $"key_{amount}_b_offer";
}
