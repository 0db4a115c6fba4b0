namespace Quor_Common.Quor_Level_731;

// What the scene has named. `./workbench names Quor_731` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Geranium = 1;
    public const int Gull = 2;
    public const int Sheet = 3;
    public const int Hook = 4;
    public const int Locker = 6;
    public const int Door = 7;
    public const int Basket = 8;
    public const int Log = 9;
    public const int Cabin = 10;
    public const int Lamp = 11;
    public const int Pot = 12;
    public const int Tray = 13;
    public const int Cupboard = 14;
    public const int Lens = 15;
    public const int TeaLift = 16;
    public const int Drawer = 17;
    public const int Book = 18;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Can = 0;
    public const int Biscuit = 1;
    public const int Tube = 2;
    public const int Lantern = 3;
    public const int Glass = 4;
    public const int MoonCup = 5;
    public const int Tea = 6;
    public const int Drop = 7;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Locker = 5;
    public const int Door = 6;
    public const int CabinLog = 7;
    public const int Lift = 8;
    public const int Cupboard = 20;
    public const int Lens = 21;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int DeckLog = 1;
    public const int Rack = 5;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Can = 0;
    public const int Water = 1;
    public const int Biscuit = 3;
    public const int Gull = 5;
    public const int Moved = 7;
    public const int Tube = 9;
    public const int Silent1 = 11;
    public const int Silent2 = 14;
    public const int Silent3 = 19;
    public const int ReadTube = 22;
    public const int Sheet = 23;
    public const int Locker = 24;
    public const int Canvas = 25;
    public const int LockerWheels = 27;
    public const int Lantern = 28;
    public const int Door = 29;
    public const int Hang = 30;
    public const int ToCabin = 31;
    public const int Pour = 50;
    public const int Basket = 51;
    public const int Steep = 52;
    public const int Tea = 53;
    public const int Send = 54;
    public const int Glass = 55;
    public const int Lift = 56;
    public const int Prisms = 57;
    public const int ToLamp = 58;
    public const int Silent4 = 59;
    public const int Silent5 = 62;
    public const int CabinLog = 64;
    public const int LayGlass = 66;
    public const int Cupboard = 68;
    public const int CupboardWheels = 70;
    public const int MoonCup = 71;
    public const int Rack = 73;
    public const int Drop = 74;
    public const int Lens = 75;
    public const int Cosy = 76;
    public const int Rings = 77;
    public const int Book = 79;
    public const int ToCabinAgain = 80;
}
