using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// The lamp in the menu's picture. It is lit while other players can join this game's server, and while the player has joined another one that answers.
/// </summary>
public sealed class HarbourIndicator : Component
{
    public Node? Glow;

    protected override void EachFrame() => Glow?.IsOn = DataManager.Instance.Harbour.State is HarbourState.Open or HarbourState.Joined;
}
