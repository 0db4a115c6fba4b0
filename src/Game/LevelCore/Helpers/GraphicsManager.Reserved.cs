using Engine;

namespace Quor_Common;

/// <summary>Switches the animations and particles on or off that are only decoration.</summary>
public sealed class GraphicsManager : Component
{
    public List<Animator?> AnimatorComponents = [];
    public List<Node?> ParticleEffects = [];

    private bool _showsAll = true;

    public bool ShowGraphicalEffects
    {
        get => _showsAll;
        set
        {
            _showsAll = value;
            SetGraphicalEffectsState();
        }
    }

    public void SetGraphicalEffectsState()
    {
        foreach (Animator? animator in AnimatorComponents)
            animator.Alive()?.IsOn = _showsAll;
        foreach (Node? effect in ParticleEffects)
            effect.Alive()?.IsOn = _showsAll;
    }

    public void ChangeShowGraphicalEffects() => ShowGraphicalEffects = !ShowGraphicalEffects;

    protected override void Enabled() => ShowGraphicalEffects = true;
}
