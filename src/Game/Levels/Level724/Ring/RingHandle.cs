using Engine;

namespace Quor_Common.Quor_Level_724.SG1;

/// <summary>For players who drag a drawer to another one, rather than tap both.</summary>
public sealed class RingHandle : Component, IPointerDrag, IPointerDrop
{
    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<RingHandle>() is { } dragged && dragged != this)
            Node.FindAbove<Swappiece>()?.Exchange(dragged.Node, Node);
    }
}
