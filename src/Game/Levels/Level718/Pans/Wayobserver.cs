namespace Quor_Common.Quor_Level_718;

/// <summary>A place on the stove, and where its grooves lead. -1 where there is none.</summary>
public sealed class Wayobserver
{
    /// <summary>Its place in the list.</summary>
    public int curInd;

    public int leftInd = -1;
    public int rightInd = -1;
    public int upInd = -1;
    public int downInd = -1;

    /// <summary>No pan stands here, and none is on its way.</summary>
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
