using Engine;

namespace Quor.Common.Quor_Level_Yrk_16_Puzzle_01;

/// <summary>An animal's window. It has the animal's name, as the two zones have that carry its halves.</summary>
public sealed class Pieces : Component
{
    public Manager manager = null!;

    // Over the disc, and over the ring.
    public Node checkPoint1 = null!;
    public Node checkPoint2 = null!;

    /// <summary>The whole animal, and the lamp over the next window.</summary>
    public Node depth = null!;
    public Node glow1 = null!;

    /// <summary>It was complete once. The discs may turn on.</summary>
    public bool isCrt { get; private set; }

    internal bool IsRight() => ZoneAt(checkPoint1, manager.Wlayer)?.Name == Node.Name && ZoneAt(checkPoint2, manager.TFlayer)?.Name == Node.Name;

    internal void Complete()
    {
        isCrt = true;
        depth.Show();
    }

    /// <summary>Its halves leave the discs: they are one animal now.</summary>
    internal void TakeHalves()
    {
        ZoneAt(checkPoint1, manager.Wlayer)?.Hide();
        ZoneAt(checkPoint2, manager.TFlayer)?.Hide();
    }

    internal void Forget()
    {
        isCrt = false;
        depth.Hide();
        glow1.Hide();
    }

    private Node? ZoneAt(Node point, int layer) => App.Physics.At(point.WorldPosition, layer)?.Node;
}
