using Engine;

namespace Korb_Mirel;

/// <summary>
/// A page that offers two packs of gold or of keys to players who have used up a bought one: a usual pack and a special offer, if possible both of about the
/// size that they bought last. Only packs that are for sale are chosen.
/// </summary>
public abstract class ActionBasedOffer : Component
{
    public Node? PurchaseObjs;
    public ChosenSale? NormalPuchase, OfferPurchase;

    protected static DataManager Hub => DataManager.Instance;

    protected static BehaviourCoinPurchase PurchaseHistory => Hub.gameData.behaviourCoinPurchase;

    protected static ActionBasedOfferInst? Trigger => ActionBasedOfferInst.Instance.Alive();

    protected static MyIAPManager Shop => MyIAPManager.GetInstance;

    /// <summary>Whether a special offer is for sale, and neither this page nor the one for the other currency is open.</summary>
    protected bool MayOpen => Offers.Length > 0 && !Node.FindAll<ActionBasedOffer>().Any(offer => offer.PurchaseObjs is { IsOn: true });

    /// <summary>The amounts of gold or keys in the special offers that are for sale, the smallest first.</summary>
    protected abstract int[] Offers { get; }

    public void ExitObjs() => PurchaseObjs?.Hide();

    /// <summary>The amount that is closest to what the player has bought; the first one if several are equally close.</summary>
    /// <param name="amounts">At least one.</param>
    public static int Nearest(IEnumerable<int> amounts, int boughtAmount) => amounts.MinBy(amount => Math.Abs(amount - boughtAmount));

    protected override void Enabled() => Shop.Purchased += ExitObjs;

    protected override void Disabled() => Shop.Purchased -= ExitObjs;

    /// <summary>Returns those of the amounts for which a product is for sale.</summary>
    /// <param name="idOf">Returns the id of the product with this amount.</param>
    protected static int[] OnlyForSale(IEnumerable<int> amounts, Func<int, string> idOf) => [.. amounts.Where(amount => Shop.IsListed(idOf(amount)))];

    /// <summary>Opens the page with a special offer, and with the usual pack that is closest to what the player bought last.</summary>
    /// <param name="usualAmounts">Amounts of the usual packs that are for sale. If there are none, only the special offer is shown.</param>
    /// <param name="idOf">Returns the id of the usual pack with this amount.</param>
    /// <param name="boughtAmount">How much the player bought last. The page only opens for players who have bought something.</param>
    /// <param name="offerAmount">How much the special offer holds.</param>
    /// <param name="offerId">The special offer's product id.</param>
    protected void Show(int[] usualAmounts, Func<int, string> idOf, int boughtAmount, int offerAmount, string offerId)
    {
        int normal = usualAmounts.Length > 0 ? Nearest(usualAmounts, boughtAmount) : boughtAmount;
        NormalPuchase?.Offer(idOf(normal), normal);
        OfferPurchase?.Offer(offerId, offerAmount);
        PurchaseObjs?.Show();
    }
}
