using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Disables its object while the harbour doesn't answer, for buttons that send something. The object needs a CanvasGroup.</summary>
public sealed class DisabledWithoutHarbour : Component
{
    protected override void Enabled() => Show();

    protected override void EachFrame() => Show();

    private void Show() => Node.Get<CanvasGroup>()?.Interactable = UtilityClass.IsHarbourReachable();
}
