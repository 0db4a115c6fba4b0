using Engine;

namespace Korb_Mirel;

/// <summary>Says how much there is of something that has no picture of its own, such as hours.</summary>
public sealed class Quantity : HubView
{
    /// <summary>Has a place for the number.</summary>
    [TextKey] public string Words = "";

    public int Number;
    public Label? Amount;

    protected override void Draw() => Amount?.Text = LocalizationManager.LocalizeCount(Words, Number);
}
