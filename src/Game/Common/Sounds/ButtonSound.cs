using Engine;

namespace Korb_Mirel;

/// <summary>Gives a button the common click in place of its own sound.</summary>
public sealed class ButtonSound : Component
{
    public const string Click = "click";

    public Button? button;

    protected override void Started() => button?.Sound = Click;
}
