using Engine;

namespace Quor_Common.Quor_Level_731;

/// <summary>A prism. It shines where it belongs.</summary>
public sealed class MovableObject_731 : SwipedPiece
{
    public PointerManager_731 tileGridSystem = null!;
    public Node glowObject = null!;

    public bool IsHome => curPos == finalPos;

    protected override SlidingBoard Board => tileGridSystem;

    internal void ShowGlow() => glowObject.IsOn = IsHome;
}
