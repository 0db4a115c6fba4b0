using Platform;

namespace Korb_Mirel;

/// <summary>
/// What was bought. An order stands in the player's record from the moment of paying, and is struck off in the same save that gives the goods:
/// whenever the game ends, it is given once.
/// </summary>
public static class Orders
{
    private static DataManager Hub => DataManager.Instance;

    private static List<Order> All => Hub.gameData.Orders;

    /// <summary>Something timed was bought, and the server's clock hasn't answered yet.</summary>
    public static bool AreWaitingForClock => All.Exists(order => order.Open != OrderPart.Goods);

    /// <summary>Days without sponsors are paid for and begin with the clock's next answer.</summary>
    public static bool IsNoAdsWaiting => All.Exists(static order => order.Open is OrderPart.NoAds or OrderPart.NoAdsOfPack);

    /// <summary>The player has paid.</summary>
    /// <returns>Null if it couldn't be written: then nothing was bought.</returns>
    public static Order? Take(string product)
    {
        var order = new Order { Id = Document.NewId(), Product = product };
        if (Hub.Together(() => All.Add(order)))
            return order;
        All.Remove(order);
        return null;
    }

    /// <param name="give">Changes the purse. It isn't called for an order that was given before.</param>
    public static void Deliver(Order order, Action give)
    {
        if (!All.Contains(order))
            return;
        Hub.Together(() =>
        {
            All.Remove(order);
            give();
        });
    }
}
