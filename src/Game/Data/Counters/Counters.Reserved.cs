// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the file of its class.
using Engine;

namespace Korb_Mirel;

public sealed partial class CollectEffect
{
    /// <summary>Shows the amount on a panel, then lets the pictures fly to the counter. Also runs while the game is paused.</summary>
    public void ScaleAndMoveNew(Action? done, int amount) => ShowPanel(done, AmountText(amount), isRealTime: true);
}

public sealed partial class UpdateGold
{
    public void UpdateGoldValue() => Draw();
}

public sealed class UpdateKey : CounterLabel
{
    protected override int Count => Hub.gameData.KeyCount;

    public void UpdateKeyValue() => Draw();

    /// <summary>Redraws all other counters and prices as well when this one appears: prices in keys are often shown on the same page.</summary>
    protected override void Enabled()
    {
        base.Enabled();
        Hub.Alive()?.InvokeUIUpdate();
    }
}
