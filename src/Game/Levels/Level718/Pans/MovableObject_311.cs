using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>A pan of the stove's puzzle.</summary>
public sealed class MovableObject_311 : SwipedPiece
{
    public PointerManager_311 tileGridSystem = null!;

    /// <summary>The middle of the pan. A burner at this point goes out.</summary>
    public Node player = null!;

    protected override SlidingBoard Board => tileGridSystem;
}
