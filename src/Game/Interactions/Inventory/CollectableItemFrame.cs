using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Shows a thing just picked up, large and with its name.</summary>
public sealed class CollectableItemFrame
{
    private const float Longest = 200;

    public Node? collectedItemFrameCanvas;
    public Picture? collectedItemImage;
    public LocalizeText? collectedItemText;

    public void SetCollectedFrameState(bool value) => collectedItemFrameCanvas?.IsOn = value;

    public void ShowCollectedItemFrame(bool value, Art? imageSprite, [TextKey] string name)
    {
        SetCollectedFrameState(value);
        collectedItemImage?.Art = imageSprite;
        collectedItemText?.LocalizationKey = name;
    }

    public void SetItemSpriteScale() => collectedItemImage?.Fit(Longest);
}
