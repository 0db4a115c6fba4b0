namespace Quor_Common.Quor_Level_734;

/// <summary>A plate in the puzzle of the grating.</summary>
public sealed class MovableObject_317 : SwipedPiece
{
    public PointerManager_317 tileGridSystem = null!;

    protected override SlidingBoard Board => tileGridSystem;
}
