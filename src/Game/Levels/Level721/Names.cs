namespace Quor_Common.Quor_Level_721;

// What the scene has named. `./workbench names Quor_721` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Lantern = 1;
    public const int Drawer = 4;
    public const int Gap = 5;
    public const int Trolley = 6;
    public const int Vane = 7;
    public const int Thrower = 8;
    public const int Store = 10;
    public const int Striker = 12;
    public const int Door = 13;
    public const int Winch = 14;
    public const int Ring = 15;
    public const int Departure = 16;
    public const int Arms = 17;
    public const int LensHouse = 18;
    public const int FarPost = 19;
    public const int Meter = 20;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Rail = 0;
    public const int Pole = 1;
    public const int OilCan = 2;
    public const int Key = 3;
    public const int Arrow = 4;
    public const int Crank = 6;
    public const int Prism = 22;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Shelf = 5;
    public const int Store = 6;
    public const int LensFrame = 7;
    public const int Flames = 8;
    public const int Drawer = 9;
    public const int Spider = 16;
    public const int FarPost = 24;
    public const int Meter = 25;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int Striker = 3;
    public const int DrawerOpen = 4;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Gong = 0;
    public const int LayRail = 2;
    public const int Oil = 3;
    public const int Lever = 4;
    public const int Pole = 8;
    public const int Weathervane = 9;
    public const int Shelf = 10;
    public const int Lantern = 11;
    public const int Store = 12;
    public const int StoreLock = 13;
    public const int StoreLockDone = 14;
    public const int OilCan = 15;
    public const int Arrow = 16;
    public const int Gate = 17;
    public const int Spider = 20;
    public const int Arms = 21;
    public const int Door = 22;
    public const int Load = 23;
    public const int Winch = 24;
    public const int Turn = 25;
    public const int PrismIn = 26;
    public const int ToGallery = 27;
    public const int ToYard = 28;
    public const int Wheel = 30;
    public const int ToCauseway = 31;
    public const int Post = 32;
    public const int Striker = 44;
    public const int LensHouse = 45;
    public const int Lens = 47;
    public const int Crank = 48;
    public const int Meter = 57;
    public const int MeterDoor = 58;
    public const int Flames = 59;
    public const int Drawer = 60;
    public const int DrawerLockDone = 61;
    public const int DrawerLock = 62;
    public const int Prism = 63;
    public const int Fire = 71;
    public const int Coin = 74;
}
