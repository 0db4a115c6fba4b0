namespace Quor_Common.Quor_Level_734;

// What the scene has named. `./workbench names Quor_734` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Trunk = 2;
    public const int Frame = 5;
    public const int Cloud = 8;
    public const int Grating = 12;
    public const int Suns = 13;
    public const int Cupboard = 15;
    public const int Swing = 16;
    public const int Curtain = 17;
    public const int Hatch = 18;
    public const int Waves = 20;
    public const int Wind = 21;
    public const int Gutter = 22;
    public const int Heart = 24;
    public const int Ladder = 25;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Ball = 0;
    public const int Quarter = 1;
    public const int Sandbag = 2;
    public const int CrystalWaves = 3;
    public const int CrystalWind = 4;
    public const int CrystalThunder = 5;
    public const int CrystalAsh = 6;
    public const int Doll = 7;
    public const int EveningSun = 8;
    public const int MorningSun = 9;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Trunk = 3;
    public const int Biscuits = 6;
    public const int Heart = 7;
    public const int Storm = 11;
    public const int Grating = 12;
    public const int Toy = 13;
    public const int Cupboard = 20;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Waves = 0;
    public const int WaveCrystal = 1;
    public const int WaveQuarter = 2;
    public const int WindCrystal = 3;
    public const int ThunderCrystal = 4;
    public const int Wind = 5;
    public const int FirstQuarter = 6;
    public const int SecondQuarter = 7;
    public const int ThirdQuarter = 8;
    public const int LastQuarter = 9;
    public const int RaiseMoon = 11;
    public const int Sandbag = 13;
    public const int Moons = 15;
    public const int Trunk = 16;
    public const int TrunkQuarter = 17;
    public const int SecondTrunkQuarter = 18;
    public const int ThirdTrunkQuarter = 19;
    public const int Heart = 20;
    public const int UseAsh = 21;
    public const int UseThunder = 22;
    public const int UseWind = 23;
    public const int UseWaves = 24;
    public const int Storm = 36;
    public const int Weather = 38;
    public const int Doll = 39;
    public const int Ball = 44;
    public const int UseBall = 45;
    public const int Grating = 48;
    public const int Plates = 49;
    public const int MorningSun = 50;
    public const int AshCrystal = 51;
    public const int Biscuits = 54;
    public const int Cupboard = 55;
    public const int CupboardLock = 57;
    public const int EveningSun = 58;
    public const int Toy = 60;
    public const int Plot = 61;
    public const int Ladder = 62;
    public const int UseDoll = 63;
    public const int UseEvening = 64;
    public const int UseMorning = 65;
}
