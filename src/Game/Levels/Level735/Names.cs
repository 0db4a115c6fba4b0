namespace Quor_Common.Quor_Level_735;

internal static class Part
{
    public const int StageDoor = 10;
    public const int Cues = 11;
    public const int Curtains = 12;
    public const int Candle = 13;
    public const int Palace = 14;
    public const int Star = 5;
    public const int Floor = 7;
}

internal static class View
{
    public const int Marks = 11;
    public const int Laundry = 14;
}

internal static class Hint
{
    public const int FrontRope = 25;
    public const int ToMarks = 31;
    public const int Marks = 32;
    public const int Laundry = 41;
    public const int LastAct = 42;
}
