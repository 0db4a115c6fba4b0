using System.Numerics;

namespace Engine;

/// <summary>One touch by a finger or the mouse, from press to release. Every pointer event has one, also those of hovering and of the wheel.</summary>
public sealed class Finger(int id, Vector2 start)
{
    public int Id { get; } = id;

    /// <summary>Where the touch began, in units of the world.</summary>
    public Vector2 Start { get; } = start;

    public Vector2 Position { get; internal set; } = start;

    /// <summary>How far the finger has moved since the last frame, in units.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>How far the wheel was turned: 0.1 for each notch, positive is up. 0 in all other events.</summary>
    public float Wheel { get; internal init; }

    public bool IsDragging { get; internal set; }

    /// <summary>The object on which the touch began: the topmost one there, or a small one just beside it.</summary>
    public Node? Hit { get; internal set; }

    /// <summary>The object that gets the drag's events. A handler can set another one, as a slot does to let its scroll view scroll.</summary>
    public Node? Dragged { get; set; }

    internal Node? Pressed { get; set; }
    internal Node? Clicked { get; set; }
}
