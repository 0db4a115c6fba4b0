namespace Quor_Common.Quor_Level_717.SG1;

/// <summary>A place for a plate, and the places beside it: -1 where no way leads.</summary>
public sealed class Wayobserver
{
    public int curInd = -1;
    public int leftInd = -1;
    public int rightInd = -1;
    public int upInd = -1;
    public int downInd = -1;

    public int Next(Way way) => way switch
    {
        Way.Up => upInd,
        Way.Right => rightInd,
        Way.Down => downInd,
        _ => leftInd,
    };
}

public enum Way
{
    Up,
    Right,
    Down,
    Left,
}
