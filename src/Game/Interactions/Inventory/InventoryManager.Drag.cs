using System.Numerics;
using Engine;

namespace Quor_Common;

// Dragging. Near the inventory, a drag scrolls it. Further away, it lifts the first thing out of the slot, which then follows the finger. The player can change
// between both until the finger is lifted.
public sealed partial class InventoryManager
{
    private const float FlyBackSeconds = 0.25f;
    private const float UnseenSeconds = 0.8f; // Players who begin to drag a thing so soon after a close-up has opened have aimed at the room.

    private Tween? _flight; // Moves the last thing back to its slot, or to the object that will use it.
    private InventorySlot? _draggedSlot; // The slot on which the present drag began; null if there is none.
    private bool _isLifted; // Whether the thing was lifted out of that slot.
    private Vector2 _slotStart; // Where the slot was when the drag began.
    private ZoomShots? _seenCloseUp; // The close-up that the player has seen then, because it was open for a moment; null if none was.

    /// <summary>How far the finger must drag a thing away from its slot, in the direction out of the inventory, to lift it out; in units.</summary>
    public float LiftDistance { get; set; } = 2;

    /// <summary>How far above the finger a dragged thing is drawn, in canvas units.</summary>
    public float LiftHeight { get; set; } = 100;

    /// <summary>Whether the present drag scrolls the inventory, because no thing has been lifted.</summary>
    public bool IsScrolling { get; set; }

    /// <summary>Whether a drag is going on. It lasts until the thing is back in its slot, or used by an object.</summary>
    public bool IsDragging { get; set; }

    /// <summary>The thing that is dragged, even if it hasn't been lifted yet; null if there is none.</summary>
    public InventoryItem? CurrentInventoryItem { get; set; }

    /// <summary>Uses up a thing that an object in the scene has accepted: ends its drag, saves the use, and removes the slot if it is empty now.</summary>
    public void OnInventoryItemDropped(InventorySlot slot, InventoryItem item)
    {
        if (CurrentInventoryItem == item)
            ClearDrag();
        item.HideInventoryItem();
        item.OnInventoryItemDropped();
        RemoveIfEmpty(slot, true);
    }

    /// <summary>
    /// Ends the flight of a dragged or held thing back to its slot, or to the object that will use it, at once. Called when the player takes another thing.
    /// New things fly on.
    /// </summary>
    internal void FinishFlight()
    {
        _flight?.Finish();
        if (_earlyDrop != null)
            PutBack(CurrentInventoryItem!);
    }

    internal void BeginDrag(InventorySlot slot, Finger finger)
    {
        ReturnHeld();
        FinishFlight();
        if (IsDragging || !slot.Node.IsShown) // An object has just used the slot's last thing. A hidden slot isn't told when the drag ends.
            return;
        slot.IsAnswered = false;
        HideHintGlow();
        BaseLevelManager.ZoomShotManager?.StopBlockingLateTouches();
        BaseLevelManager.InnerPanelManager?.StopBlockingLateTouches();
        _draggedSlot = slot;
        _slotStart = slot.Node.WorldPosition;
        _seenCloseUp = BaseLevelManager.ZoomShotManager is { } closeUps && !closeUps.Transition.HasOpenedWithin(UnseenSeconds) ? closeUps.OpenedZoomShot : null;
        IsDragging = IsScrolling = true;
        CurrentInventoryItem = slot.First;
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
        Holding?.Hide();
        if (IsScrolling)
            ScrollRect?.OnPointerDragEnd(finger);
        if (!_isLifted || CurrentInventoryItem is not { } item)
        {
            ClearDrag();
            if (App.Pointer.WasReleased && !IsPull(slot, finger))
                DropUnlifted(slot, finger);
            return;
        }

        if (!App.Pointer.WasReleased)
            FlyBack(slot, item); // The window has lost the focus, so the player hasn't dropped anything.
        else if (IsPull(slot, finger) && !IsAnsweredAt(slot, finger))
            FlyBack(slot, item); // The player only wanted to collect the thing.
        else if (IsTooEarly(slot, finger) && BaseLevelManager.InventoryObjectManager?.IsNeededAt(slot, finger.Position) == true)
            _earlyDrop = (finger, LayerAt(finger.Position));
        else
            FinishDrop(slot, item, finger);
    }

    /// <summary>Puts a slot's thing back at once if it is being dragged or held. Called when the slot is hidden, or the thing is taken away.</summary>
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
            ClearDrag();
    }

    /// <summary>Whether a thing has been lifted out of this slot and is being dragged.</summary>
    internal bool IsLifted(InventorySlot slot) => _isLifted && _draggedSlot == slot;

    private void SetLifted(InventoryItem item, Finger finger, bool isLifted)
    {
        _isLifted = isLifted;
        IsScrolling = !isLifted;
        Holding?.IsOn = isLifted;
        item.IsDraggingNow(isLifted);
        if (!isLifted)
            return;
        item.InventorySlot.ShowRemaining();
        ScrollRect?.OnPointerDragEnd(finger);
        ScrollRect?.Velocity = Vector2.Zero;
    }

    private void FlyBack(InventorySlot slot, InventoryItem item) => FlyBack(slot, item, item.FlyToSlot(FlyBackSeconds));

    private void FlyBack(InventorySlot slot, InventoryItem item, Tween way) => _flight = way.Then(() =>
    {
        PutBack(item);
        slot.Bounce();
    });

    private void PutBack(InventoryItem item)
    {
        ClearDrag();
        item.IsDraggingNow(false);
    }

    private void ClearDrag()
    {
        Holding?.Hide();
        IsDragging = IsScrolling = _isLifted = false;
        CurrentInventoryItem = null;
        _draggedSlot = null;
        _earlyDrop = null;
    }

    /// <summary>How far the finger is from a slot, in the direction that leads out of the inventory; in units.</summary>
    private float DistanceFromTray(InventorySlot slot, Finger finger)
    {
        Vector2 way = finger.Position - slot.Node.WorldPosition;
        return IsHorizontal ? way.Y : way.X;
    }
}
