namespace Quor_Common.Quor_Level_719;

// What the scene has named. `./workbench names Quor_719` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Door = 3;
    public const int Thread = 4;
    public const int Eels = 5;
    public const int Table = 7;
    public const int Iron = 8;
    public const int Lamp = 9;
    public const int Basin = 10;
    public const int Hand = 11;
    public const int Finger = 12;
    public const int Pan = 13;
    public const int Hollow = 14;
    public const int King = 15;
    public const int Chest = 16;
    public const int Seat = 17;
    public const int Throne = 18;
    public const int Candles = 20;
    public const int Bolt = 21;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Hem = 1;
    public const int StreetMap = 2;
    public const int FireStick = 3;
    public const int Soap = 4;
    public const int LongMatch = 5;
    public const int Pendant = 6;
    public const int Bracelet = 7;
    public const int SmallRing = 10;
    public const int LargeRing = 12;
    public const int Medal = 14;
    public const int Crown = 16;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Basin = 12;
    public const int Balance = 15;
    public const int Chart = 16;
    public const int Chest = 18;
    public const int Throne = 19;
    public const int Gate = 22;
    public const int Passage = 24;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int Hem = 1;
    public const int Door = 3;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int LightTorch = 11;
    public const int Hem = 12;
    public const int Thread = 13;
    public const int Map = 14;
    public const int Eels = 15;
    public const int LayMap = 16;
    public const int Match = 17;
    public const int LightMatch = 18;
    public const int FireStick = 19;
    public const int Soap = 20;
    public const int ToWorks = 21;
    public const int Hand = 22;
    public const int LargeRing = 23;
    public const int SoapFinger = 24;
    public const int SmallRing = 25;
    public const int OpenDoor = 26;
    public const int ToCellar = 27;
    public const int ToQuay = 28;
    public const int ToWorksAgain = 29;
    public const int Basin = 38;
    public const int Valves = 40;
    public const int Medal = 41;
    public const int Balance = 52;
    public const int WeighSmallRing = 53;
    public const int WeighLargeRing = 54;
    public const int WeighMedal = 55;
    public const int Pendant = 56;
    public const int Chart = 58;
    public const int Chest = 59;
    public const int ChestLock = 62;
    public const int Bracelet = 63;
    public const int DressKing = 65;
    public const int Throne = 66;
    public const int Crown = 67;
    public const int CrownKing = 68;
    public const int Gate = 73;
    public const int Bolt = 74;
    public const int Passage = 75;
    public const int Stones = 76;
    public const int OpenGate = 77;
}
