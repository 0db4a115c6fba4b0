using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// The badge on a button that leads to a page. It shows how many things on that page the player hasn't answered or seen yet, and is hidden if there are none.
/// </summary>
public sealed class PendingBadge : Component
{
    private const int MaxShown = 99;

    /// <summary>The kinds of things that this badge counts.</summary>
    public List<PendingKind> Of = [];

    public Node? Sheet;
    public Label? Count;

    private int _shown = -1;

    protected override void Enabled() => Show();

    protected override void EachFrame() => Show();

    private void Show()
    {
        int count = PendingCounts.Count(Of);
        if (count == _shown)
            return;
        _shown = count;
        Sheet?.IsOn = count > 0;
        Count?.Text = count > MaxShown ? "…" : count.ToString(CultureInfo.InvariantCulture);
    }
}
