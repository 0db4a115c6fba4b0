namespace Quor_Common;

/// <summary>A place on a board whose pieces slide along ways, and where these lead. -1 where there is none.</summary>
public sealed class Wayobserver
{
    /// <summary>Its place in the list.</summary>
    public int curInd;

    public int leftInd = -1;
    public int rightInd = -1;
    public int upInd = -1;
    public int downInd = -1;

    /// <summary>No piece stands here, and none is on its way.</summary>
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
