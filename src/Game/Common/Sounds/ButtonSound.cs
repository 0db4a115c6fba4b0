using Engine;

namespace Korb_Mirel;

/// <summary>Gives a button the usual click sound, in place of the sound that is set in the scene.</summary>
public sealed class ButtonSound : Component
{
    public const string Click = "click";

    public Button? button;

    protected override void Started() => button?.Sound = Click;
}
