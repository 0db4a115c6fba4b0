using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>Destroys an effect of Turnover after some seconds, or as soon as it is hidden. It is on the crumbs that a sold tart leaves.</summary>
public sealed class EffectManager : Component
{
    public float disappearTime = 1;

    protected override void Started() => Later(disappearTime, Node.Destroy);

    protected override void Disabled() => Node.Destroy();
}
