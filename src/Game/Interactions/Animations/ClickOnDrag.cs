using Engine;

namespace Quor_Common;

/// <summary>A thread, a bolt: pulling the button does what a tap does.</summary>
public sealed class ClickOnDrag : Component, IPointerDrag
{
    public void OnPointerDragBegin(Finger finger)
    {
        finger.Dragged = null; // Or a click would follow.
        Node.Get<Button>()?.Click();
    }

    public void OnPointerDrag(Finger finger) { }
}
