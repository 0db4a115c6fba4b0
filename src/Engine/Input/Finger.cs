using System.Numerics;

namespace Engine;

/// <summary>One touch from press to release; what pointer events tell about.</summary>
public sealed class Finger(int id, Vector2 start)
{
    public int Id { get; } = id;

    /// <summary>Where it went down, in units of the world.</summary>
    public Vector2 Start { get; } = start;

    public Vector2 Position { get; internal set; } = start;

    /// <summary>How far it has moved since the last report.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>About 0.1 for a notch of the wheel.</summary>
    public float Wheel { get; internal init; }

    public bool IsDragging { get; internal set; }

    /// <summary>The topmost thing where it went down.</summary>
    public Node? Hit { get; internal set; }

    /// <summary>The object that this drag belongs to. Whoever drags may hand the drag on, as a slot does to its scroll view.</summary>
    public Node? Dragged { get; set; }

    internal Node? Pressed { get; set; }
    internal Node? Clicked { get; set; }
}
