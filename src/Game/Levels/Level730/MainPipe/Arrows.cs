using Engine;

namespace Quor.Common.Quor_Level_730;

/// <summary>Moves what lies on its track towards itself.</summary>
public sealed class Arrows : Button
{
    internal const int ShiftSound = 0, StuckSound = 1;

    /// <summary>Its track, from the place beside the arrow on.</summary>
    public Points[] points = [];

    public Arrows() => Sound = null; // The board makes the sounds.
}
