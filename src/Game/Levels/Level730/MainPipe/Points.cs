using Engine;

namespace Quor.Common.Quor_Level_730;

/// <summary>A place on the tracks of the main pipe's puzzle.</summary>
public sealed class Points : Component
{
    /// <summary>The piece of pipe, or the boot, that lies here now; null if there is none.</summary>
    public Node? currentObject;

    /// <summary>The piece of pipe, or the boot, that lies here in the beginning; null if there is none.</summary>
    public Node? startObject;
}
