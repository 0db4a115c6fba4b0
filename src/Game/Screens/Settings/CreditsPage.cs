using Engine;

namespace Korb_Mirel;

/// <summary>The roll stands still while it is held.</summary>
public sealed class CreditsPage : Component, IPointerPress, IPointerRelease
{
    public Animator? animator;

    public void OnPointerPress(Finger finger) => animator?.Speed = 0;

    public void OnPointerRelease(Finger finger) => animator?.Speed = 1;
}
