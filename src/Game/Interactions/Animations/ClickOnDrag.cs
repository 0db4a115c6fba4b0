using Engine;

namespace Quor_Common;

/// <summary>
/// Clicks the button on this object as soon as the player begins to drag it. For objects that invite to be pulled, such as a thread or a bolt. With
/// <see cref="Button.CanBePulled"/> alone, the click comes only when the finger is lifted.
/// </summary>
public sealed class ClickOnDrag : Component, IPointerDrag
{
    public void OnPointerDragBegin(Finger finger)
    {
        finger.Dragged = null; // Otherwise a second click would follow when the finger is lifted.
        Node.Get<Button>()?.Click();
    }

    public void OnPointerDrag(Finger finger) { }
}
