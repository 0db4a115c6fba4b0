namespace Quor_Common.Quor_Level_728;

/// <summary>A plug of the switchboard, which the player drags from socket to socket.</summary>
public sealed class Movable : SwipedPiece
{
    public SavePoints tileGridSystem = null!;

    protected override SlidingBoard Board => tileGridSystem;
}
