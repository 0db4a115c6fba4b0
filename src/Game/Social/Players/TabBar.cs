using Engine;
using SkiaSharp;

namespace Korb_Mirel;

/// <summary>The row of tabs on a page. The chosen tab is highlighted, and the part of the page that belongs to it is shown.</summary>
public sealed class TabBar : Component
{
    public List<Button> Tabs = [];

    /// <summary>The part of the page that each tab shows, in the order of the tabs. Empty if the page changes its content by itself.</summary>
    public List<Node> Panels = [];

    /// <summary>Lit is the picture of the chosen tab, Plain that of all others.</summary>
    public Art? Plain, Lit;

    private static readonly SKColor _light = new(0xfb, 0xec, 0xcb), _dark = new(0x1c, 0x14, 0x30);

    /// <summary>Highlights a tab, and shows its part of the page.</summary>
    /// <param name="chosen">The index of the tab; -1 for none.</param>
    public void Choose(int chosen)
    {
        for (int i = 0; i < Tabs.Count; i++)
        {
            Tabs[i].Node.Get<Picture>()?.Art = i == chosen ? Lit : Plain;
            foreach (Label label in Tabs[i].Node.Children.Select(child => child.Get<Label>()).OfType<Label>())
                label.Colour = i == chosen ? _dark : _light;
        }

        for (int i = 0; i < Panels.Count; i++)
            Panels[i].IsOn = i == chosen;
    }
}
