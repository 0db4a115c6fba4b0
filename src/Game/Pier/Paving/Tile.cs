using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>A cell of the hole in Crazy Paving, which a slab has to cover.</summary>
public sealed class Tile : Component
{
    public HexCell position;
    public bool hasCover; // Whether a slab covers the cell.
    public Node? Light; // Shown while the dragged slab would cover the cell if it were dropped.
    public Node? Glow; // The light that runs over all cells when the hole is full.
}
