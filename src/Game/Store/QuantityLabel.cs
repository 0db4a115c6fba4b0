using Engine;

namespace Korb_Mirel;

/// <summary>Shows a number with its word, such as "3 hours".</summary>
public sealed class QuantityLabel : PlayerDataView
{
    /// <summary>Key of the text, which has {0} where the number goes.</summary>
    [TextKey] public string Words = "";

    public int Number;
    public Label? Amount;

    protected override void Draw() => Amount?.Text = LocalizationManager.LocalizeCount(Words, Number);
}
