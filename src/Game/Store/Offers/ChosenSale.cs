using Engine;

namespace Korb_Mirel;

/// <summary>Sells a product that code chooses while the game runs, by <see cref="Offer"/>.</summary>
public sealed class ChosenSale : Component
{
    /// <summary>Key of a text with {0} for the amount. Empty: the number is shown alone.</summary>
    [TextKey] public string Words = "";

    public Label? Amount, Price;

    private string _productId = "";

    private static MyIAPManager Shop => MyIAPManager.GetInstance;

    /// <summary>Shows a product with its amount and price, or hides this object if the product isn't for sale.</summary>
    /// <returns>Whether the product is for sale.</returns>
    public bool Offer(string productId, int amount)
    {
        _productId = productId;
        Amount?.Text = Words == "" ? $"{amount}" : LocalizationManager.LocalizeCount(Words, amount);
        Price?.Text = Shop.ReturnProductPrice(productId, "");
        return Node.IsOn = Shop.IsListed(productId);
    }

    public void Purchase() => Shop.PurchaseProduct(_productId);
}
