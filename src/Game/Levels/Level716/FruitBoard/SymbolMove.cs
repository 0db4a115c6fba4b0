using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>A wooden fruit that belongs into a jar.</summary>
public sealed class SymbolMove : Component
{
    /// <summary>Its way out of the board; the last is its jar.</summary>
    public Node[] maxPoints = [];

    /// <summary>It lies in its jar.</summary>
    public bool reached;
}
