namespace Quor_Common;

/// <summary>A place on a <see cref="SlidingBoard"/>, with the numbers of the places next to it. -1 where there is none.</summary>
public sealed class Wayobserver
{
    /// <summary>Index of this place in <see cref="SlidingBoard.grids"/>. Only a note for the scene's author; not used by the game.</summary>
    public int curInd;

    public int leftInd = -1;
    public int rightInd = -1;
    public int upInd = -1;
    public int downInd = -1;

    /// <summary>Whether no piece is on this place or on its way here.</summary>
    public bool isFree { get; set; } = true;

    public int Next(Swipe swipe) => swipe switch
    {
        Swipe.Up => upInd,
        Swipe.Right => rightInd,
        Swipe.Down => downInd,
        Swipe.Left => leftInd,
        _ => -1,
    };
}
