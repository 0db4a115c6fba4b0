using Engine;

namespace Quor_Common;

/// <summary>A puzzle whose pieces change places, two at a time.</summary>
public interface IExchange
{
    void Exchange(Node dragged, Node other);
}

/// <summary>For players who drag a piece to another one, rather than touch both. The puzzle lies above the pieces.</summary>
public sealed class ExchangeHandle : Component, IPointerDrag, IPointerDrop
{
    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<ExchangeHandle>() is { } dragged && dragged != this)
            Node.FindAbove<IExchange>()?.Exchange(dragged.Node, Node);
    }
}
