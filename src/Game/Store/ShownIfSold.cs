using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Shows its object only while one of its products can be bought: the product is for sale, and the player doesn't own it or a better one of its kind. The
/// object is also shown until the store has loaded its list. Code that shows or hides parts for other reasons must use a child of this object, since this
/// component would undo the change.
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

/// <summary>
/// Sells a product: shows its price, and lets the player pay by <see cref="Purchase"/>. Its object is hidden while the product can't be bought.
/// </summary>
public sealed class ForSale : ShownIfSold
{
    /// <summary>Id of the product that owners of the golden pass buy instead, if it is for sale. Empty if they buy the same one.</summary>
    public string LargerProduct = "";

    /// <summary>How much owners of the golden pass get, as a number in digits, such as "12500". Empty if they get the usual amount.</summary>
    public string LargerAmount = "";

    public Label? Amount, Price;

    /// <summary>Shows by how many percent <see cref="LargerAmount"/> exceeds the usual amount.</summary>
    public Label? Bonus;

    /// <summary>The buy button. Hidden until the store has loaded its prices.</summary>
    public Node? Buy;

    /// <summary>
    /// Index in <see cref="ShownIfSold.Product"/> of the product that is for sale now. Any index beyond the end of that list stands for the last product.
    /// </summary>
    public int ProductIndex
    {
        get;
        set
        {
            field = value;
            Draw();
        }
    }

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
