using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>Hides an effect of Seals at Tea one second after it was shown. It is on the steam that comes from an eaten dumpling.</summary>
public sealed class EffectManager : Component
{
    protected override void Enabled()
    {
        CancelCalls();
        Later(1, offEffect);
    }

    private void offEffect() => Node.Hide();
}
