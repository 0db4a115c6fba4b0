namespace Quor_Common.Quor_Level_735;

// What the scene has named. `./workbench names Quor_735` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Dame = 1;
    public const int Wages = 2;
    public const int Brothers = 3;
    public const int Letter = 4;
    public const int Star = 5;
    public const int Handle = 6;
    public const int Floor = 7;
    public const int Leaf = 8;
    public const int Hooks = 9;
    public const int StageDoor = 10;
    public const int Cues = 11;
    public const int Curtains = 12;
    public const int Candle = 13;
    public const int Palace = 14;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Tally = 0;
    public const int SmallTally = 1;
    public const int Stub = 2;
    public const int Crescent = 3;
    public const int Banana = 4;
    public const int Penny = 5;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Shell = 2;
    public const int Letter = 3;
    public const int Door = 6;
    public const int Book = 8;
    public const int Board = 9;
    public const int Marks = 11;
    public const int Laundry = 14;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Perpetua = 1;
    public const int FirstTally = 2;
    public const int Ninepence = 3;
    public const int Penny = 4;
    public const int UsePenny = 5;
    public const int SecondTally = 6;
    public const int Letter = 7;
    public const int Seal = 8;
    public const int SmallTally = 9;
    public const int Board = 10;
    public const int UseTally = 11;
    public const int UseSecondTally = 12;
    public const int UseSmallTally = 13;
    public const int Shell = 14;
    public const int Stub = 15;
    public const int CueLeft = 21;
    public const int CueRight = 22;
    public const int CurtainLeft = 23;
    public const int CurtainRight = 24;
    public const int FrontRope = 25;
    public const int UseStub = 26;
    public const int ToMarks = 31;
    public const int Marks = 32;
    public const int Crescent = 33;
    public const int Door = 35;
    public const int UseCrescent = 36;
    public const int Laundry = 41;
    public const int LastAct = 42;
    public const int Banana = 43;
    public const int UseBanana = 44;
    public const int Book = 45;
    public const int TurnLeaf = 46;
    public const int SayIt = 47;
}
