using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>
/// Decorates a panel of the wall round the board in Held at Customs: a few panels get an emblem. Which ones depends on place and level only, so a level
/// always looks the same.
/// </summary>
public sealed class Panelling : Component
{
    private const int PanelsPerEmblem = 31; // On average, each emblem is on one of so many panels.

    public List<Art> Emblems = [];

    protected override void Started()
    {
        if (Node.Get<Box>() is not { manager: { } yard } box)
            return;

        // Large primes, so that neighbours differ. HashCode.Combine would give other numbers at each start of the game.
        int number = (((box.i * 73_856_093) ^ (box.j * 19_349_663) ^ (yard.levelIndex * 83_492_791)) & int.MaxValue) % PanelsPerEmblem;
        if (number < Emblems.Count)
            Node.Get<Picture>()?.Art = Emblems[number];
    }
}
