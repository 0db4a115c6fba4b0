using Engine;

namespace Quor_Common;

/// <summary>A puzzle whose pieces change places, two at a time.</summary>
public interface ISwapPuzzle
{
    void SwapPieces(Node dragged, Node other);
}

/// <summary>For players who drag a piece to another one, rather than touch both. The puzzle lies above the pieces.</summary>
public sealed class SwapHandle : Component, IPointerDrag, IPointerDrop
{
    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<SwapHandle>() is { } dragged && dragged != this)
            Node.FindAbove<ISwapPuzzle>()?.SwapPieces(dragged.Node, Node);
    }
}
