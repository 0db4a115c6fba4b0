using Engine;

namespace Korb_Mirel;

/// <summary>A label with a number and its word in the player's language, such as "3 hours". The scene sets both.</summary>
public sealed class QuantityLabel : PlayerDataView
{
    /// <summary>Key of the text, which has {0} where the number goes.</summary>
    [TextKey]
    public string Words = "";

    public int Number;
    public Label? Amount;

    protected override void Draw() => Amount?.Text = LocalizationManager.LocalizeCount(Words, Number);
}
