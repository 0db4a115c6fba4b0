namespace Quor_Common.Quor_Level_730;

// What the scene has named. `./workbench names Quor_730` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Steam = 1;
    public const int Engine = 2;
    public const int Box = 3;
    public const int Duchess = 4;
    public const int Socket = 5;
    public const int RedCupboard = 9;
    public const int Drawer = 12;
    public const int Pumps = 13;
    public const int Plan = 14;
    public const int Lever = 19;
    public const int BlueCupboard = 20;
    public const int Gauge = 21;
    public const int Strip = 22;
    public const int Flap = 23;
    public const int Start = 24;
    public const int Sluice = 25;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Strip = 0;
    public const int Wheel = 1;
    public const int Braces = 2;
    public const int Can = 3;
    public const int Banana = 4;
    public const int Pendant = 5;
    public const int Lever = 6;
    public const int Light = 11;
    public const int Plan = 13;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Steam = 1;
    public const int Engine = 2;
    public const int Flasks = 4;
    public const int Gauge = 5;
    public const int RedCupboard = 8;
    public const int Fuses = 12;
    public const int Socket = 15;
    public const int BlueCupboard = 22;
    public const int Flap = 26;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int Plan = 1;
    public const int Strip = 2;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Braces = 0;
    public const int Wheel = 5;
    public const int ToBoiler = 6;
    public const int Belt = 12;
    public const int Engine = 13;
    public const int Steam = 20;
    public const int TurnOff = 21;
    public const int RedCupboard = 22;
    public const int Coat = 23;
    public const int RedLock = 25;
    public const int Can = 26;
    public const int Fuel = 27;
    public const int Banana = 28;
    public const int Feed = 32;
    public const int FlaskRack = 33;
    public const int Plan = 34;
    public const int Flasks = 35;
    public const int ReadPlan = 36;
    public const int Unfold = 40;
    public const int FuseBoard = 41;
    public const int Fuses = 43;
    public const int Pendant = 49;
    public const int Socket = 50;
    public const int Plug = 51;
    public const int ToGallery = 52;
    public const int Gauge = 53;
    public const int Pour = 58;
    public const int Knob = 61;
    public const int GaugeLit = 63;
    public const int Strip = 64;
    public const int ReadStrip = 67;
    public const int Unroll = 68;
    public const int BlueCupboard = 69;
    public const int BlueLock = 71;
    public const int TakeLever = 72;
    public const int Main = 75;
    public const int LeverTaken = 77;
    public const int MainOpen = 78;
    public const int MainJoined = 81;
    public const int Flap = 82;
    public const int Lever = 83;
    public const int ToBoilerBack = 84;
}
