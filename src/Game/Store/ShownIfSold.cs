using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Shows its object only while one of its products can be bought: the store sells it, and the player doesn't own it for good. Until the store
/// has loaded its list, the object is shown. Code that shows or hides things for other reasons must use a child of this object.
/// </summary>
public class ShownIfSold : Component
{
    public List<string> Product = []; // Ids.

    public bool IsOffered => !Shop.IsInitialized || Product.Exists(product => Shop.IsListed(product) && !DataManager.Instance.IsOwned(product));

    protected static MyIAPManager Shop => MyIAPManager.GetInstance;

    protected override void Created()
    {
        DataManager.Instance.OnUIUpdate += Draw;
        Draw();
    }

    protected override void Destroyed()
    {
        if (DataManager.Instance.Exists())
            DataManager.Instance.OnUIUpdate -= Draw;
    }

    protected virtual void Draw() => Node.IsOn = IsOffered;
}

/// <summary>Sells a product: shows its price, and opens the payment dialog by <see cref="Purchase"/>. Hidden while it can't be bought.</summary>
public sealed class ForSale : ShownIfSold
{
    /// <summary>Id of the product that owners of the golden pass buy instead, if the store sells it. Empty: they buy the same one.</summary>
    public string LargerProduct = "";

    /// <summary>What owners of the golden pass get, as text. Empty if it is the usual amount.</summary>
    public string LargerAmount = "";

    public Label? Amount, Price;

    /// <summary>Shows by how many percent <see cref="LargerAmount"/> exceeds the usual amount.</summary>
    public Label? Bonus;

    /// <summary>The buy button. Hidden until the store has loaded its prices.</summary>
    public Node? Buy;

    /// <summary>Index of the product that is for sale now. Beyond the end of the list, it is the last one.</summary>
    public int ProductIndex { get; set; }

    private bool IsLarger => DataManager.Instance.gameData.GoldenPass == 1 && LargerAmount != "" && (LargerProduct == "" || Shop.IsListed(LargerProduct));

    private string CurrentProduct => IsLarger && LargerProduct != "" ? LargerProduct : Product[Math.Min(ProductIndex, Product.Count - 1)];

    public void Purchase() => Shop.PurchaseProduct(CurrentProduct);

    protected override void Draw()
    {
        base.Draw();
        Buy?.IsOn = Shop.IsInitialized;
        Price?.Text = Shop.ReturnProductPrice(CurrentProduct) ?? "";
        if (!IsLarger || Amount == null || Amount.Text == LargerAmount)
            return;
        float plain = float.Parse(Amount.Text, CultureInfo.InvariantCulture), larger = float.Parse(LargerAmount, CultureInfo.InvariantCulture);
        Bonus?.Node.Parent!.Show();
        Bonus?.Text = $"+{larger / plain - 1:0%}";
        Amount.Text = LargerAmount;
    }
}
