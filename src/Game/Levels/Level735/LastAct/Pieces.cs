using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>A piece in the puzzle of the last act: one half of a pair, such as a left glove. The objects of the two halves have the same name.</summary>
public sealed class Pieces : Component, IPointerPress, IPointerDrag, ITouchable
{
    public Manager manager = null!;
    public Points startPoint = null!;

    public Points currentPoint { get; internal set; } = null!;

    /// <summary>Whether this piece has met its other half, and disappeared with it.</summary>
    public bool isCrt { get; internal set; }

    /// <summary>
    /// Whether the player can touch this piece. Also true while another piece is sliding: what the player asks for then is done when that one has stopped.
    /// </summary>
    public bool IsTouchable => manager.IsInPlay && !isCrt;

    public void OnPointerPress(Finger finger)
    {
        if (IsTouchable)
            manager.Choose(this);
    }

    public void OnPointerDrag(Finger finger) { }

    /// <summary>
    /// Lets this piece slide in the direction of the drag, as a tap on the arrow there would. This costs a move, so nothing happens if the drag has ended because
    /// the window has lost the focus.
    /// </summary>
    public void OnPointerDragEnd(Finger finger)
    {
        if (IsTouchable && App.Pointer.WasReleased)
            manager.Choose(this, DirectionOf(finger.Position - finger.Start));
    }

    private static Direction DirectionOf(Vector2 drag) => MathF.Abs(drag.X) > MathF.Abs(drag.Y)
        ? drag.X > 0 ? Direction.Right : Direction.Left
        : drag.Y > 0 ? Direction.Up : Direction.Down;
}
