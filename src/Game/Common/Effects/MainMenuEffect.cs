using Engine;

namespace Korb_Mirel;

/// <summary>Lets petals fall when the player clicks on the flowers in the main menu.</summary>
public sealed class MainMenuEffect : Component
{
    public Button? petalEffectBtn;
    public Particles? petalParticles;

    public void PetalPaticle() => petalParticles.Alive()?.Play();

    protected override void Started() => petalEffectBtn?.OnClick.Add(PetalPaticle);
}
