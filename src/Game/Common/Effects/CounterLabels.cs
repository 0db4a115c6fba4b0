using Engine;

namespace Korb_Mirel;

/// <summary>A label that always shows one of the player's numbers, such as their gold.</summary>
public abstract class CounterLabel : PlayerDataView
{
    public Label? text;

    protected abstract int Count { get; }

    protected override void Draw() => text?.Text = $"{Count}";
}

public sealed partial class UpdateGold : CounterLabel
{
    protected override int Count => Hub.gameData.GoldCoinCount;
}

public sealed partial class UpdateKey : CounterLabel
{
    protected override int Count => Hub.gameData.KeyCount;

    /// <summary>Also redraws everything else that shows records, as prices stand beside keys.</summary>
    protected override void Enabled()
    {
        base.Enabled();
        Hub.Alive()?.InvokeUIUpdate();
    }
}
