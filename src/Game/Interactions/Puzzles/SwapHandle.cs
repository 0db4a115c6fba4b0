using Engine;

namespace Quor_Common;

/// <summary>A puzzle in which two pieces at a time change places, when the player drags one onto the other (<see cref="SwapHandle"/>).</summary>
public interface ISwapPuzzle
{
    void SwapPieces(Node dragged, Node other);
}

/// <summary>
/// Lies on a piece of an <see cref="ISwapPuzzle"/>, and lets the player drag it onto another piece to swap the two. The puzzle's component must lie on a parent
/// of all pieces.
/// </summary>
public sealed class SwapHandle : Component, IPointerDrag, IPointerDrop
{
    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<SwapHandle>() is { } dragged && dragged != this)
            Node.FindAbove<ISwapPuzzle>()?.SwapPieces(dragged.Node, Node);
    }
}
