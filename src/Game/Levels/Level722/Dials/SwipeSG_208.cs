using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>A dial: turns with the finger, and rests at whole notches. A tapped picture comes up to the crab, a tap on the hub turns it by a notch.</summary>
public sealed class SwipeSG_208 : Component, IPointerDrag, IPointerClick, ITouchable
{
    private const float Hub = 1; // How far it reaches from the middle.

    public Rotatesolving_Manager Rotatesolving_Manager = null!;

    /// <summary>From one notch to the next, in degrees.</summary>
    public float snapAngle = 30;

    private bool _isHeld;
    private float _angleOffset;

    public bool IsTouchable => Rotatesolving_Manager.AcceptsInput;

    public void OnPointerClick(Finger finger)
    {
        if (finger.IsDragging || !IsTouchable)
            return;
        int notches = Vector2.Distance(finger.Position, Node.WorldPosition) < Hub ? -1 : (int)MathF.Round((90 - AngleOf(finger.Position)) / snapAngle);
        if (notches != 0)
            Rotatesolving_Manager.Turn(this, snapAngle * (Notch() + notches));
    }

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
