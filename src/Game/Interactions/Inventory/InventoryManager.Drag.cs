using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Dragging: near the bar it scrolls, further away the first thing of the slot is lifted and follows the finger. Both can change until the finger goes up.</summary>
public sealed partial class InventoryManager
{
    private const float BackSeconds = 0.25f;

    private Tween? _back;
    private InventorySlot? _dragged;
    private bool _isLifted;
    private Vector2 _start;

    /// <summary>How far from its slot, away from the bar, a thing is lifted; in units.</summary>
    public float LiftDistance { get; set; } = 2;

    /// <summary>How far above the finger it is held, in canvas units.</summary>
    public float LiftHeight { get; set; } = 100;

    /// <summary>The drag scrolls the bar.</summary>
    public bool IsScrolling { get; set; }

    /// <summary>From the beginning of a drag until the thing is back in its slot or in use.</summary>
    public bool IsDragging { get; set; }

    /// <summary>The one that is dragged.</summary>
    public InventoryItem? CurrentInventoryItem { get; set; }

    /// <summary>The thing was accepted by something in the scene.</summary>
    public void OnInventoryItemDropped(InventorySlot slot, InventoryItem item)
    {
        if (CurrentInventoryItem == item)
            EndDrag();
        item.HideInventoryItem();
        item.OnInventoryItemDropped();
        CloseUp(slot, true);
    }

    /// <summary>The next thing needn't wait until the last one is home.</summary>
    internal void FinishWayBack() => _back?.Finish();

    internal void BeginDrag(InventorySlot slot, Finger finger)
    {
        PutDown();
        FinishWayBack();
        if (IsDragging)
            return;
        slot.IsAnswered = false;
        HideHintGlow();
        BaseLevelManager.ZoomShotManager?.StopBlockingLateTouches();
        BaseLevelManager.InnerPanelManager?.StopBlockingLateTouches();
        _dragged = slot;
        _start = slot.Node.WorldPosition;
        IsDragging = IsScrolling = true;
        CurrentInventoryItem = slot.IsDroppedOnDropArea ? null : slot.First;
        ScrollRect?.OnPointerDragBegin(finger);
    }

    internal void Drag(InventorySlot slot, Finger finger)
    {
        if (_dragged != slot)
            return;
        if (CurrentInventoryItem is { } item)
        {
            bool isAway = slot.InventoryObject is { HasInnerPanel: false } && AwayFrom(slot, finger) >= LiftDistance;
            if (isAway != _isLifted)
                Lift(item, finger, isAway);
            if (_isLifted)
                item.Node.WorldPosition = finger.Position + new Vector2(0, LiftHeight / Screen.CanvasPerUnit);
        }

        if (IsScrolling)
            ScrollRect?.OnPointerDrag(finger);
    }

    internal void EndDrag(InventorySlot slot, Finger finger)
    {
        if (_dragged != slot)
            return;
        if (IsScrolling)
            ScrollRect?.OnPointerDragEnd(finger);
        if (!_isLifted || CurrentInventoryItem is not { } item)
        {
            EndDrag();
            if (!App.Pointer.WasReleased)
                return;
            if (App.Pointer.HandlerAt(finger.Position)?.Get<InventorySlot>() is { } other && other != slot)
            {
                if (slot.Node.WorldPosition == _start) // Otherwise the player has scrolled.
                    PutTogether(slot, other);
            }
            else if (slot is { First: not null, InventoryObject.HasInnerPanel: true } && AwayFrom(slot, finger) >= LiftDistance)
            {
                SayWhyNot(slot, finger.Position); // It can't leave the bar, but whoever tried wants to know.
            }

            return;
        }

        if (!App.Pointer.WasReleased)
            FlyBack(slot, item, item.Fly(BackSeconds)); // The finger was taken away with the window: it hasn't dropped anything.
        else if (HasLineFor(slot, finger) || BaseLevelManager.ZoomShotManager?.OpenUnder(finger) is not { } opened)
            Refuse(slot, item, finger.Position);
        else if (GoesInto(opened.ZoomShotObject, slot))
            KeepInHand(slot);
        else
            FlyBack(slot, item, item.Fly(BackSeconds));
    }

    /// <summary>The slot, or what was dragged out of it, is no longer there to be dragged.</summary>
    internal void CancelDrag(InventorySlot slot)
    {
        if (_held == slot)
        {
            Release();
            slot.First?.IsDraggingNow(false);
        }

        if (_dragged != slot)
            return;
        _back?.Stop();
        if (_isLifted && CurrentInventoryItem is { } item)
            PutBack(item);
        else
            EndDrag();
    }

    internal bool IsLifted(InventorySlot slot) => _isLifted && _dragged == slot;

    private void Lift(InventoryItem item, Finger finger, bool isLifted)
    {
        _isLifted = isLifted;
        IsScrolling = !isLifted;
        item.IsDraggingNow(isLifted);
        if (!isLifted)
            return;
        item.InventorySlot.ShowRest();
        ScrollRect?.OnPointerDragEnd(finger);
        ScrollRect?.Velocity = Vector2.Zero;
    }

    /// <summary>Somebody who is told why not needn't look closer first.</summary>
    private bool HasLineFor(InventorySlot slot, Finger finger) =>
        BaseLevelManager.InventoryObjectManager?.LineFor(slot, App.Pointer.At(finger.Position)) != null;

    private void KeepInHand(InventorySlot slot)
    {
        EndDrag();
        _held = slot;
    }

    private void Refuse(InventorySlot slot, InventoryItem item, Vector2 place)
    {
        SayWhyNot(slot, place);
        FlyBack(slot, item, item.ShakeAndFly(BackSeconds));
    }

    private void SayWhyNot(InventorySlot slot, Vector2 place)
    {
        QuorAudioManager.Instance?.PlayInventoryObjectRefusedSound();
        BaseLevelManager.InventoryObjectManager?.SayWhyNot(slot, place);
    }

    private void FlyBack(InventorySlot slot, InventoryItem item, Tween way) => _back = way.Then(() =>
    {
        PutBack(item);
        slot.Bounce();
    });

    private void PutBack(InventoryItem item)
    {
        EndDrag();
        item.IsDraggingNow(false);
    }

    private void EndDrag()
    {
        IsDragging = IsScrolling = _isLifted = false;
        CurrentInventoryItem = null;
        _dragged = null;
    }

    private float AwayFrom(InventorySlot slot, Finger finger)
    {
        Vector2 way = finger.Position - slot.Node.WorldPosition;
        return IsLevel ? way.Y : way.X;
    }
}
