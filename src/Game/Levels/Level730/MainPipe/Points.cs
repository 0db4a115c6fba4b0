using Engine;

namespace Quor.Common.Quor_Level_730;

/// <summary>A place on the tracks.</summary>
public sealed class Points : Component
{
    /// <summary>What lies here now.</summary>
    public Node? currentObject;

    /// <summary>What lay here in the beginning.</summary>
    public Node? startObject;
}
