using System.Numerics;
using Engine;

namespace Quor_Common.ExtraHex;

/// <summary>One of the catch, from shrimp to whale. It can be moved until it lies in a pool.</summary>
public sealed class Card : Component, IPointerPress, IPointerDrag, IPointerRelease, ITouchable
{
    public const float Scale = 0.301125f;

    private const int HeldOrder = 5;
    private const float Sway = 4; // Degrees, in a pool.

    public int value; // From 1.
    public Manager? manager;
    public Point? CurrentPoint;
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
        manager?.LookAhead(manager.PoolAt(Node.WorldPosition));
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

    protected override void EachFrame() => Node.Turn = CurrentPoint == null ? 0 : MathF.Sin((float)Time.Now * 1.6f + Node.Position.X + value) * Sway;

    /// <summary>Into the pool below it, or back.</summary>
    public void DetectObject()
    {
        manager!.LookAhead(null);
        if (App.Pointer.WasReleased && manager.PoolAt(Node.WorldPosition) is { isEmpty: true } pool) // Not when another window has come in between.
            manager.Place(this, pool);
        else
            Node.MoveToWorld(manager.spwanPoint!.WorldPosition, 0.2f, Ease.OutBack);
    }
}
