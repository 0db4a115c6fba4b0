using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>
/// Lies on the spider of the puzzle with the torn net (<see cref="Manager"/>). If the player drags it towards an arrow, that arrow is pressed.
/// </summary>
public sealed class SpiderHandle : Component, IPointerDrag, ITouchable
{
    public Manager manager = null!;

    /// <summary>Whether the player can drag the spider. Also true while it runs: the drag counts as soon as it has stopped.</summary>
    public bool IsTouchable => manager.IsInPlay;

    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDragEnd(Finger finger)
    {
        if (App.Pointer.WasReleased) // False if the window has lost the focus. The spider can't go back, so it mustn't run by mistake.
            manager.Drag(finger.Position - finger.Start);
    }
}
