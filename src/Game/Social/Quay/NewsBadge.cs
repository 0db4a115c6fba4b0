using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>Shows how much is new behind a door. Nothing new is no badge.</summary>
public sealed class NewsBadge : Component
{
    private const int MostShown = 99;

    public List<NewsKind> Of = [];

    public Node? Sheet;
    public Label? Count;

    private int _shown = -1;

    protected override void Enabled() => Show();

    protected override void EachFrame() => Show();

    private void Show()
    {
        int count = HarbourNews.Count(Of);
        if (count == _shown)
            return;
        _shown = count;
        Sheet?.IsOn = count > 0;
        Count?.Text = count > MostShown ? "…" : count.ToString(CultureInfo.InvariantCulture);
    }
}
