using Engine;

namespace Korb_Mirel;

public sealed partial class StorePage
{
    public void FreeKeyWatchDoubleAd() => ShowStoreAd(AdPurpose.DoubleKey);
}

/// <summary>Shows the price of the smallest pack of gold. Until the store knows it, the label keeps its text.</summary>
public sealed class UpdateLeastCommonText : PlayerDataView
{
    public Label? text;

    public void UpdateUi() => Draw();

    protected override void Draw() => text?.Text = MyIAPManager.GetInstance.ReturnProductPrice(MyIAPManager.ProductIDLeastCoin, text.Text);
}
