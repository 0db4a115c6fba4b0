using Engine;

namespace Korb_Mirel;

/// <summary>Shows a fixed number with its noun, such as "3 hours", in the player's language. The scene sets the number and the text.</summary>
public sealed class QuantityLabel : PlayerDataView
{
    /// <summary>Key of the text, which has {0} where the number goes.</summary>
    [TextKey]
    public string Words = "";

    public int Number;
    public Label? Amount;

    /// <summary>Whether this is about days without ads that come with other goods. The text is then hidden while the player has such days.</summary>
    public bool IsAboutAds;

    protected override void Draw()
    {
        Amount?.Text = LocalizationManager.LocalizeCount(Words, Number);
        Amount?.Node.IsOn = !IsAboutAds || !Hub.gameData.noAds;
    }
}
