using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>One half of something. Its other half has the same name.</summary>
public sealed class Pieces : Component, IPointerPress, IPointerDrag, ITouchable
{
    public Manager manager = null!;
    public Points startPoint = null!;

    public Points currentPoint { get; internal set; } = null!;

    /// <summary>It has found its other half, and left arm in arm.</summary>
    public bool isCrt { get; internal set; }

    /// <summary>Also while another piece is sliding: what the player asks for then waits until it has arrived.</summary>
    public bool IsTouchable => !manager.IsPaused && !manager.IsSolved && !isCrt;

    public void OnPointerPress(Finger finger)
    {
        if (IsTouchable)
            manager.Choose(this);
    }

    public void OnPointerDrag(Finger finger) { }

    /// <summary>A drag towards an arrow is as good as a touch of it.</summary>
    public void OnPointerDragEnd(Finger finger)
    {
        if (IsTouchable)
            manager.Choose(this, DirectionOf(finger.Position - finger.Start));
    }

    private static Direction DirectionOf(Vector2 drag) => MathF.Abs(drag.X) > MathF.Abs(drag.Y)
        ? drag.X > 0 ? Direction.Right : Direction.Left
        : drag.Y > 0 ? Direction.Up : Direction.Down;
}
