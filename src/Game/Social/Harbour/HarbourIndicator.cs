using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>The lamp in the menu's picture. It is lit while the player's harbour is open to others, or the player has joined another one.</summary>
public sealed class HarbourIndicator : Component
{
    public Node? Glow;

    protected override void EachFrame() => Glow?.IsOn = DataManager.Instance.Harbour.State is HarbourState.Open or HarbourState.Joined;
}
