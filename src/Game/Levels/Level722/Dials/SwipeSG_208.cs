using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>
/// A dial of a <see cref="Quor_Level_722.Rotatesolving_Manager"/>. Dragged, it turns with the finger, and stops at whole notches. A tap on one of its pictures
/// turns that one to the top; a tap on the middle turns the dial clockwise by a notch.
/// </summary>
public sealed class SwipeSG_208 : Component, IPointerDrag, IPointerClick, ITouchable
{
    private const float HubRadius = 1;

    public Rotatesolving_Manager Rotatesolving_Manager = null!;

    /// <summary>The angle between two notches, in degrees.</summary>
    public float snapAngle = 30;

    private bool _isDragged, _isWaiting; // Waiting: another dial was still moving when the player began to drag this one.
    private float _angleOffset; // Between the finger and the dial.

    /// <summary>Whether the player can touch this dial. Also true while another one moves: this one turns as soon as that is at rest.</summary>
    public bool IsTouchable => Rotatesolving_Manager.IsInPlay;

    public void OnPointerClick(Finger finger)
    {
        if (finger.IsDragging)
            return;
        if (Vector2.Distance(finger.Position, Node.WorldPosition) < HubRadius)
        {
            Tap(null);
            return;
        }

        Tap(AngleOf(finger.Position) - Node.Turn);
        App.Pointer.IgnoreSecondClick(); // Another picture is there by then.
    }

    public void OnPointerDragBegin(Finger finger) => _isWaiting = true;

    public void OnPointerDrag(Finger finger)
    {
        if (_isWaiting && Rotatesolving_Manager.IsTouchable)
        {
            (_isWaiting, _isDragged) = (false, true);
            _angleOffset = Node.Turn - AngleOf(finger.Start);
        }

        if (!_isDragged)
            return;
        if (!Rotatesolving_Manager.IsTouchable)
        {
            OnPointerDragEnd(finger); // For example because the menu has opened, or another finger turns another dial.
            return;
        }

        float notch = NearestNotch();
        Node.Turn = AngleOf(finger.Position) + _angleOffset;
        if (NearestNotch() != notch)
            Rotatesolving_Manager.audioManager?.StartPlayingAudio(0);
    }

    public void OnPointerDragEnd(Finger finger)
    {
        if (_isWaiting)
            TurnBy(AngleOf(finger.Position) - AngleOf(finger.Start));
        _isWaiting = false;
        if (!_isDragged)
            return;
        _isDragged = false;
        if (Rotatesolving_Manager.IsSolved)
            return;
        Node.Turn = snapAngle * NearestNotch();
        Rotatesolving_Manager.CheckSolved();
    }

    /// <summary>Turns a picture to the top, or the dial by a notch.</summary>
    /// <param name="picture">The angle of the picture on the dial, in degrees; null to turn the dial by a notch.</param>
    private void Tap(float? picture)
    {
        if (!Rotatesolving_Manager.AcceptsTouch(() => Tap(picture)))
            return;
        TurnByNotches(picture is { } angle ? MathF.Round(MathF.IEEERemainder(90 - angle - Node.Turn, 360) / snapAngle) : -1);
    }

    /// <summary>Turns the dial by an angle in degrees, rounded to whole notches. While another dial is moving, this is put off.</summary>
    private void TurnBy(float angle)
    {
        if (Rotatesolving_Manager.AcceptsTouch(() => TurnBy(angle)))
            TurnByNotches(MathF.Round(MathF.IEEERemainder(angle, 360) / snapAngle));
    }

    private void TurnByNotches(float notches)
    {
        if (notches != 0)
            Rotatesolving_Manager.Turn(this, snapAngle * (NearestNotch() + notches));
    }

    private float NearestNotch() => MathF.Round(Node.Turn / snapAngle);

    private float AngleOf(Vector2 point)
    {
        Vector2 way = point - Node.WorldPosition;
        return MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }
}
