using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>A pan of the stove's puzzle, which the player slides along grooves.</summary>
public sealed class MovableObject_311 : SwipedPiece
{
    public PointerManager_311 tileGridSystem = null!;

    /// <summary>Marks the middle of this pan. When the pan has reached a place, the burner at this point goes out.</summary>
    public Node player = null!;

    protected override SlidingBoard Board => tileGridSystem;
}
