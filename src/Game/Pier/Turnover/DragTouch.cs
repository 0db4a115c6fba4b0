using System.Numerics;
using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>One half of the tray, under the finger: a push sideways turns the tray, anything else flips it.</summary>
public sealed class DragTouch : Component, IPointerPress, IPointerDrag, IPointerRelease
{
    private const float Push = 0.3f; // A finger that taps trembles less than this.
    private const float FullLean = 2.5f;

    public Manager? manager;

    /// <summary>Above the axle, the same turn is pushed the other way.</summary>
    public bool IsAboveAxle;

    private Vector2 _pointerDownPosition;
    private bool _isHeld;

    public void OnPointerPress(Finger finger)
    {
        _isHeld = manager!.CanMove;
        _pointerDownPosition = finger.Position;
    }

    public void OnPointerDrag(Finger finger)
    {
        if (_isHeld && manager!.CanMove)
            manager.board!.Lean(TurnOf(finger.Position - _pointerDownPosition) / FullLean);
    }

    public void OnPointerRelease(Finger finger)
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        manager!.board!.LetGo();
        if (!manager.CanMove || !App.Pointer.WasReleased)
            return; // Another window has come in between.
        Vector2 way = finger.Position - _pointerDownPosition;
        if (MathF.Abs(way.X) > MathF.Abs(way.Y) && MathF.Abs(way.X) > Push)
            manager.Turn(TurnOf(way) > 0 ? 90 : -90);
        else if (manager.CanFlip)
            manager.Flip();
        else
            manager.PointAtButtons();
    }

    private float TurnOf(Vector2 way) => IsAboveAxle ? -way.X : way.X;
}
