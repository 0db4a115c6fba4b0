using Engine;

namespace Korb_Mirel;

/// <summary>Something that was bought and is still to be given. It lies in the same record as the purse, so that one save settles both.</summary>
[Savable]
public sealed class Order
{
    public string Id = "";
    public string Product = "";
    public OrderPart Open;
    public int Value; // Days, or the number of what was bought.
}

public enum OrderPart
{
    /// <summary>All of it.</summary>
    Goods,

    // What only begins when the server's clock answers.
    NoAds,
    NoAdsOfPack,
    Multiplier,
    SpinWheelUpgrade,
    DailyGiftSubscription,
}
