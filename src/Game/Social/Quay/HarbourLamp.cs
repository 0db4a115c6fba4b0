using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>The lamp on the quay wall of the menu. It shines while players can meet.</summary>
public sealed class HarbourLamp : Component
{
    public Node? Glow;

    protected override void EachFrame() => Glow?.IsOn = DataManager.Instance.Harbour.State is HarbourState.Open or HarbourState.Joined;
}
