using Engine;

namespace Korb_Mirel;

/// <summary>Base class of labels that show one of the player's numbers, such as their gold, and redraw it when it changes.</summary>
public abstract class CounterLabel : PlayerDataView
{
    public Label? text;

    protected abstract int Count { get; }

    protected override void Draw() => CollectEffect.ShowCount(text, Count);
}

public sealed partial class UpdateGold : CounterLabel
{
    protected override int Count => Hub.gameData.GoldCoinCount;
}
