using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>A dial: turns with the finger, and rests at whole notches.</summary>
public sealed class SwipeSG_208 : Component, IPointerDrag, ITouchable, IDraggedPiece
{
    public Rotatesolving_Manager Rotatesolving_Manager = null!;

    /// <summary>From one notch to the next, in degrees.</summary>
    public float snapAngle = 30;

    private bool _isHeld;
    private float _angleOffset;

    public bool GoesAlong => false;

    public bool IsTouchable => Rotatesolving_Manager.IsWaiting;

    public void OnPointerDragBegin(Finger finger)
    {
        _isHeld = IsTouchable;
        _angleOffset = Node.Turn - AngleOf(finger.Start);
    }

    public void OnPointerDrag(Finger finger)
    {
        _isHeld &= IsTouchable;
        if (!_isHeld)
            return;
        float notch = Notch();
        Node.Turn = AngleOf(finger.Position) + _angleOffset;
        if (Notch() != notch)
            Rotatesolving_Manager.audioManager?.StartPlayingAudio(0);
    }

    public void OnPointerDragEnd(Finger finger)
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        Node.Turn = snapAngle * Notch();
        Rotatesolving_Manager.Look();
    }

    /// <summary>The nearest one; halfway between two, the even one.</summary>
    private float Notch() => MathF.Round(Node.Turn / snapAngle);

    private float AngleOf(Vector2 point)
    {
        Vector2 way = point - Node.WorldPosition;
        return MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }
}
