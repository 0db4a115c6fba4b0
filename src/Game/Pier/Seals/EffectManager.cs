using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>Steam and crumbs, for a second.</summary>
public sealed class EffectManager : Component
{
    protected override void Enabled()
    {
        CancelCalls();
        Later(1, offEffect);
    }

    private void offEffect() => Node.Hide();
}
