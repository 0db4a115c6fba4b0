namespace Quor_Common.Quor_Level_717;

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Trolley = 1;
    public const int Heap = 2;
    public const int Chain = 5;
    public const int Lid = 6;
    public const int Snake = 7;
    public const int Bilge = 11;
    public const int Ferry = 12;
    public const int Cabin = 13;
    public const int Pipe = 14;
    public const int Mast = 15;
    public const int Ninepence = 16;
    public const int Stand = 17;
    public const int Tarpaulin = 19;
    public const int Crates = 20;
    public const int BrakeLock = 21;
    public const int Wheel = 22;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int BoatHook = 0;
    public const int Plate = 1;
    public const int Deckchair = 2;
    public const int ChainHook = 8;
    public const int ChainEye = 9;
    public const int LooseChain = 10;
    public const int WholeChain = 11;
    public const int Telescope = 13;
    public const int SteamWhistle = 14;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Hatch = 3;
    public const int Steps = 5;
    public const int Bilge = 9;
    public const int Cabin = 11;
    public const int Mast = 13;
    public const int FarPlate = 17;
    public const int Crates = 21;
    public const int Brake = 22;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int BoatHook = 0;
    public const int PullPlate = 1;
    public const int Plate = 4;
    public const int AddPlate = 7;
    public const int Hatch = 13;
    public const int Plates = 17;
    public const int Snake = 18;
    public const int Upright = 24;
    public const int Deckchair = 27;
    public const int ToEngineRoom = 29;
    public const int ToChainPost = 30;
    public const int Steps = 32;
    public const int Bilge = 33;
    public const int Cabin = 34;
    public const int CabinLock = 36;
    public const int Whistle = 37;
    public const int ChainHook = 38;
    public const int Chain = 39;
    public const int FixHook = 40;
    public const int FixEye = 41;
    public const int WholeChain = 42;
    public const int Mast = 46;
    public const int Flags = 47;
    public const int ChainEye = 48;
    public const int BlowWhistle = 54;
    public const int DeckchairAgain = 59;
    public const int SeatNinepence = 62;
    public const int Tarpaulin = 64;
    public const int Crates = 67;
    public const int Captains = 69;
    public const int LooseChain = 70;
    public const int Telescope = 71;
    public const int LookAcross = 75;
    public const int ChainPostToDeck = 76;
    public const int Brake = 78;
    public const int EngineRoomToDeck = 79;
    public const int BrakeLock = 81;
    public const int LayChain = 82;
    public const int Button = 83;
}
