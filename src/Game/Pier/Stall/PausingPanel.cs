using Engine;

namespace Korb_Mirel;

/// <summary>The game's clock stands still while this is read.</summary>
public sealed class PausingPanel : Component
{
    public SceneEvent OnClosed { get; } = new();

    protected override void Enabled() => Time.Scale = 0;

    protected override void Disabled()
    {
        Time.Scale = 1;
        OnClosed.Raise();
    }
}
