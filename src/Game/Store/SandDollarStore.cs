namespace Korb_Mirel;

/// <summary>Something that is for sale.</summary>
public sealed class Product
{
    public string Id = "";
    public float Price; // In sand dollars.

    public string PriceText => Formats.Number(Price, "0.00");
}

/// <summary>
/// Sells for sand dollars, of which the beach is full: nothing is ever charged. An order goes this way: the player pays at the till, it is written
/// down and pending; the buyer's side confirms it and gives the goods. What was confirmed but not given is pending again at the next start.
/// </summary>
public sealed class SandDollarStore(DataManager hub, IReadOnlyList<Product> products)
{
    public IReadOnlyList<Product> Products => products;

    public event Action<Order>? Pending;
    public event Action<Order>? Confirmed;

    /// <summary>Declined, or it couldn't be written down.</summary>
    public event Action<string>? Failed;

    public void Purchase(Product product, Till till)
    {
        if (till.IsOpen)
            return; // Somebody is paying already.
        till.Ask(product, () => Pay(product), () => Failed?.Invoke(product.Id));
    }

    public void Confirm(Order order) => Confirmed?.Invoke(order);

    public void Resume()
    {
        foreach (Order order in hub.gameData.Orders.Where(order => order.Open == OrderPart.Goods).ToArray())
            Pending?.Invoke(order);
    }

    private bool Pay(Product product)
    {
        if (Orders.Take(product.Id) is not { } order)
            return false;
        Pending?.Invoke(order);
        return true;
    }
}
