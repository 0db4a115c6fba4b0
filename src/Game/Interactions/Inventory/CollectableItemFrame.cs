using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Shows a thing that the player has just collected: large, in the middle of the screen, with its name.</summary>
public sealed class CollectableItemFrame
{
    private const float PictureSize = 200; // The longer side, in canvas units.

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

    public void SetItemSpriteScale() => collectedItemImage?.Fit(PictureSize);
}
