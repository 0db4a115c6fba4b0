using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>A square of the wall. A few of them bear something, in each yard others.</summary>
public sealed class Panelling : Component
{
    private const int PanelsPerEmblem = 31;

    public List<Art> Emblems = [];

    protected override void Started()
    {
        if (Node.Get<Box>() is not { manager: { } yard } box)
            return;
        int number = (((box.i * 73_856_093) ^ (box.j * 19_349_663) ^ (yard.levelIndex * 83_492_791)) & int.MaxValue) % PanelsPerEmblem;
        if (number < Emblems.Count)
            Node.Get<Picture>()?.Art = Emblems[number];
    }
}
