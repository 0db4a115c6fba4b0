using Engine;

namespace Quor.Common.Quor_Level_Yrk_16_Puzzle_01;

/// <summary>An animal's window in the star dial. The window's object and the two halves of the animal all have the same name, such as Heron.</summary>
public sealed class Pieces : Component
{
    public Manager manager = null!;

    // Two points in the window. The front half has to lie under the first, the hind half under the second.
    public Node checkPoint1 = null!;
    public Node checkPoint2 = null!;

    /// <summary>Shown once this animal is complete: its whole picture, and a lamp at the window of the animal that has to be completed next.</summary>
    public Node depth = null!;

    /// <summary>A light that is shown for a moment when this animal is completed.</summary>
    public Node glow1 = null!;

    /// <summary>Whether both halves of this animal have met in its window. Stays true when the disc or the ring is turned further.</summary>
    public bool isCrt { get; private set; }

    /// <summary>Whether both halves of this animal lie in the window now.</summary>
    internal bool IsRight() => ZoneAt(checkPoint1, manager.Wlayer)?.Name == Node.Name && ZoneAt(checkPoint2, manager.TFlayer)?.Name == Node.Name;

    internal void Complete()
    {
        isCrt = true;
        depth.Show();
    }

    /// <summary>Hides the two halves of an animal that lie in this window. The picture of the whole animal takes their place.</summary>
    internal void HideHalves()
    {
        ZoneAt(checkPoint1, manager.Wlayer)?.Hide();
        ZoneAt(checkPoint2, manager.TFlayer)?.Hide();
    }

    internal void Clear()
    {
        isCrt = false;
        depth.Hide();
    }

    /// <summary>
    /// Returns what lies under a point of this window, on these physics layers (a bit mask): a half of an animal, or a star. Null if there is nothing.
    /// </summary>
    private Node? ZoneAt(Node point, int layers) => App.Physics.At(point.WorldPosition, layers)?.Node;
}
