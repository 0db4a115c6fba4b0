using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Disables all buttons and fields within its object while the server that players share hasn't answered the last request. The object needs a
/// <see cref="CanvasGroup"/>.
/// </summary>
public sealed class DisabledWithoutHarbour : Component
{
    protected override void Enabled() => Show();

    protected override void EachFrame() => Show();

    private void Show() => Node.Get<CanvasGroup>()?.Interactable = UtilityClass.IsHarbourReachable();
}
