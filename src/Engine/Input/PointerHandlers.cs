namespace Engine;

/// <summary>Implemented by components that want to know when their object is pressed. The interfaces below do the same for other events.</summary>
public interface IPointerPress
{
    void OnPointerPress(Finger finger);
}

/// <summary>Called when the finger that pressed the object is lifted, wherever it is by then.</summary>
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

/// <summary>Called when <see cref="Finger.Dragged"/> is dropped on the object, just before that one's drag ends.</summary>
public interface IPointerDrop
{
    void OnPointerDrop(Finger finger);
}

public interface IPointerHover
{
    void OnPointerEnter(Finger finger);

    void OnPointerLeave(Finger finger);
}

/// <summary>Tells whether a component reacts to touches at present; those without this interface always do. Cursors, glows and drags depend on it.</summary>
public interface ITouchable
{
    bool IsTouchable { get; }
}

/// <summary>Tells for the objects below its own whether touching them does anything. The pieces of a solved puzzle, for example, get no glow.</summary>
public interface ITouchFilter
{
    bool HasUse(Node thing);
}

/// <summary>Marks a surface on which other objects lie. It gets a touch only if no small object is just beside the touch.</summary>
public interface IPointerGround;

public interface IPointerWheel
{
    void OnPointerWheel(Finger finger);
}
