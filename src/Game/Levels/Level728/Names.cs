namespace Quor_Common.Quor_Level_728;

// What the scene has named. `./workbench names Quor_728` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Cap = 1;
    public const int Door = 5;
    public const int Cords = 6;
    public const int Lift = 7;
    public const int Jars = 11;
    public const int Tape = 12;
    public const int Wheel = 15;
    public const int Cage = 18;
    public const int Roll = 20;
    public const int Stars = 21;
    public const int Cup = 22;
    public const int Gate = 23;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Plug = 4;
    public const int Turtle = 7;
    public const int Eel = 8;
    public const int Ball = 9;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Chimes = 5;
    public const int Switchboard = 6;
    public const int Lift = 7;
    public const int Telegraph = 12;
    public const int Tape = 15;
    public const int Tub = 16;
    public const int Telescope = 17;
    public const int Wheel = 19;
    public const int Cage = 24;
    public const int Spiral = 26;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Cap = 0;
    public const int ToSignal = 1;
    public const int CapFirst = 2;
    public const int Bird5 = 5;
    public const int Bird9 = 9;
    public const int Bird12 = 12;
    public const int Chimes = 15;
    public const int ChimesTune = 17;
    public const int Plug = 18;
    public const int OtherPlug = 19;
    public const int Switchboard = 20;
    public const int FirstPlug = 21;
    public const int SecondPlug = 22;
    public const int Call = 25;
    public const int LiftComes = 31;
    public const int Tub = 33;
    public const int Eel = 34;
    public const int OtherEel = 35;
    public const int BothEels = 36;
    public const int Heap = 37;
    public const int Search = 38;
    public const int Telescope = 39;
    public const int Telegraph = 42;
    public const int FirstEel = 43;
    public const int SecondEel = 44;
    public const int TapeComes = 45;
    public const int CallSign = 49;
    public const int ToLoft = 50;
    public const int Turtle = 58;
    public const int Wheel = 59;
    public const int Pane = 60;
    public const int Noon = 61;
    public const int Stars = 62;
    public const int Ball = 63;
    public const int ToSwitch = 64;
    public const int Cage = 68;
    public const int CageLock = 70;
    public const int LayBall = 71;
    public const int Gate = 72;
    public const int BallRolls = 74;
}
