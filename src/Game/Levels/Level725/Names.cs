namespace Quor_Common.Quor_Level_725;

// What the scene has named. `./workbench names Quor_725` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Twine = 1;
    public const int Pelican = 2;
    public const int Coat = 3;
    public const int Burp = 4;
    public const int Net = 5;
    public const int Face = 6;
    public const int Pan = 7;
    public const int Box = 8;
    public const int Knob = 9;
    public const int Veil = 10;
    public const int Counterweight = 11;
    public const int Cord = 12;
    public const int Lock = 13;
    public const int Parrot = 14;
    public const int Stone = 15;
    public const int Spear = 16;
    public const int Door = 17;
    public const int Key = 18;
    public const int Bell = 19;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Spider = 0;
    public const int Fish = 1;
    public const int Weight = 2;
    public const int Tongue = 3;
    public const int Spear = 4;
    public const int Key = 5;
    public const int Pendant = 7;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Twine = 1;
    public const int Pelican = 4;
    public const int Net = 5;
    public const int Face = 6;
    public const int Pan = 7;
    public const int Gate = 8;
    public const int Beam = 9;
    public const int Baskets = 10;
    public const int Box = 12;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Twine = 20;
    public const int Pull = 21;
    public const int Spider = 23;
    public const int Net = 24;
    public const int HangSpider = 25;
    public const int Mend = 26;
    public const int Fish = 27;
    public const int Feed = 28;
    public const int Weight = 29;
    public const int Tongue = 30;
    public const int ToTemple = 31;
    public const int Cord = 32;
    public const int Face = 33;
    public const int LayMoon = 34;
    public const int Pan = 35;
    public const int LayWeight = 36;
    public const int Spear = 37;
    public const int Gate = 38;
    public const int Knob = 39;
    public const int ToLoft = 40;
    public const int ToMarket = 41;
    public const int Veil = 42;
    public const int Baskets = 50;
    public const int Tighten = 51;
    public const int Beam = 52;
    public const int Cut = 53;
    public const int Key = 54;
    public const int Box = 55;
    public const int Unlock = 56;
    public const int Ring = 57;
    public const int BackToTemple = 58;
    public const int Sort = 59;
}
