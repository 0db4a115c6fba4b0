using Engine;

namespace Korb_Mirel;

/// <summary>Shows a counter of the purse for as long as it can be seen.</summary>
public abstract class CounterLabel : Component
{
    public Label? text;

    protected abstract int Count { get; }

    protected override void Enabled()
    {
        if (!DataManager.Instance.Exists())
            return;
        DataManager.Instance.OnUIUpdate += Draw;
        Draw();
    }

    protected override void Disabled()
    {
        if (DataManager.Instance.Exists())
            DataManager.Instance.OnUIUpdate -= Draw;
    }

    protected void Draw() => text?.Text = $"{Count}";
}

public sealed class UpdateGold : CounterLabel
{
    protected override int Count => DataManager.Instance.gameData.GoldCoinCount;

    public void UpdateGoldValue() => Draw();
}

public sealed class UpdateKey : CounterLabel
{
    protected override int Count => DataManager.Instance.gameData.KeyCount;

    public void UpdateKeyValue() => Draw();

    /// <summary>Where keys are shown, prices are too: all of them are drawn again.</summary>
    protected override void Enabled()
    {
        base.Enabled();
        DataManager.Instance.Alive()?.InvokeUIUpdate();
    }
}
