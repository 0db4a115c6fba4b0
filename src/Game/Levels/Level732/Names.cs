namespace Quor_Common.Quor_Level_732;

// What the scene has named. `./workbench names Quor_732` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Boot = 1;
    public const int Hollows = 6;
    public const int Board = 7;
    public const int Pull = 8;
    public const int Leaves = 12;
    public const int Usher = 13;
    public const int Line = 14;
    public const int Joints = 19;
    public const int Trio = 20;
    public const int Cabinet = 21;
    public const int Hooks = 22;
    public const int Pack = 23;
    public const int Ring = 24;
    public const int Dust = 25;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Otter = 0;
    public const int Lever = 1;
    public const int Programme = 5;
    public const int Cape = 6;
    public const int Mouthpiece = 7;
    public const int SnakeGreen = 16;
    public const int SnakeRed = 30;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Hatch = 3;
    public const int Doors = 6;
    public const int Usher = 8;
    public const int Fork = 15;
    public const int Dummies = 17;
    public const int Capes = 18;
    public const int Cabinet = 21;
    public const int Rail = 22;
    public const int Trunk = 24;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Boot = 0;
    public const int Otter = 1;
    public const int Doors = 2;
    public const int FirstOtter = 3;
    public const int SecondOtter = 4;
    public const int InsertLever = 5;
    public const int Hatch = 19;
    public const int Tickets = 23;
    public const int OtherOtter = 24;
    public const int Lever = 25;
    public const int Pull = 45;
    public const int UsherDoors = 51;
    public const int Usher = 55;
    public const int ToCloakroom = 60;
    public const int ToWardrobe = 61;
    public const int ToFoyer = 62;
    public const int ToFoyerAgain = 63;
    public const int Heap = 64;
    public const int Fork = 65;
    public const int CoilGreen = 66;
    public const int CoilRed = 67;
    public const int Closed = 68;
    public const int HangPages = 69;
    public const int Dummies = 71;
    public const int Parts = 73;
    public const int Snake = 74;
    public const int Capes = 78;
    public const int Cape = 79;
    public const int OtherCape = 80;
    public const int Rail = 81;
    public const int HangFirst = 82;
    public const int HangSecond = 84;
    public const int Patch = 85;
    public const int Cabinet = 87;
    public const int CabinetLock = 89;
    public const int Mouthpiece = 90;
    public const int TrunkWay = 91;
    public const int Trunk = 92;
    public const int UseMouthpiece = 93;
    public const int Blow = 94;
}
