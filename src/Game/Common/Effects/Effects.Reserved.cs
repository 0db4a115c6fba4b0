using Engine;

namespace Korb_Mirel;

public sealed partial class CollectEffect
{
    /// <summary>Flies while the game is paused, too.</summary>
    public void ScaleAndMoveNew(Action? done, int amount) => ShowPanel(done, Told(amount), isRealTime: true);
}

public sealed partial class UpdateGold
{
    public void UpdateGoldValue() => Draw();
}

public sealed partial class UpdateKey
{
    public void UpdateKeyValue() => Draw();
}

/// <summary>Says what the smallest pack of gold costs. Until the store sells it, its own words stay.</summary>
public sealed class UpdateLeastCommonText : HubView
{
    public Label? text;

    public void UpdateUi() => Draw();

    protected override void Draw() => text?.Text = MyIAPManager.GetInstance.ReturnProductPrice(MyIAPManager.ProductIDLeastCoin, text.Text);
}

public sealed partial class ScrollingObjectSnap
{
    /// <param name="index">Counted from 0.</param>
    public void MoveToIndex(int index) => MoveContent(PlaceOf(index));
}
