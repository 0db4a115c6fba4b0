namespace Quor_Common.Quor_Level_718;

// What the scene has named. `./workbench names Quor_718` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int LeadMoon = 0;
    public const int Lid = 1;
    public const int Ninepence = 2;
    public const int Bolts = 7;
    public const int Gap = 8;
    public const int Steam = 9;
    public const int Pot = 10;
    public const int PressBox = 11;
    public const int Clasp = 12;
    public const int Kettle = 14;
    public const int Cloth = 17;
    public const int Lever = 18;
    public const int Rollers = 19;
    public const int Window = 20;
    public const int Door = 21;
    public const int Hood = 22;
    public const int Basin = 23;
    public const int Silver = 24;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Penny = 0;
    public const int Button = 1;
    public const int Paddle = 2;
    public const int Jar = 3;
    public const int Pendant = 4;
    public const int Robe = 5;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Coat = 2;
    public const int Ninepence = 4;
    public const int Door = 6;
    public const int Pipe = 10;
    public const int Window = 12;
    public const int Tray = 13;
    public const int Stove = 15;
    public const int Ribbon = 16;
    public const int Sewing = 20;
    public const int Rack = 23;
    public const int PressBox = 26;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int SewingTray = 0;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Coat = 0;
    public const int Penny = 1;
    public const int Button = 2;
    public const int Lid = 3;
    public const int Paddle = 11;
    public const int Ninepence = 14;
    public const int Pay = 15;
    public const int Door = 16;
    public const int DoorLock = 17;
    public const int BoltsBack = 18;
    public const int DoorUnlocked = 19;
    public const int Pry = 20;
    public const int DoorOpen = 22;
    public const int Stove = 30;
    public const int Pans = 31;
    public const int Jar = 32;
    public const int Pot = 33;
    public const int Pipe = 35;
    public const int Window = 37;
    public const int WindowSeen = 38;
    public const int PressSolved = 40;
    public const int Knob = 41;
    public const int PressBox = 43;
    public const int PressLock = 44;
    public const int Tray = 46;
    public const int Beads = 47;
    public const int Pour = 48;
    public const int Lay = 49;
    public const int ToSteps = 50;
    public const int Cloth = 51;
    public const int Press = 53;
    public const int Silver = 54;
    public const int Ribbon = 55;
    public const int RibbonSeen = 56;
    public const int SewingBox = 58;
    public const int SewingLock = 59;
    public const int Pendant = 60;
    public const int OpenBox = 61;
    public const int Lever = 62;
    public const int Rack = 64;
    public const int ToVats = 66;
    public const int ToLoft = 67;
    public const int ToVatsAgain = 68;
    public const int Robe = 69;
}
