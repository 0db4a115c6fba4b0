using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>A copper pan in its groove.</summary>
public sealed class MovableObject_311 : SwipedPiece
{
    public PointerManager_311 tileGridSystem = null!;

    /// <summary>What is under it goes out.</summary>
    public Node player = null!;

    protected override SlidingBoard Board => tileGridSystem;
}
