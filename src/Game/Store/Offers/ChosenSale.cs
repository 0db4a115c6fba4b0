using Engine;

namespace Korb_Mirel;

/// <summary>An object that sells a product. Code chooses the product while the game runs, by <see cref="Offer"/>.</summary>
public sealed class ChosenSale : Component
{
    /// <summary>Key of the text for the amount, which has {0} where the number goes. Empty to show the number alone.</summary>
    [TextKey]
    public string Words = "";

    public Label? Amount, Price;

    private string _productId = "";

    private static MyIAPManager Shop => MyIAPManager.GetInstance;

    /// <summary>Shows a product with its amount and price, or hides this object if the product isn't for sale.</summary>
    /// <param name="amount">How much gold, or how many keys, the product holds.</param>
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
