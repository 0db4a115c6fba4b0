using System.Numerics;
using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>
/// The area over the upper or the lower half of the tray in Turnover, in which touches move the tray: a push to one side turns it, any other touch flips
/// it, if <see cref="Manager.CanFlip"/> allows that.
/// </summary>
public sealed class DragTouch : Component, IPointerPress, IPointerDrag, IPointerRelease
{
    private const float MinPush = 0.3f; // Units. A finger that moves less is a tap.
    private const float FullLeanPush = 2.5f; // Units by which a finger must push until the tray leans as far as it can.

    public Manager? manager;

    /// <summary>Whether this is the upper half. There, a push to the right turns the tray clockwise, in the lower half counter-clockwise.</summary>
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
            manager.board!.Lean(PushOf(finger.Position - _pointerDownPosition) / FullLeanPush);
    }

    public void OnPointerRelease(Finger finger)
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        manager!.board!.LetGo();
        if (!manager.CanMove || !App.Pointer.WasReleased)
            return; // WasReleased is false if the touch has ended because another window has opened.
        Vector2 way = finger.Position - _pointerDownPosition;
        if (MathF.Abs(way.X) > MathF.Abs(way.Y) && MathF.Abs(way.X) > MinPush)
            manager.Turn(PushOf(way) > 0 ? 90 : -90);
        else if (manager.CanFlip)
            manager.Flip();
        else
            manager.PointAtButtons();
    }

    /// <summary>Returns how far the finger pushes the tray counter-clockwise, in units; clockwise below 0.</summary>
    /// <param name="way">The finger's movement since the touch began.</param>
    private float PushOf(Vector2 way) => IsAboveAxle ? -way.X : way.X;
}
