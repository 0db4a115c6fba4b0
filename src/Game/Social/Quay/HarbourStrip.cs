using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Tells on every page between players if nobody else can be reached just now, and what helps.</summary>
public sealed class HarbourStrip : Component
{
    public Node? LampIsOut; // Others have been here, and can't come in.
    public Node? NobodyAnswers; // The player is a guest, and the host is away.

    private static IHarbour Harbour => DataManager.Instance.Harbour;

    /// <summary>Where it is said what that means.</summary>
    public void Light() => Page?.Open();

    public void TryAgain() => Page?.TryAgain();

    public void GoHome() => Page?.GoHome();

    protected override void Enabled() => Show();

    protected override void EachFrame() => Show();

    private HarbourPage? Page => Scenes.Find<HarbourPage>(Node);

    private void Show()
    {
        LampIsOut?.IsOn = Harbour.State == HarbourState.Alone;
        NobodyAnswers?.IsOn = Harbour.State == HarbourState.Away;
    }
}
