using Engine;

namespace Quor_Common.Quor_Level_730;

/// <summary>For players who drag a fuse to another one, rather than touch both.</summary>
public sealed class FuseHandle : Component, IPointerDrag, IPointerDrop
{
    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<FuseHandle>() is { } dragged && dragged != this)
            Node.FindAbove<EmptySwapManager>()?.Exchange(dragged.Node, Node);
    }
}
