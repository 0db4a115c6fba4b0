namespace Quor_Common.Quor_Level_716;

// What the scene has named. `./workbench names Quor_716` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Cat = 1;
    public const int Plate = 2;
    public const int Cupboard = 3;
    public const int HotThings = 4;
    public const int Chest = 5;
    public const int Winch = 6;
    public const int Slicer = 7;
    public const int Cabinet = 8;
    public const int Case = 9;
    public const int Hatch = 10;
    public const int HatBox = 11;
    public const int ColdThings = 12;
    public const int LadderA = 13;
    public const int LadderB = 14;
    public const int Lid = 15;
    public const int Cosy = 16;
    public const int Suds = 17;
    public const int Hollow = 18;
    public const int Bell = 19;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Jam = 0;
    public const int Cheese = 1;
    public const int Scraper = 2;
    public const int SeaHorse = 3;
    public const int Blade = 4;
    public const int Plum = 5;
    public const int Soup = 6;
    public const int Tea = 7;
    public const int Loaf = 8;
    public const int SlicedBread = 9;
    public const int WinchHandle = 10;
    public const int Butter = 11;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Plate = 2;
    public const int Table = 3;
    public const int Cupboard = 4;
    public const int Tub = 8;
    public const int Line = 9;
    public const int Chest = 10;
    public const int Slicer = 11;
    public const int Cabinet = 14;
    public const int Case = 15;
    public const int Hatch = 16;
    public const int HatBox = 17;
    public const int Board = 20;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Scraper = 0;
    public const int SeaHorse = 4;
    public const int Scrape = 5;
    public const int Plate = 6;
    public const int Cupboard = 7;
    public const int CupboardLock = 9;
    public const int WinchHandle = 10;
    public const int Table = 11;
    public const int LaySeaHorse = 12;
    public const int LaySoup = 13;
    public const int LayTea = 14;
    public const int LayJam = 15;
    public const int LayCheese = 16;
    public const int LayBread = 17;
    public const int LayMoreBread = 18;
    public const int Latch = 19;
    public const int Winch = 20;
    public const int ToYard = 22;
    public const int ToLarder = 23;
    public const int Soup = 24;
    public const int SoupDone = 25;
    public const int Tea = 26;
    public const int TeaDone = 27;
    public const int Chest = 28;
    public const int Ducks = 29;
    public const int Loaf = 30;
    public const int SecondLoaf = 31;
    public const int Tub = 32;
    public const int Plum = 33;
    public const int Line = 34;
    public const int Slicer = 35;
    public const int BladeIn = 36;
    public const int Slice = 37;
    public const int SliceAgain = 38;
    public const int Slices = 39;
    public const int MoreSlices = 40;
    public const int Ladder = 41;
    public const int HatBox = 42;
    public const int Butter = 44;
    public const int PushLadder = 45;
    public const int Hatch = 46;
    public const int Cheese = 47;
    public const int Cabinet = 48;
    public const int PlumIn = 49;
    public const int Board = 50;
    public const int Fruit = 55;
    public const int Jam = 56;
    public const int Case = 57;
    public const int CaseLock = 59;
    public const int Blade = 60;
    public const int CheeseDone = 61;
    public const int JamDone = 64;
    public const int YardToHall = 66;
    public const int LarderToHall = 67;
    public const int Bell = 68;
    public const int Serve = 69;
}
