namespace Quor_Common.Quor_Level_724;

// What the scene has named. `./workbench names Quor_724` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Strap = 1;
    public const int Drawer = 2;
    public const int Ninepence = 3;
    public const int Box = 6;
    public const int Desk = 10;
    public const int Ring = 11;
    public const int Lion = 12;
    public const int Hole = 14;
    public const int Cord = 15;
    public const int Cabinet = 16;
    public const int Captain = 17;
    public const int Trolley = 18;
    public const int Rails = 19;
    public const int Gap = 20;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Penny = 0;
    public const int Book = 1;
    public const int Lion = 2;
    public const int Knob = 3;
    public const int Oil = 4;
    public const int Thunder = 5;
    public const int Cards = 6;
    public const int Play = 7;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Case = 1;
    public const int Umbrellas = 2;
    public const int Box = 5;
    public const int Chart = 10;
    public const int Desk = 11;
    public const int Catalogue = 12;
    public const int Door = 14;
    public const int Weather = 19;
    public const int Cabinet = 21;
    public const int Shelf = 24;
}

[IdsOf(typeof(InnerPanels))]
internal static class Panel
{
    public const int Drawer = 2;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Suitcase = 0;
    public const int Strap = 2;
    public const int Book = 4;
    public const int Penny = 6;
    public const int Pay = 9;
    public const int Umbrellas = 12;
    public const int Box = 14;
    public const int BoxLock = 16;
    public const int Lion = 17;
    public const int Door = 18;
    public const int HangLion = 19;
    public const int ToReading = 20;
    public const int Chart = 29;
    public const int Desk = 31;
    public const int DeskLock = 33;
    public const int Knob = 34;
    public const int Catalogue = 45;
    public const int FitKnob = 46;
    public const int Serpent = 47;
    public const int Oil = 48;
    public const int Clap = 49;
    public const int Cards = 50;
    public const int ToStacks = 51;
    public const int ToGangway = 52;
    public const int Weather = 54;
    public const int Cord = 57;
    public const int Cabinet = 59;
    public const int CabinetLock = 61;
    public const int Thunder = 62;
    public const int Shelf = 65;
    public const int InsertCards = 66;
    public const int UseOil = 67;
    public const int Trolley = 68;
    public const int ReturnBook = 69;
    public const int Play = 70;
    public const int ToReadingBack = 71;
}
