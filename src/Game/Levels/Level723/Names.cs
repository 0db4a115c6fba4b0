namespace Quor_Common.Quor_Level_723;

// What the scene has named. `./workbench names Quor_723` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Gowns = 1;
    public const int Parasol = 2;
    public const int Hat = 4;
    public const int Tickle = 5;
    public const int Clam = 6;
    public const int Anemone = 7;
    public const int Pavilion = 8;
    public const int Water = 9;
    public const int Mirror = 10;
    public const int LeftPlinth = 11;
    public const int RightPlinth = 12;
    public const int Knocker = 13;
    public const int Hoop = 14;
    public const int Dame = 15;
    public const int Box = 19;
    public const int Entrance = 21;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Feather = 0;
    public const int Soda = 1;
    public const int HalfMirror = 2;
    public const int LeadingMan = 3;
    public const int Mirror = 4;
    public const int Bill = 5;
    public const int Broken = 17;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Wall = 1;
    public const int Hat = 2;
    public const int Clam = 5;
    public const int Anemone = 6;
    public const int Pavilion = 7;
    public const int Shoes = 8;
    public const int Wardrobe = 9;
    public const int Table = 10;
    public const int Door = 11;
    public const int Hoop = 12;
    public const int Box = 23;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int Gowns = 1;
    public const int Mirror = 2;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Wall = 0;
    public const int Stork = 1;
    public const int Parasol = 2;
    public const int ToHat = 3;
    public const int Hat = 5;
    public const int Feather = 6;
    public const int ToPavilion = 7;
    public const int FirstMan = 9;
    public const int Jug = 10;
    public const int TickleClam = 11;
    public const int WaterAnemone = 14;
    public const int ClamAwake = 17;
    public const int AnemoneAwake = 19;
    public const int Clam = 21;
    public const int ClamHalf = 22;
    public const int Anemone = 23;
    public const int AnemoneHalf = 24;
    public const int ToCabins = 25;
    public const int PavilionLock = 29;
    public const int ToWardrobe = 31;
    public const int SecondMan = 32;
    public const int ToTable = 35;
    public const int Frame = 38;
    public const int FrameHeld = 40;
    public const int Cabins = 41;
    public const int Broken = 42;
    public const int FirstHalf = 43;
    public const int WardrobeLock = 44;
    public const int SecondHalf = 45;
    public const int Mirror = 46;
    public const int LeftMan = 48;
    public const int RightMan = 49;
    public const int ToDoor = 50;
    public const int Knocker = 51;
    public const int ToPool = 52;
    public const int ToGarden = 53;
    public const int ToHoop = 57;
    public const int HangMirror = 58;
    public const int TurnMirror = 59;
    public const int ToBox = 66;
    public const int Dancers = 69;
    public const int Bill = 70;
    public const int GiveBill = 71;
    public const int ToCabinsAgain = 72;
}
