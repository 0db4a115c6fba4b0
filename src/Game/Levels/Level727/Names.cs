namespace Quor_Common.Quor_Level_727;

// What the scene has named. `./workbench names Quor_727` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Thirteenth = 5;
    public const int Scales = 6;
    public const int Armour = 8;
    public const int Blind = 9;
    public const int Stamp = 12;
    public const int Slot = 15;
    public const int Post = 16;
    public const int StrongDoor = 18;
    public const int IronDoor = 19;
    public const int Umbrella = 20;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Wedge = 0;
    public const int Nothing = 1;
    public const int Wool = 2;
    public const int Tied = 3;
    public const int Paid = 4;
    public const int Capsule = 5;
    public const int Form = 6;
    public const int Stamped = 7;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Buffer = 1;
    public const int Thirteenth = 2;
    public const int Rails = 3;
    public const int Scales = 4;
    public const int Slot = 10;
    public const int Prices = 11;
    public const int CashDesk = 14;
    public const int Unclaimed = 17;
    public const int Post = 18;
    public const int StrongDoor = 21;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int Umbrella = 1;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Buffer = 0;
    public const int Wedge = 1;
    public const int SecondWedge = 2;
    public const int Rails = 3;
    public const int Thirteenth = 4;
    public const int ToCounter = 5;
    public const int Trunks = 15;
    public const int Box = 30;
    public const int FirstUnder = 32;
    public const int SecondUnder = 34;
    public const int Weigh = 36;
    public const int Prices = 39;
    public const int Armour = 41;
    public const int Wool = 42;
    public const int Scales = 43;
    public const int Distract = 44;
    public const int Tied = 45;
    public const int Tie = 48;
    public const int CashDesk = 51;
    public const int CashLock = 52;
    public const int StampNothing = 54;
    public const int Paid = 56;
    public const int ToHall = 57;
    public const int ToTowerToo = 58;
    public const int Slot = 59;
    public const int Feed = 61;
    public const int ToTower = 62;
    public const int Blind = 63;
    public const int ToHallBack = 64;
    public const int Unclaimed = 65;
    public const int Capsule = 67;
    public const int Form = 68;
    public const int Post = 69;
    public const int LayCapsule = 70;
    public const int Send = 71;
    public const int LayForm = 72;
    public const int Umbrella = 73;
    public const int Stamped = 74;
    public const int OpenUmbrella = 75;
    public const int StrongDoor = 76;
    public const int Seal = 77;
    public const int StrongLock = 79;
    public const int TheEnd = 80;
}
