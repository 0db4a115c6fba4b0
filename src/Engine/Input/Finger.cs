using System.Numerics;

namespace Engine;

/// <summary>One touch by a finger or the mouse, from press to release. Every pointer event has one, also those of hovering and of the wheel.</summary>
/// <param name="id">0 for the mouse, from 1 for fingers.</param>
/// <param name="start">Where the touch begins: see <see cref="Start"/>.</param>
public sealed class Finger(int id, Vector2 start)
{
    public int Id { get; } = id;

    /// <summary>
    /// Where the touch began, in units from the middle of the screen, which is 20 units wide in landscape games; y goes up. With a camera,
    /// <see cref="Node.FromScreen"/> tells which point of the world that is.
    /// </summary>
    public Vector2 Start { get; } = start;

    /// <summary>Where the finger is now, in units from the middle of the screen like <see cref="Start"/>.</summary>
    public Vector2 Position { get; internal set; } = start;

    /// <summary>How far the finger has moved on the screen since the last frame, in units like <see cref="Start"/>.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>How far the wheel was turned: 0.1 for each notch, positive is up. 0 in all other events.</summary>
    public float Wheel { get; internal init; }

    public bool IsDragging { get; internal set; }

    /// <summary>The object on which the touch began: the topmost one at that point, or a small one just beside it. Null if there is none.</summary>
    public Node? Hit { get; internal set; }

    /// <summary>
    /// The object that gets the events of the drag. A handler can set another one: a slot of a list, for example, sets the list's scroll view, so that it
    /// scrolls.
    /// </summary>
    public Node? Dragged { get; set; }

    /// <summary>The object that gets the press and the release; null if none handles them, or if <see cref="Pointer.Claim"/> took the touch.</summary>
    internal Node? Pressed { get; set; }

    /// <summary>
    /// The object that gets the click, if the touch also ends on it. Null if none handles clicks, if the touch was claimed, or after <see cref="CancelClick"/>.
    /// </summary>
    internal Node? Clicked { get; set; }

    /// <summary>
    /// Whether the press itself has started something that blocks further touches (<see cref="EarlyTouches"/>). The end of the touch then means nothing more.
    /// </summary>
    internal bool HasBlockedTouches { get; set; }

    /// <summary>
    /// Whether an object reacts to this touch. False if it began where nothing can be touched, such as on a layer that only covers other objects.
    /// </summary>
    public bool HasHandler => Pressed != null || Clicked != null || Dragged != null;

    /// <summary>Lets the touch end without a click. For components that use it in another way, for example to zoom with two fingers.</summary>
    public void CancelClick() => Clicked = null;
}
