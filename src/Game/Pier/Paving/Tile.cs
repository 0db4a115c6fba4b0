using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>One cell of the hole.</summary>
public sealed class Tile : Component
{
    public HexCell position;
    public bool hasCover; // A slab lies on it.
    public Node? Light; // Shown while a slab would fall into place here.
    public Node? Glow; // Runs over the finished pavement.
}
