using Engine;

namespace Quor.Common.Quor_Level_730;

/// <summary>Moves what lies on its track towards itself.</summary>
public sealed class Arrows : Button
{
    internal const string PipeTag = "Respawn";
    internal const int ShiftSound = 0, StuckSound = 1;

    /// <summary>Its track, from the place beside the arrow on.</summary>
    public Points[] points = [];

    /// <summary>The pipes that fit this track. Another one on it holds everything up.</summary>
    public List<Node> connectedPipes = [];

    public Arrows() => Sound = null; // The board makes the sounds.

    internal bool IsConnected => Array.TrueForAll(points, point => point.isEnd || !point.isPipe || connectedPipes.Contains(point.currentObject!));
}
