using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>Crumbs, for as long as they fly.</summary>
public sealed class EffectManager : Component
{
    public float disappearTime = 1;

    protected override void Started() => Later(disappearTime, Node.Destroy);

    protected override void Disabled() => Node.Destroy();
}
