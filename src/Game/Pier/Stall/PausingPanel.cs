using Engine;

namespace Korb_Mirel;

/// <summary>Pauses the game while its object is shown, for example a leaflet.</summary>
public sealed class PausingPanel : Component
{
    /// <summary>Raised when the panel is closed, so that the game goes on.</summary>
    public SceneEvent OnClosed { get; } = new();

    protected override void Enabled() => Time.Scale = 0;

    protected override void Disabled()
    {
        Time.Scale = 1;
        OnClosed.Raise();
    }
}
