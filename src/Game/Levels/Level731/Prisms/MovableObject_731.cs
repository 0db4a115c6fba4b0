using Engine;

namespace Quor_Common.Quor_Level_731;

/// <summary>A coloured prism of the prisms' puzzle. It shines while it is in its own slot.</summary>
public sealed class MovableObject_731 : SwipedPiece
{
    public PointerManager_731 tileGridSystem = null!;
    public Node glowObject = null!;

    /// <summary>Whether this prism is in its own slot.</summary>
    public bool IsHome => curPos == finalPos;

    protected override SlidingBoard Board => tileGridSystem;

    internal void ShowGlow() => glowObject.IsOn = IsHome;
}
