using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Hides its object while the store sells none of these products, or the player has them for good: what can't be had isn't there. Until the
/// store knows what it sells, everything is shown. Code that shows and hides things for other reasons does so within this object.
/// </summary>
public class Listed : Component
{
    public List<string> Product = [];

    public bool IsOffered => !Shop.IsInitialized || Product.Exists(product => Shop.IsListed(product) && !DataManager.Instance.HasForGood(product));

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

/// <summary>The same for something that can be bought right here.</summary>
public sealed class ForSale : Listed
{
    /// <summary>Owners of the golden pass get this one in its place, if it is listed. Without one, the same product holds more for them.</summary>
    public string Larger = "";

    public string LargerAmount = "";
    public Label? Amount, Price;

    /// <summary>How much more that is.</summary>
    public Label? Bonus;

    /// <summary>The button, which waits for its price.</summary>
    public Node? Buy;

    /// <summary>Which of its products is sold now, counted from 0; the last one stays.</summary>
    public int Step { get; set; }

    private bool IsLarger => DataManager.Instance.gameData.GoldenPass == 1 && LargerAmount != "" && (Larger == "" || Shop.IsListed(Larger));

    private string Sold => IsLarger && Larger != "" ? Larger : Product[Math.Min(Step, Product.Count - 1)];

    public void Purchase() => Shop.PurchaseProduct(Sold);

    protected override void Draw()
    {
        base.Draw();
        Buy?.IsOn = Shop.IsInitialized;
        Price?.Text = Shop.ReturnProductPrice(Sold) ?? "";
        if (!IsLarger || Amount == null || Amount.Text == LargerAmount)
            return;
        float plain = float.Parse(Amount.Text, CultureInfo.InvariantCulture), larger = float.Parse(LargerAmount, CultureInfo.InvariantCulture);
        Bonus?.Node.Parent!.Show();
        Bonus?.Text = $"+{larger / plain - 1:0%}";
        Amount.Text = LargerAmount;
    }
}
