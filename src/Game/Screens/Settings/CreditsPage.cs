using Engine;

namespace Korb_Mirel;

/// <summary>Stops the scrolling of the credits while the player presses on them.</summary>
public sealed class CreditsPage : Component, IPointerPress, IPointerRelease
{
    public Animator? animator;

    public void OnPointerPress(Finger finger) => animator?.Speed = 0;

    public void OnPointerRelease(Finger finger) => animator?.Speed = 1;
}
