using System.Numerics;
using Engine;

namespace Quor_Common.ExtraHex;

/// <summary>A sea creature in the game Small Fry, from shrimp to whale. The player drags it into a pool, where it stays until it merges with others.</summary>
public sealed class Card : Component, IPointerPress, IPointerDrag, IPointerRelease, ITouchable
{
    public const float Scale = 0.301125f; // The usual scale of all creatures.

    private const int HeldOrder = 5;
    private const float SwayAngle = 4; // Degrees to each side, by which creatures in a pool sway.

    public int value; // The kind: 1 for the smallest, one more for each larger kind.
    public Manager? manager;
    public Point? CurrentPoint; // The pool in which the creature lies. Null for the one that the player is to place.
    public bool isDragging;

    private Vector2 _offset;

    public bool IsTouchable => manager is { canPlay: true } && CurrentPoint == null;

    public void OnPointerPress(Finger finger)
    {
        if (!IsTouchable)
            return;
        isDragging = true;
        Node.StopTweens();
        Node.Order = HeldOrder;
        Node.ScaleTo(Scale * 1.1f, 0.1f);
        _offset = Node.WorldPosition - Node.FromScreen(finger.Position);
    }

    public void OnPointerDrag(Finger finger)
    {
        if (!isDragging)
            return;
        Node.WorldPosition = Node.FromScreen(finger.Position) + _offset;
        manager?.Preview(manager.PoolAt(Node.WorldPosition));
    }

    public void OnPointerRelease(Finger finger)
    {
        if (!isDragging)
            return;
        isDragging = false;
        Node.Order = 0;
        Node.StopTweens();
        Node.Scale = new Vector2(Scale);
        DetectObject();
    }

    protected override void EachFrame() => Node.Turn = CurrentPoint == null ? 0 : MathF.Sin((float)Time.Now * 1.6f + Node.Position.X + value) * SwayAngle;

    /// <summary>
    /// Puts the creature into the pool under it, if that is empty. Otherwise, moves it back to where it has waited. Called at the end of a drag.
    /// </summary>
    public void DetectObject()
    {
        manager!.Preview(null);
        bool isDropped = App.Pointer.WasReleased; // False if the drag has ended because another window has opened.
        if (isDropped && manager.PoolAt(Node.WorldPosition) is { isEmpty: true } pool)
            manager.Place(this, pool);
        else
            Node.MoveToWorld(manager.spwanPoint!.WorldPosition, 0.2f, Ease.OutBack);
    }
}
