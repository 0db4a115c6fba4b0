namespace Korb_Mirel;

/// <summary>Offers packs of gold to players who have used up the gold that they bought.</summary>
public sealed class ActionBasedOfferManager : ActionBasedOffer
{
    private const int LargestPack = 4375, LargestPackWithPass = 5470;

    public List<int> storeCoinAmounts = [50, 65, 110, 165, 300, 650, 1400, 2250, 4375, 135, 205, 365, 775, 1650, 2625];
    public List<int> offerCoinAmounts = [140, 210, 375, 785, 1660, 2635, 5480, 12525];

    protected override int[] Offers => OnlyForSale(offerCoinAmounts, OfferId);

    /// <summary>The amounts in the usual packs. For owners of the golden pass, a larger one takes the place of the largest, as in the store.</summary>
    private IEnumerable<int> UsualAmounts => Hub.gameData.GoldenPass == 1 && Shop.IsListed(UsualId(LargestPackWithPass))
        ? storeCoinAmounts.Select(static amount => amount == LargestPack ? LargestPackWithPass : amount)
        : storeCoinAmounts;

    /// <summary>
    /// Opens the page with packs of gold. The special offer is the one that is closest to what the player bought last, without those that they have bought or
    /// seen twice; if none is left, the largest. Fails if no special offer is for sale, so check <see cref="ActionBasedOffer.Offers"/> before.
    /// </summary>
    public void BehaviourPurchase()
    {
        int bought = PurchaseHistory.currentPurchaseCoin;
        int[] offers = Offers, unseen = [.. offers.Except(PurchaseHistory.offerCoinValueForApproximate)];
        int offer = unseen.Length > 0 ? Nearest(unseen, bought) : offers[^1];
        Show(OnlyForSale(UsualAmounts, UsualId), UsualId, bought, offer, OfferId(offer));
        Hub.AddBehaviourOfferPurchaseCoin(offer);
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (Trigger is not { } trigger)
            return;
        trigger.BehavivourPurchaseEventCoin += BehaviourPurchase;
        if (MayOpen)
            trigger.BehaviourPurchase();
    }

    protected override void Disabled()
    {
        base.Disabled();
        Trigger?.BehavivourPurchaseEventCoin -= BehaviourPurchase;
    }

    private static string UsualId(int amount) => $"goldcoin_{amount}";

    private static string OfferId(int amount) => $"goldcoin_{amount}_b_offer";
}
