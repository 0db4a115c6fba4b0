using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>A wooden fruit of the fruit puzzle. It has to get from the round board into its jar.</summary>
public sealed class SymbolMove : Component
{
    /// <summary>The points of this fruit's way to its jar: the spout, the corners of its gutter, and the jar.</summary>
    public Node[] maxPoints = [];

    /// <summary>Whether this fruit is in its jar.</summary>
    public bool reached;
}
