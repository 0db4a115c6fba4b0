using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Level_718;

/// <summary>A glass bead of the beads' puzzle. The player drags it from place to place.</summary>
public sealed class Pieces : Component, IPointerPress, IPointerDrag, IDraggedPiece
{
    private const float LiftedScale = 1.15f;

    public Manager manager = null!;
    public Points startPoint = null!;

    // The pictures of its two shapes.
    public Art oval = null!;
    public Art gem = null!;

    /// <summary>Shows the marks of this bead's colour, for players who can't see colours well. Hidden while the bead is white.</summary>
    public Picture marks = null!;

    private Vector2 _grabOffset;

    /// <summary>The place where this bead lies. While the player drags the bead, the one that it came from.</summary>
    public Points Point { get; private set; } = null!;

    public Light Dye { get; private set; }
    public bool IsGem { get; private set; }

    /// <summary>Whether the player is dragging this bead.</summary>
    public bool IsLifted { get; private set; }

    public SKColor Tint => manager.tints[(int)Dye];

    public void OnPointerPress(Finger finger)
    {
        _grabOffset = Node.WorldPosition - finger.Position;
        manager.Example?.Hide();
    }

    public void OnPointerDragBegin(Finger finger)
    {
        manager.FinishLight();
        if (!manager.IsTouchable)
            return;
        IsLifted = true;
        Point.glow?.Hide();
        Node.Order = 1;
        Node.ScaleTo(LiftedScale, 0.1f);
    }

    public void OnPointerDrag(Finger finger)
    {
        if (IsLifted)
            Node.WorldPosition = finger.Position + _grabOffset;
    }

    public void OnPointerDragEnd(Finger finger)
    {
        if (IsLifted)
            manager.Drop(this);
    }

    /// <summary>Puts this bead on a place at once, and frees the one where it was.</summary>
    public void PutOn(Points point)
    {
        if (Point?.Bead == this)
            Point.Bead = null;
        Point = point;
        point.Bead = this;
        IsLifted = false;
        Node.StopTweens();
        Node.WorldPosition = point.Node.WorldPosition;
        Node.Scale = Vector2.One;
        Node.Order = 0;
    }

    /// <summary>Puts this bead back if the player closes the puzzle's window while dragging it.</summary>
    protected override void Disabled()
    {
        if (IsLifted)
            PutOn(Point);
    }

    public void SetLook(Light dye, bool isGem)
    {
        Dye = dye;
        IsGem = isGem;
        Picture glass = Node.Get<Picture>()!;
        glass.Art = isGem ? gem : oval;
        glass.Colour = Tint;
        marks.Art = manager.marks[(int)dye];
        marks.Node.IsOn = dye != Light.White;
    }
}
