using Engine;

namespace Quor_Common.Quor_Level_724.SG1;

/// <summary>A drawer of the catalogue's ring.</summary>
#pragma warning disable CS8981 // C# will hardly want this name for itself.
public sealed class piecevalues
{
    /// <summary>Its first child glows while the drawer is where it belongs.</summary>
    public Button button = null!;

    /// <summary>Its place in the list, and the one where it begins.</summary>
    public int pieceid;

    /// <summary>Where it belongs.</summary>
    public int WinIndex;

    // The places themselves.
    public Node initialPos = null!;
    public Node finalPos = null!;

    /// <summary>Where it is now.</summary>
    public int currentIndex { get; internal set; }

    internal bool IsRight => currentIndex == WinIndex;
}
