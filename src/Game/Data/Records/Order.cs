using Engine;

namespace Korb_Mirel;

/// <summary>A purchase that the player hasn't received completely. The purse is in the same record: one save gives the goods and removes the order.</summary>
[Savable]
public sealed class Order
{
    public string Id = "";
    public string Product = "";
    public OrderPart Open;
    public int Value; // Days, or the number of the upgrade or subscription.
}

/// <summary>What the player is still to receive.</summary>
public enum OrderPart
{
    /// <summary>All that the product contains.</summary>
    Goods,

    // Only what begins when the server tells its time.
    NoAds,
    NoAdsOfPack,
    Multiplier,
    SpinWheelUpgrade,
    DailyGiftSubscription,
}
