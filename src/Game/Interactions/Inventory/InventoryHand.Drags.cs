using System.Numerics;
using Engine;

namespace Quor_Common;

// Drags. Near the inventory, a drag scrolls it. Further away, it lifts the first thing out of the slot, which then follows the finger. The player can change
// between both until the finger is lifted. A drag can also begin in the scene, on a thing that it collects: the thing then stays under the finger, so that the
// player can drop it where it belongs in the same drag.
public sealed partial class InventoryHand
{
    private const float UnseenSeconds = 0.8f; // Players who begin to drag a thing so soon after a close-up has opened have aimed at the room.
    private const float PullDistance = 1; // In units. A shorter drag in the scene only collects the thing: it can be a click by an unsteady hand.

    private Finger? _finger; // The finger that drags a thing or scrolls the inventory, or has done so last.
    private Vector2 _slotStart; // Where the slot was when the drag began.
    private ZoomShots? _seenCloseUp; // The close-up that the player had seen by then: it was open for a while, or held the thing. Null if none was.
    private (InventoryItem Thing, Finger Finger)? _pulled; // The thing that was just collected by a drag, until the finger has moved far enough or was lifted.

    internal void BeginDrag(InventorySlot slot, Finger finger)
    {
        ReturnHeld();
        FinishFlight();
        if (!IsEmpty || !slot.Node.IsShown) // An object has just used the slot's last thing. A hidden slot isn't told when the drag ends.
            return;
        slot.IsAnswered = false;
        Tray.HideHintGlow();
        BaseLevelManager.ZoomShotManager?.StopBlockingLateTouches();
        BaseLevelManager.InnerPanelManager?.StopBlockingLateTouches();
        (_finger, _slotStart) = (finger, slot.Node.WorldPosition);
        _seenCloseUp = BaseLevelManager.ZoomShotManager is { } closeUps && (IsPull(slot, finger) || !closeUps.Transition.HasOpenedWithin(UnseenSeconds))
            ? closeUps.OpenedZoomShot : null;
        (_slot, Thing) = (slot, slot.First);
        Now = State.Scrolling;
        Tray.ScrollRect?.OnPointerDragBegin(finger);
    }

    internal void Drag(InventorySlot slot, Finger finger)
    {
        if (!IsDragging(finger))
            return;
        if (Thing != null)
        {
            bool isAway = slot.InventoryObject is { HasInnerPanel: false } && DistanceFromTray(slot, finger) >= LiftDistance;
            if (isAway == IsScrolling)
                SetLifted(slot, finger, isAway);
            if (isAway)
                Thing.Node.WorldPosition = AboveFinger(finger.Position);
        }

        if (IsScrolling)
            Tray.ScrollRect?.OnPointerDrag(finger);
    }

    internal void EndDrag(InventorySlot slot, Finger finger)
    {
        if (!IsDragging(finger))
            return;
        if (IsScrolling)
        {
            EndScrolling();
            if (App.Pointer.WasReleased && !IsPull(slot, finger))
                DropUnlifted(slot, finger);
            return;
        }

        Now = State.Landing;
        if (!App.Pointer.WasReleased)
            FlyBack(); // The window has lost the focus, so the player hasn't dropped anything.
        else if (IsPull(slot, finger) && !IsAnsweredAt(slot, finger))
            FlyBack(); // The player only wanted to collect the thing.
        else if (IsTooEarly(finger) && BaseLevelManager.InventoryObjectManager?.IsNeededAt(slot, finger.Position) == true)
            WaitForStep(finger);
        else
            FinishDrop(finger);
    }

    /// <summary>Called when the player has collected a thing. If they did so by dragging it, it will follow the finger as soon as that has moved further.</summary>
    internal void OnCollected(InventoryItem thing)
    {
        if (App.Pointer.Fingers is [{ IsDragging: true, Dragged: null } finger] && thing.InventorySlot.InventoryObject is { HasInnerPanel: false })
            _pulled = (thing, finger);
    }

    /// <summary>Lets the thing in <see cref="_pulled"/> follow its finger, as if the player had dragged it out of the inventory. Called each frame.</summary>
    private void FollowPull()
    {
        if (_pulled is not var (thing, finger))
            return;
        if (!App.Pointer.Fingers.Contains(finger) || IsCovered)
        {
            _pulled = null;
            return;
        }

        if (Vector2.Distance(finger.Start, finger.Position) < PullDistance)
            return;
        _pulled = null;
        BaseLevelManager.InventoryObjectManager?.FinishArrival(thing);
        InventorySlot slot = thing.InventorySlot;
        if (!slot.TryMoveToFront(thing))
            return;
        finger.Dragged = slot.Node;
        BeginDrag(slot, finger);
    }

    /// <summary>Whether this finger drags a thing or scrolls the inventory. A second finger on the same slot does nothing.</summary>
    private bool IsDragging(Finger finger) => _finger == finger && Now is State.Scrolling or State.Dragged;

    private void EndScrolling()
    {
        Tray.ScrollRect?.OnPointerDragEnd(_finger!);
        Clear();
    }

    /// <summary>Whether a drag of the slot's thing began in the scene, where it has collected the thing.</summary>
    private static bool IsPull(InventorySlot slot, Finger finger) => finger.Hit?.IsWithin(slot.Node) != true;

    private void SetLifted(InventorySlot slot, Finger finger, bool isLifted)
    {
        Now = isLifted ? State.Dragged : State.Scrolling;
        Thing!.IsDraggingNow(isLifted);
        if (!isLifted)
            return;
        slot.ShowRemaining();
        Tray.ScrollRect?.OnPointerDragEnd(finger);
        Tray.ScrollRect?.Velocity = Vector2.Zero;
    }

    private void FlyBack() => FlyBack(Thing!.FlyToSlot(FlyBackSeconds));

    /// <summary>How far the finger is from a slot, in the direction that leads out of the inventory; in units.</summary>
    private float DistanceFromTray(InventorySlot slot, Finger finger)
    {
        Vector2 way = finger.Position - slot.Node.WorldPosition;
        return Tray.IsHorizontal ? way.Y : way.X;
    }
}
