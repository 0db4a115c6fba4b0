using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Dragging: near the bar it scrolls, further away the first thing of the slot is lifted and follows the finger. Both can change until the finger goes up.</summary>
public sealed partial class InventoryManager
{
    private const float FlyBackSeconds = 0.25f;

    private Tween? _flight;
    private InventorySlot? _draggedSlot;
    private bool _isLifted;
    private Vector2 _slotStart;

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
        RemoveIfEmpty(slot, true);
    }

    /// <summary>The next thing needn't wait until the last one is home.</summary>
    internal void FinishFlight() => _flight?.Finish();

    internal void BeginDrag(InventorySlot slot, Finger finger)
    {
        ReturnHeld();
        FinishFlight();
        if (IsDragging)
            return;
        slot.IsAnswered = false;
        HideHintGlow();
        BaseLevelManager.ZoomShotManager?.StopBlockingLateTouches();
        BaseLevelManager.InnerPanelManager?.StopBlockingLateTouches();
        _draggedSlot = slot;
        _slotStart = slot.Node.WorldPosition;
        IsDragging = IsScrolling = true;
        CurrentInventoryItem = slot.IsDroppedOnDropArea ? null : slot.First;
        ScrollRect?.OnPointerDragBegin(finger);
    }

    internal void Drag(InventorySlot slot, Finger finger)
    {
        if (_draggedSlot != slot)
            return;
        if (CurrentInventoryItem is { } item)
        {
            bool isAway = slot.InventoryObject is { HasInnerPanel: false } && DistanceFromTray(slot, finger) >= LiftDistance;
            if (isAway != _isLifted)
                SetLifted(item, finger, isAway);
            if (_isLifted)
                item.Node.WorldPosition = finger.Position + new Vector2(0, LiftHeight / Screen.CanvasPerUnit);
        }

        if (IsScrolling)
            ScrollRect?.OnPointerDrag(finger);
    }

    internal void EndDrag(InventorySlot slot, Finger finger)
    {
        if (_draggedSlot != slot)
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
                if (slot.Node.WorldPosition == _slotStart) // Otherwise the player has scrolled.
                    Combine(slot, other);
            }
            else if (slot is { First: not null, InventoryObject.HasInnerPanel: true } && DistanceFromTray(slot, finger) >= LiftDistance)
            {
                ShowRefusal(slot, finger.Position); // It can't leave the bar, but whoever tried wants to know.
            }

            return;
        }

        if (!App.Pointer.WasReleased)
            FlyBack(slot, item, item.FlyToSlot(FlyBackSeconds)); // The finger was taken away with the window: it hasn't dropped anything.
        else if (HasDropLine(slot, finger) || BaseLevelManager.ZoomShotManager?.OpenCloseUpAt(finger) is not { } opened)
            Refuse(slot, item, finger.Position);
        else if (TryAutoPlace(opened.ZoomShotObject, slot))
            KeepHeld(slot);
        else
            FlyBack(slot, item, item.FlyToSlot(FlyBackSeconds));
    }

    /// <summary>The slot, or what was dragged out of it, is no longer there to be dragged.</summary>
    internal void CancelDrag(InventorySlot slot)
    {
        if (_heldSlot == slot)
        {
            ClearHeld();
            slot.First?.IsDraggingNow(false);
        }

        if (_draggedSlot != slot)
            return;
        _flight?.Stop();
        if (_isLifted && CurrentInventoryItem is { } item)
            PutBack(item);
        else
            EndDrag();
    }

    internal bool IsLifted(InventorySlot slot) => _isLifted && _draggedSlot == slot;

    private void SetLifted(InventoryItem item, Finger finger, bool isLifted)
    {
        _isLifted = isLifted;
        IsScrolling = !isLifted;
        item.IsDraggingNow(isLifted);
        if (!isLifted)
            return;
        item.InventorySlot.ShowRemaining();
        ScrollRect?.OnPointerDragEnd(finger);
        ScrollRect?.Velocity = Vector2.Zero;
    }

    /// <summary>Somebody who is told why not needn't look closer first.</summary>
    private bool HasDropLine(InventorySlot slot, Finger finger) =>
        BaseLevelManager.InventoryObjectManager?.LineFor(slot, App.Pointer.At(finger.Position)) != null;

    private void KeepHeld(InventorySlot slot)
    {
        EndDrag();
        _heldSlot = slot;
    }

    private void Refuse(InventorySlot slot, InventoryItem item, Vector2 place)
    {
        ShowRefusal(slot, place);
        FlyBack(slot, item, item.ShakeAndFlyToSlot(FlyBackSeconds));
    }

    private void ShowRefusal(InventorySlot slot, Vector2 place)
    {
        QuorAudioManager.Instance?.PlayInventoryObjectRefusedSound();
        BaseLevelManager.InventoryObjectManager?.ShowRefusal(slot, place);
    }

    private void FlyBack(InventorySlot slot, InventoryItem item, Tween way) => _flight = way.Then(() =>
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
        _draggedSlot = null;
    }

    private float DistanceFromTray(InventorySlot slot, Finger finger)
    {
        Vector2 way = finger.Position - slot.Node.WorldPosition;
        return IsHorizontal ? way.Y : way.X;
    }
}
