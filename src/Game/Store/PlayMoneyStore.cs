namespace Korb_Mirel;

/// <summary>
/// Sells products for play money, called sand dollars, which never runs out; real money is never charged. When the player pays, the order is saved and
/// <see cref="Pending"/> is raised. The listener calls <see cref="Confirm"/>, which raises <see cref="Confirmed"/>: then the goods are given.
/// </summary>
public sealed class PlayMoneyStore(DataManager hub, IReadOnlyList<Product> products)
{
    public IReadOnlyList<Product> Products => products;

    public event Action<Order>? Pending;
    public event Action<Order>? Confirmed;

    /// <summary>Raised with the product's id if the player declines to pay, or if the order couldn't be saved.</summary>
    public event Action<string>? Failed;

    /// <summary>
    /// Opens the dialog in which the player pays. Then <see cref="Pending"/> is raised, or <see cref="Failed"/> if nothing was bought. Does nothing while that
    /// dialog is open already.
    /// </summary>
    public void Purchase(Product product, PaymentDialog dialog)
    {
        if (dialog.IsOpen)
            return; // Another purchase is waiting to be paid.
        dialog.Ask(product, () => Pay(product), () => Failed?.Invoke(product.Id));
    }

    public void Confirm(Order order) => Confirmed?.Invoke(order);

    /// <summary>Raises <see cref="Pending"/> again for all orders whose goods weren't given yet, as after a crash.</summary>
    public void Resume()
    {
        foreach (Order order in hub.gameData.Orders.Where(order => order.Open == OrderPart.Goods).ToArray())
            Pending?.Invoke(order);
    }

    private bool Pay(Product product)
    {
        if (Orders.Create(product.Id) is not { } order)
            return false;
        Pending?.Invoke(order);
        return true;
    }
}
