using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>A place of the yard on which one duck can stand. A nest bears its duck's name.</summary>
public sealed class Points : Component
{
    /// <summary>A duck stands here, or is on its way.</summary>
    public bool isFull;

    // Only where a gate lies between the two.
    public Points? up;
    public Points? down;
    public Points? left;
    public Points? right;

    /// <summary>In the order in which ducks try them.</summary>
    public IEnumerable<Points> allPoints => new[] { up, down, left, right }.OfType<Points>();
}
