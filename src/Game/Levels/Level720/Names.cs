namespace Quor_Common.Quor_Level_720;

// What the scene has named. `./workbench names Quor_720` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Kelp = 1;
    public const int Hatch = 2;
    public const int Bowl = 3;
    public const int Crab = 4;
    public const int King = 5;
    public const int Door = 6;
    public const int Carpet = 7;
    public const int Table = 8;
    public const int Palm = 9;
    public const int Mud = 12;
    public const int Neck = 13;
    public const int Wagon = 14;
    public const int Duchess = 18;
    public const int Understudy = 19;
    public const int Case = 21;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Teapot = 0;
    public const int Crown = 1;
    public const int Banana = 2;
    public const int Napkin = 3;
    public const int BoatHook = 4;
    public const int Carpet = 5;
    public const int Mirror = 6;
    public const int Chain = 23;
    public const int LooseEnd = 24;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Bowl = 3;
    public const int Hatch = 4;
    public const int Ashes = 5;
    public const int Table = 6;
    public const int Neck = 8;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int Card = 2;
    public const int Case = 5;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Bowl = 20;
    public const int Curtain = 21;
    public const int Teapot = 22;
    public const int Crab = 23;
    public const int Crown = 24;
    public const int Banana = 25;
    public const int BowlBanana = 26;
    public const int Door = 28;
    public const int King = 30;
    public const int Ashes = 32;
    public const int ToBog = 33;
    public const int Napkin = 40;
    public const int Heaps = 48;
    public const int Case = 49;
    public const int Board = 50;
    public const int TakeMirror = 51;
    public const int Pole = 53;
    public const int CarpetDown = 54;
    public const int Carpet = 55;
    public const int LayCarpet = 59;
    public const int HookChain = 60;
    public const int LooseEnd = 61;
    public const int Neck = 62;
    public const int Mirror = 63;
    public const int ToHouse = 64;
    public const int Hatch = 68;
    public const int HatchLock = 70;
    public const int OpenHatch = 71;
    public const int Palm = 80;
    public const int Banana2 = 81;
    public const int Table = 82;
    public const int Out = 83;
    public const int LayNapkin = 84;
    public const int Serve = 85;
    public const int ToNeck = 86;
    public const int Card = 87;
}
