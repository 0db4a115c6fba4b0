namespace Engine;

/// <summary>Implemented by components that react when a touch begins on their object.</summary>
public interface IPointerPress
{
    void OnPointerPress(Finger finger);
}

/// <summary>
/// Implemented by components that react when the finger that pressed their object is lifted, wherever it is by then, or when the touch is cancelled.
/// </summary>
public interface IPointerRelease
{
    void OnPointerRelease(Finger finger);
}

public interface IPointerClick
{
    void OnPointerClick(Finger finger);
}

public interface IPointerDrag
{
    void OnPointerDragBegin(Finger finger) { }

    /// <summary>Called in every frame of the drag, even if the finger hasn't moved.</summary>
    void OnPointerDrag(Finger finger);

    void OnPointerDragEnd(Finger finger) { }
}

/// <summary>
/// Implemented by components that react when another object is dropped on theirs. That object is <see cref="Finger.Dragged"/>; its drag ends just after this.
/// </summary>
public interface IPointerDrop
{
    void OnPointerDrop(Finger finger);
}

public interface IPointerHover
{
    void OnPointerEnter(Finger finger);

    void OnPointerLeave(Finger finger);
}

/// <summary>
/// Implemented by components that react to touches only at times. While <see cref="IsTouchable"/> is false, their object gets no glow and can't be dragged,
/// but is still told of presses and clicks. Components without this interface always react.
/// </summary>
public interface ITouchable
{
    bool IsTouchable { get; }
}

/// <summary>
/// Implemented by components that tell for their object, and all objects in it, whether touching them does anything now. If not, like the pieces of a solved
/// puzzle, they get no glow, their buttons don't look pressed, and a touch close to a small object that lies on them and can be used goes to that one. Other
/// touches still reach them.
/// </summary>
public interface ITouchFilter
{
    /// <summary>Whether touching an object does anything now.</summary>
    /// <param name="thing">The component's own object, or one in it.</param>
    bool HasUse(Node thing);

    /// <summary>
    /// Whether objects in this one are moving. A tap then counts for the object on which it began, even if that has moved on from below the finger, or if
    /// another one passes over it.
    /// </summary>
    bool IsMoving => false;
}

/// <summary>
/// Marks a component whose object can change while touches are held off, such as a cupboard that opens. A tap that came too early for the object is then also
/// for what lies there afterwards.
/// </summary>
public interface IChangeable;

/// <summary>
/// Marks a component that covers a surface on which other objects lie. It gets a touch only if no small object lies just beside the touched point.
/// </summary>
public interface IPointerGround;

public interface IPointerWheel
{
    void OnPointerWheel(Finger finger);
}
