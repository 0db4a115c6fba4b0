namespace Quor_Common.Quor_Level_729;

// What the scene has named. `./workbench names Quor_729` writes this file, `./workbench check` compares it with the scene.

[IdsOf(typeof(Animations))]
internal static class Part
{
    public const int Muzzle = 1;
    public const int Lid = 2;
    public const int Torn = 3;
    public const int Sweep = 4;
    public const int Front = 5;
    public const int Back = 6;
    public const int Cupboard = 7;
    public const int Wolf = 8;
    public const int Drum = 9;
    public const int FirstLook = 10;
    public const int Slit = 14;
    public const int Face = 15;
    public const int Hoist = 16;
    public const int Hollow = 17;
    public const int Salute = 18;
}

[IdsOf(typeof(InventoryObjects))]
internal static class Thing
{
    public const int Helmet = 0;
    public const int Sack = 1;
    public const int Ram = 2;
    public const int Corner = 3;
    public const int Broom = 4;
    public const int Chain = 5;
    public const int Sticks = 6;
    public const int Head = 7;
    public const int Knife = 8;
    public const int Wheel = 9;
    public const int Link = 15;
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Cannon = 1;
    public const int Locker = 2;
    public const int Case = 3;
    public const int Drift = 5;
    public const int Front = 6;
    public const int Back = 7;
    public const int Poster = 10;
    public const int Wolf = 11;
    public const int Target = 22;
    public const int Hoist = 24;
}

[IdsOf(typeof(HintClueObjects))]
internal static class Hint
{
    public const int Helmet = 0;
    public const int Ram = 1;
    public const int Locker = 2;
    public const int Lid = 3;
    public const int Sack = 4;
    public const int Cannon = 5;
    public const int Gate = 6;
    public const int Case = 7;
    public const int Crab = 9;
    public const int Load = 10;
    public const int Push = 11;
    public const int Cord = 12;
    public const int SetHead = 13;
    public const int Wheel = 14;
    public const int OtherWheel = 15;
    public const int Corner = 23;
    public const int Restore = 25;
    public const int Poster = 28;
    public const int Squares = 30;
    public const int Broom = 31;
    public const int Drift = 33;
    public const int Sweep = 34;
    public const int Link = 35;
    public const int OtherLink = 36;
    public const int Front = 37;
    public const int HookFront = 38;
    public const int Back = 39;
    public const int HookBack = 40;
    public const int Wolf = 41;
    public const int Sticks = 42;
    public const int Silent = 43;
    public const int Roll = 44;
    public const int Turn = 45;
    public const int ToRange = 46;
    public const int ToYardBack = 47;
    public const int Head = 50;
    public const int Knife = 51;
    public const int Target = 57;
    public const int Strings = 58;
    public const int Stab = 59;
    public const int Hoist = 65;
    public const int Hang = 66;
    public const int HangOther = 67;
    public const int Crank = 68;
}
