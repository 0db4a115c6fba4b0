using Engine;

namespace Quor_Common;

/// <summary>Lets the player click the button on this object by dragging it, too. For objects that invite to be pulled, such as a thread or a bolt.</summary>
public sealed class ClickOnDrag : Component, IPointerDrag
{
    public void OnPointerDragBegin(Finger finger)
    {
        finger.Dragged = null; // Otherwise a second click would follow when the finger is lifted.
        Node.Get<Button>()?.Click();
    }

    public void OnPointerDrag(Finger finger) { }
}
