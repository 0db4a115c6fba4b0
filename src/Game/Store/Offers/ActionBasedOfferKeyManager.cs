namespace Korb_Mirel;

/// <summary>Offers packs of keys, which unlock levels, to players who have used up the keys that they bought.</summary>
public sealed class ActionBasedOfferKeyManager : ActionBasedOffer
{
    private const int LargestKeyId = 63; // The ids of these packs begin with "key_" up to this amount, and with "keys_" above.

    public List<int> storeKeyAmounts = [10, 22, 35, 63, 72, 160, 221];
    public List<int> offerKeyAmounts = [15, 30, 45, 75];

    protected override int[] Offers => OnlyForSale(offerKeyAmounts, OfferId);

    /// <summary>
    /// Opens the page with packs of keys. The special offer is the one that is closest to what the player bought last. Fails if no special offer is for sale,
    /// so check <see cref="ActionBasedOffer.Offers"/> before.
    /// </summary>
    public void BehaviourPurchaseKey()
    {
        int bought = PurchaseHistory.currentPurchaseKey, offer = Nearest(Offers, bought);
        Show(OnlyForSale(storeKeyAmounts, UsualId), UsualId, bought, offer, OfferId(offer));
        Hub.AddBehaviourOfferPurchaseKey(offer);
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (Trigger is not { } trigger)
            return;
        trigger.BehavivourPurchaseEventKey += BehaviourPurchaseKey;
        if (MayOpen)
            trigger.BehaviourPurchaseKey();
    }

    protected override void Disabled()
    {
        base.Disabled();
        Trigger?.BehavivourPurchaseEventKey -= BehaviourPurchaseKey;
    }

    private static string UsualId(int amount) => amount <= LargestKeyId ? $"key_{amount}" : $"keys_{amount}";

    private static string OfferId(int amount) => $"key_{amount}_b_offer";
}
