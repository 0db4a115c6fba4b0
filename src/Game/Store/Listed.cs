using Engine;

namespace Korb_Mirel;

/// <summary>
/// Hides its object while the store sells none of these products: what can't be had isn't there. Until the store knows what it sells,
/// things are shown without a price. Code that shows and hides things for other reasons does so within this object.
/// </summary>
public sealed class Listed : Component
{
    public List<string> Product = [];
    public Label? Price; // Of the first one.
    public Node? Buy; // What leads to paying.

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

    private void Draw()
    {
        MyIAPManager shop = MyIAPManager.GetInstance;
        Node.IsOn = !shop.IsInitialized || Product.Exists(shop.IsListed);
        Buy?.IsOn = shop.IsInitialized;
        if (Product.Count > 0 && shop.ReturnProductPrice(Product[0]) is { } price)
            Price?.Text = price;
    }
}
