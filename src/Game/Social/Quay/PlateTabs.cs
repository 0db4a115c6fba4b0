using Engine;
using SkiaSharp;

namespace Korb_Mirel;

/// <summary>Name plates of which one is lit: the one of what is shown.</summary>
public sealed class PlateTabs : Component
{
    public List<Button> Plates = [];

    /// <summary>What each shows; there may be none.</summary>
    public List<Node> Panels = [];

    public Art? Plain, Lit;

    private static readonly SKColor _light = new(0xfb, 0xec, 0xcb), _dark = new(0x1c, 0x14, 0x30);

    /// <param name="chosen">Counted from 0; -1 for none.</param>
    public void Choose(int chosen)
    {
        for (int i = 0; i < Plates.Count; i++)
        {
            Plates[i].Node.Get<Picture>()?.Art = i == chosen ? Lit : Plain;
            foreach (Label label in Plates[i].Node.Children.Select(child => child.Get<Label>()).OfType<Label>())
                label.Colour = i == chosen ? _dark : _light;
        }

        for (int i = 0; i < Panels.Count; i++)
            Panels[i].IsOn = i == chosen;
    }
}
