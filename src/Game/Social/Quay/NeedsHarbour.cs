using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Dims what would send something while nobody answers over there. Its object needs a CanvasGroup.</summary>
public sealed class NeedsHarbour : Component
{
    protected override void Enabled() => Show();

    protected override void EachFrame() => Show();

    private void Show() => Node.Get<CanvasGroup>()?.Interactable = UtilityClass.IsHarbourThere();
}
