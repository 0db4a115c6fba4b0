namespace Quor_Common.Quor_Level_733;

// What the scene has named. `./workbench names Quor_733` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Nail = 1;
    public const int Hook = 2;
    public const int Locker = 5;
    public const int Setting = 6;
    public const int Light = 7;
    public const int Boiler = 8;
    public const int Perpetua = 9;
    public const int Anchor = 11;
    public const int Slots = 12;
    public const int Shield = 13;
    public const int Ninepence = 14;
    public const int Drip = 15;
    public const int Box = 16;
    public const int Cases = 19;
    public const int Wheel = 20;
    public const int Rope = 23;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Portrait = 0;
    public const int Glass = 1;
    public const int BoatHook = 2;
    public const int Gem = 3;
    public const int Cap = 4;
    public const int Soup = 8;
    public const int Sword = 11;
    public const int Key = 12;
    public const int Penny = 13;
    public const int Bowl = 14;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Locker = 4;
    public const int Lamp = 7;
    public const int Boiler = 12;
    public const int Anchor = 13;
    public const int Shield = 17;
    public const int Water = 20;
    public const int Box = 22;
    public const int Cases = 26;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int Cap = 1;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Portrait = 0;
    public const int Hang = 2;
    public const int BoatHook = 4;
    public const int Reach = 5;
    public const int Cap = 8;
    public const int ReadCap = 11;
    public const int Locker = 13;
    public const int LockerLock = 15;
    public const int Gem = 16;
    public const int SetGem = 17;
    public const int Lamp = 18;
    public const int Peg = 19;
    public const int Soup = 24;
    public const int Boiler = 26;
    public const int Glass = 29;
    public const int ShowGlass = 31;
    public const int Anchor = 34;
    public const int AnchorLock = 37;
    public const int Sword = 38;
    public const int Pour = 39;
    public const int OtherSword = 41;
    public const int Shield = 44;
    public const int FirstSword = 45;
    public const int SecondSword = 46;
    public const int Key = 47;
    public const int Penny = 52;
    public const int Pay = 54;
    public const int Bowl = 56;
    public const int Water = 57;
    public const int Still = 60;
    public const int Box = 61;
    public const int BoxLock = 63;
    public const int Lever = 64;
    public const int Unchain = 70;
    public const int Cases = 71;
    public const int Slide = 73;
    public const int Rope = 74;
    public const int ToEngine = 80;
    public const int ToStage = 81;
    public const int ToBridge = 82;
    public const int Back = 83;
}
