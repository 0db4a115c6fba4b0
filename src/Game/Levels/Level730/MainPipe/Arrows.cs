using Engine;

namespace Quor.Common.Quor_Level_730;

/// <summary>
/// An arrow at the end of a track in the main pipe's puzzle. A tap moves everything on the track by one place towards the arrow, unless the place beside the
/// arrow is occupied.
/// </summary>
public sealed class Arrows : Button
{
    internal const int ShiftSound = 0, StuckSound = 1;

    /// <summary>The places of this arrow's track. The first is the one beside the arrow.</summary>
    public Points[] points = [];

    public Arrows() => Sound = null; // The puzzle plays the sounds.
}
