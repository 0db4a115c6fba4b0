using Engine;

namespace Korb_Mirel;

/// <summary>A parcel whose product is chosen while the game runs.</summary>
public sealed class ChosenSale : Component
{
    /// <summary>Has a place for the amount, if that is more than a number.</summary>
    [TextKey] public string Words = "";

    public Label? Amount, Price;

    private string _product = "";

    private static MyIAPManager Shop => MyIAPManager.GetInstance;

    /// <returns>Whether the store sells it. If not, there is no parcel.</returns>
    public bool Offer(string product, int amount)
    {
        _product = product;
        Amount?.Text = Words == "" ? $"{amount}" : LocalizationManager.LocalizeCount(Words, amount);
        Price?.Text = Shop.ReturnProductPrice(product, "");
        return Node.IsOn = Shop.IsListed(product);
    }

    public void Purchase() => Shop.PurchaseProduct(_product);
}
