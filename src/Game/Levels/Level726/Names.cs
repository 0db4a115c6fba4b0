namespace Quor_Common.Quor_Level_726;

// What the scene has named. `./workbench names Quor_726` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Walker = 1;
    public const int Line = 2;
    public const int Heart = 3;
    public const int Door = 4;
    public const int Rack = 5;
    public const int Players = 6;
    public const int Back = 7;
    public const int Drift = 8;
    public const int Sentry = 9;
    public const int Cart = 10;
    public const int Recruit = 11;
    public const int Band = 12;
    public const int Relief = 13;
    public const int Lever = 14;
    public const int Stone = 17;
    public const int Armoury = 21;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Johns = 1;
    public const int Coat = 2;
    public const int Hat = 6;
    public const int GuardKey = 7;
    public const int Clips = 8;
    public const int Drum = 10;
    public const int SmallWheel = 14;
    public const int Broom = 16;
    public const int LargeWheel = 17;
    public const int Card = 18;
    public const int Sticks = 21;
    public const int Orders = 23;
    public const int WindingKey = 24;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Post = 2;
    public const int Drummer = 4;
    public const int Lever = 12;
    public const int Back = 15;
    public const int Stone = 19;
    public const int Armoury = 20;
    public const int Band = 21;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int Heart = 3;
    public const int Card = 5;
    public const int Armoury = 6;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Walker = 0;
    public const int Johns = 1;
    public const int Clips = 2;
    public const int GuardKey = 3;
    public const int ToGuardhouse = 4;
    public const int Drummer = 16;
    public const int DrumOn = 17;
    public const int SticksOn = 18;
    public const int Door = 19;
    public const int Line = 22;
    public const int Flag = 23;
    public const int NewMan = 25;
    public const int CoatOn = 26;
    public const int HatOn = 27;
    public const int GiveOrders = 28;
    public const int Coat = 30;
    public const int Hat = 31;
    public const int Players = 32;
    public const int Drum = 33;
    public const int Chandelier = 34;
    public const int Wind = 35;
    public const int ToParade = 36;
    public const int Rack = 40;
    public const int Lever = 42;
    public const int Back = 47;
    public const int HeartLid = 48;
    public const int HeartBoard = 49;
    public const int Card = 50;
    public const int Broom = 54;
    public const int Wreath = 56;
    public const int Stone = 58;
    public const int Drill = 59;
    public const int WindingKey = 60;
    public const int Sweep = 61;
    public const int LargeWheel = 64;
    public const int RightWheel = 65;
    public const int Push = 66;
    public const int Store = 67;
    public const int Search = 69;
    public const int BackAgain = 70;
    public const int ReadCard = 76;
    public const int Armoury = 77;
    public const int Out = 78;
    public const int ArmouryLock = 79;
    public const int Sticks = 80;
}
