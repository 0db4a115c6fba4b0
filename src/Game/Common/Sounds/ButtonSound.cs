using Engine;

namespace Korb_Mirel;

/// <summary>Gives a button that would be silent, or sounds different, the common click.</summary>
public sealed class ButtonSound : Component
{
    public const string Click = "click";

    public Button? button;

    protected override void Started() => button?.Sound = Click;
}
