using Engine;

namespace Quor_Common.Quor_Level_724.SG1;

#pragma warning disable CS8981 // Warns that a name of only small letters could become a keyword of C#. The scene knows the class by this name.

/// <summary>A drawer of the round card catalogue (<see cref="Swappiece"/>).</summary>
public sealed class piecevalues
{
    /// <summary>This drawer's object. Its first child is the glow that is shown from the first swap on while the drawer is at its right place.</summary>
    public Button button = null!;

    /// <summary>Index of this drawer in <see cref="Swappiece.Piecevalue"/>, and also of the place where it lies in the beginning.</summary>
    public int pieceid;

    /// <summary>Index of the place where this drawer belongs, in <see cref="Swappiece.pointId"/>.</summary>
    public int WinIndex;

    // The objects of these two places.
    public Node initialPos = null!;
    public Node finalPos = null!;

    /// <summary>
    /// Index of this drawer's place, in <see cref="Swappiece.pointId"/>. When two drawers change places, it changes while they are still on their way.
    /// </summary>
    public int currentIndex { get; internal set; }

    internal bool IsRight => currentIndex == WinIndex;
}
