using Engine;

namespace Quor.Common.Quor_Level_730;

/// <summary>A place on a track of the main pipe's puzzle, where a piece of pipe or the boot can lie.</summary>
public sealed class Points : Component
{
    /// <summary>The piece of pipe, or the boot, that lies at this place now; null if the place is free.</summary>
    public Node? currentObject;

    /// <summary>The piece of pipe, or the boot, that lies at this place in the beginning; null if the place is free then.</summary>
    public Node? startObject;
}
