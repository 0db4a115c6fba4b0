namespace Engine;

/// <summary>Components take part in touches by these.</summary>
public interface IPointerPress
{
    void OnPointerPress(Finger finger);
}

/// <summary>Comes to what was pressed, wherever the finger is by then.</summary>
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

    /// <summary>Every frame while it is held, moved or not.</summary>
    void OnPointerDrag(Finger finger);

    void OnPointerDragEnd(Finger finger) { }
}

/// <summary>Something was dragged here and let go; it comes before the end of the drag.</summary>
public interface IPointerDrop
{
    void OnPointerDrop(Finger finger);
}

public interface IPointerHover
{
    void OnPointerEnter(Finger finger);

    void OnPointerLeave(Finger finger);
}

/// <summary>Reacts to touches only at times. Cursors and glows ask; components that don't say always react.</summary>
public interface ITouchable
{
    bool IsTouchable { get; }
}

/// <summary>Things lie in it that a touch may do nothing with, as with the pieces of a solved puzzle. Cursors and glows ask it, too.</summary>
public interface ITouchKeeper
{
    bool HasUse(Node thing);
}

/// <summary>Lies under things, and is only meant by a touch that isn't beside one of them either.</summary>
public interface IPointerGround;

public interface IPointerWheel
{
    void OnPointerWheel(Finger finger);
}
