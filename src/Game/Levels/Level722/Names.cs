namespace Quor_Common.Quor_Level_722;

// What the scene has named. `./workbench names Quor_722` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Trap = 1;
    public const int Ring = 6;
    public const int Plate = 7;
    public const int Scales = 8;
    public const int Bell = 9;
    public const int Oven = 10;
    public const int Sleeper = 11;
    public const int Spout = 12;
    public const int BowlPlace = 13;
    public const int FlowerBox = 14;
    public const int Cormorant = 15;
    public const int Wheel = 17;
    public const int Rat = 18;
    public const int Paddle = 20;
    public const int Mast = 21;
    public const int Till = 22;
    public const int Hook = 23;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Crust = 0;
    public const int Compass = 1;
    public const int Axe = 2;
    public const int Penny = 3;
    public const int TillKey = 4;
    public const int Change = 5;
    public const int Stone = 6;
    public const int Bowl = 7;
    public const int Water = 8;
    public const int ResinWood = 16;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Ring = 6;
    public const int Hatch = 7;
    public const int Oven = 10;
    public const int Dials = 13;
    public const int FlowerBox = 16;
    public const int Ladder = 19;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Bell = 17;
    public const int Axe = 18;
    public const int Ring = 19;
    public const int LayCompass = 20;
    public const int CutRope = 21;
    public const int Penny = 22;
    public const int Hatch = 23;
    public const int Pay = 24;
    public const int ToMill = 25;
    public const int Trap = 26;
    public const int Crust = 27;
    public const int Oven = 28;
    public const int ToBridge = 29;
    public const int SecondCrust = 30;
    public const int FirstCrust = 31;
    public const int Splinter = 32;
    public const int ThirdCrust = 33;
    public const int Resin = 34;
    public const int Fire = 36;
    public const int Crust1 = 37;
    public const int Crust2 = 38;
    public const int Dials = 40;
    public const int Spout = 41;
    public const int TillKey = 42;
    public const int OpenTill = 43;
    public const int Change = 45;
    public const int Bowl = 46;
    public const int ToPit = 47;
    public const int FlowerBox = 55;
    public const int Beans = 56;
    public const int Compass = 57;
    public const int FillBowl = 62;
    public const int Stone = 63;
    public const int Ladder = 64;
    public const int Wheel = 65;
    public const int Drink = 66;
    public const int GiveWater = 67;
    public const int HangBag = 70;
    public const int BackToMill = 73;
}
