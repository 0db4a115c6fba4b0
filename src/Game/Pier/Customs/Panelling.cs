using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>A square of the wall. A few of them bear something, in each yard others.</summary>
public sealed class Panelling : Component
{
    private const int OneIn = 23;

    public List<Art> Emblems = [];

    protected override void Started()
    {
        if (Node.Get<Box>() is not { manager: { } yard } box)
            return;
        int number = ((box.i * box.i * 7) + (box.j * box.j * 5) + (box.i * box.j * 3) + (yard.levelIndex * 5)) % OneIn;
        if (number < Emblems.Count)
            Node.Get<Picture>()?.Art = Emblems[number];
    }
}
