using Platform;

namespace Korb_Mirel;

/// <summary>
/// The list of products that the player has paid for but not got yet. An order is saved when the player pays, and removed in the save that gives the goods. So
/// they are given exactly once, whenever the game ends.
/// </summary>
public static class Orders
{
    private static DataManager Hub => DataManager.Instance;

    private static List<Order> All => Hub.gameData.Orders;

    /// <summary>
    /// Whether the player has bought something that lasts for a time, such as days without ads, and that time hasn't begun yet because the server hasn't
    /// answered.
    /// </summary>
    public static bool AreWaitingForClock => All.Exists(order => order.Open != OrderPart.Goods);

    /// <summary>Whether the player has bought days without ads that haven't begun yet, because the server hasn't told the time.</summary>
    public static bool IsNoAdsWaiting => All.Exists(static order => order.Open is OrderPart.NoAds or OrderPart.NoAdsOfPack);

    /// <summary>Saves the order for a product when the player presses the button that pays.</summary>
    /// <returns>Null if it couldn't be saved. Then nothing was bought; since play money isn't counted, there is none to give back.</returns>
    public static Order? Create(string productId)
    {
        var order = new Order { Id = Document.NewId(), Product = productId };
        if (Hub.SaveTogether(() => All.Add(order)))
            return order;
        Hub.SaveTogether(() => All.Remove(order)); // Otherwise, the order would be saved as soon as that is possible again.
        return null;
    }

    /// <summary>Removes an order and gives its goods, in one save. Does nothing if that was done before.</summary>
    /// <param name="give">Adds the goods to the player's record.</param>
    public static void Deliver(Order order, Action give)
    {
        if (!All.Contains(order))
            return;
        Hub.SaveTogether(() =>
        {
            All.Remove(order);
            give();
        });
    }
}
