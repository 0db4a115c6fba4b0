using Engine;

namespace Korb_Mirel;

/// <summary>Two packs of about the size that the player bought last: one from the shelf, and a better one.</summary>
public abstract class ActionBasedOffer : Component
{
    public Node? PurchaseObjs;
    public ChosenSale? NormalPuchase, OfferPurchase;

    protected static DataManager Hub => DataManager.Instance;

    protected static BehaviourCoinPurchase Habits => Hub.gameData.behaviourCoinPurchase;

    protected static ActionBasedOfferInst? Moments => ActionBasedOfferInst.Instance.Alive();

    private static MyIAPManager Shop => MyIAPManager.GetInstance;

    public void ExitObjs() => PurchaseObjs?.Hide();

    protected override void Enabled() => Shop.Purchased += ExitObjs;

    protected override void Disabled() => Shop.Purchased -= ExitObjs;

    /// <summary>The first of those that are equally near.</summary>
    public static int Nearest(IEnumerable<int> amounts, int bought) => amounts.MinBy(amount => Math.Abs(amount - bought));

    /// <returns>Whether the better one is for sale.</returns>
    protected bool Show(string normal, int normalAmount, string offer, int offerAmount)
    {
        PurchaseObjs?.Show();
        NormalPuchase?.Offer(normal, normalAmount);
        if (OfferPurchase?.Offer(offer, offerAmount) == true)
            return true;
        ExitObjs();
        return false;
    }
}

/// <summary>For gold.</summary>
public sealed class ActionBasedOfferManager : ActionBasedOffer
{
    public List<int> storeCoinAmounts = [50, 65, 110, 165, 300, 650, 1400, 2250, 4375, 135, 205, 365, 775, 1650, 2625];
    public List<int> offerCoinAmounts = [140, 210, 375, 785, 1660, 2635, 5480, 12525];

    public void BehaviourPurchase()
    {
        int bought = Habits.currentPurchaseCoin, normal = Nearest(storeCoinAmounts, bought);
        int[] unseen = [.. offerCoinAmounts.Except(Habits.offerCoinValueForApproximate)];
        int offer = unseen.Length > 0 ? Nearest(unseen, bought) : offerCoinAmounts[^1];
        if (Show($"goldcoin_{normal}", normal, $"goldcoin_{offer}_b_offer", offer))
            Hub.AddBehaviourOfferPurchaseCoin(offer);
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (Moments is not { } moments)
            return;
        moments.BehavivourPurchaseEventCoin += BehaviourPurchase;
        moments.BehaviourPurchase();
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (Moments is { } moments)
            moments.BehavivourPurchaseEventCoin -= BehaviourPurchase;
    }
}

/// <summary>For keys.</summary>
public sealed class ActionBasedOfferKeyManager : ActionBasedOffer
{
    private const int LargestOfOldNames = 63;

    public List<int> storeKeyAmounts = [10, 22, 35, 63, 72, 160, 221];
    public List<int> offerKeyAmounts = [15, 30, 45, 75];

    public void BehaviourPurchaseKey()
    {
        int bought = Habits.currentPurchaseKey, normal = Nearest(storeKeyAmounts, bought), offer = Nearest(offerKeyAmounts, bought);
        if (Show(normal <= LargestOfOldNames ? $"key_{normal}" : $"keys_{normal}", normal, $"key_{offer}_b_offer", offer))
            Hub.AddBehaviourOfferPurchaseKey(offer);
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (Moments is not { } moments)
            return;
        moments.BehavivourPurchaseEventKey += BehaviourPurchaseKey;
        moments.BehaviourPurchaseKey();
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (Moments is { } moments)
            moments.BehavivourPurchaseEventKey -= BehaviourPurchaseKey;
    }
}
