using Engine;

namespace Korb_Mirel;

/// <summary>Stops the rolling credits while the player presses them.</summary>
public sealed class CreditsPage : Component, IPointerPress, IPointerRelease
{
    public Animator? animator;

    public void OnPointerPress(Finger finger) => animator?.Speed = 0;

    public void OnPointerRelease(Finger finger) => animator?.Speed = 1;
}
