using Engine;

namespace Korb_Mirel;

/// <summary>Shows a counter of the purse for as long as it can be seen.</summary>
public abstract class CounterLabel : HubView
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

    /// <summary>Where keys are shown, prices are too: all of them are drawn again.</summary>
    protected override void Enabled()
    {
        base.Enabled();
        Hub.Alive()?.InvokeUIUpdate();
    }
}
