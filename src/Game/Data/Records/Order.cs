using Engine;

namespace Korb_Mirel;

/// <summary>
/// A product that the player has paid for and not completely received. It is saved in the same record as the player's coins, so one save can give the goods and
/// remove the order: nothing is lost or given twice.
/// </summary>
[Savable]
public sealed class Order
{
    public string Id = "";
    public string Product = "";
    public OrderPart Open;
    public int Value; // For products that last some time: the number of days, or of the upgrade or subscription.
}

/// <summary>The part of an <see cref="Order"/>, a purchase in the store, that the player hasn't received yet.</summary>
public enum OrderPart
{
    /// <summary>The whole product: the player has received nothing of it yet.</summary>
    Goods,

    // Only the part that lasts for some time. It begins when the server tells its time; everything else was given.
    NoAds,
    NoAdsOfPack,
    Multiplier,
    SpinWheelUpgrade,
    DailyGiftSubscription,
}
