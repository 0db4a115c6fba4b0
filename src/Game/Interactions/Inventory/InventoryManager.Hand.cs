using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

// Using things by taps instead of dragging them. A tapped thing is held: it follows the pointer, and the next tap drops it. In between, the player can go to
// other rooms and open close-ups. Escape puts it back, and so does everything that covers the inventory, such as a talk or the menu.
public sealed partial class InventoryManager
{
    private const float HeldAboveSlot = 0.9f; // In units. Where a held thing is drawn while the pointer is nowhere, as when the mouse has left the window.
    private const float TutorialSeconds = 3;
    private const string TutorialText = "Tray_First";

    private InventorySlot? _heldSlot; // Slot of the thing that is held; null if there is none.

    /// <summary>Shown while a thing is held or dragged. Its <see cref="BackKey"/> lets Escape call <see cref="LetGo"/>.</summary>
    public Node? Holding;

    /// <summary>
    /// Handles a tap on a slot: its first thing is held from now on, or put back if it was held already. Does nothing for things that open a panel.
    /// </summary>
    internal void OnTapped(InventorySlot slot)
    {
        FinishFlight();
        if (slot is { First: null } or { InventoryObject: not { HasInnerPanel: false } } || IsDragging)
            return;
        QuorAudioManager.Instance?.PlayInventoryObjectClickSound();
        bool wasHeld = _heldSlot == slot;
        ReturnHeld();
        if (wasHeld)
            return;
        Hold(slot);
        App.Pointer.IgnoreSecondClick(); // The second click of a double click would put the thing back.
    }

    /// <summary>Whether the player drags or holds a thing, or it is on its way to where it belongs.</summary>
    internal bool IsInUse => _draggedSlot != null || _heldSlot != null;

    /// <summary>
    /// Whether the slot's first thing is being dragged, even if it hasn't been lifted yet, or is held after a tap. No other thing may become the slot's first
    /// one then.
    /// </summary>
    internal bool IsTakenOut(InventorySlot slot) => _draggedSlot == slot || _heldSlot == slot;

    /// <summary>Whether something lies over the inventory, such as a talk, a puzzle's window, the menu or a dialog.</summary>
    private bool IsCovered => InventoryPanel != null
        && App.Pointer.At(InventoryPanel.WorldPosition, BaseLevelManager.FullScreenCanvas) is { } top && !top.IsWithin(Node);

    protected override void EachFrame()
    {
        FollowPull();
        if (_earlyDrop is { } drop && _draggedSlot is { IsDroppedOnDropArea: false } && !BaseLevelManager.IsStepPlayed)
            DropAfterStep(drop.Finger, drop.Layer);
        if (_heldSlot is not { First: { } item } slot)
            return;
        if (_autoPlaceTarget != null)
        {
            FlyWhenReachable(slot, item, _autoPlaceTarget.PlaceFor(slot));
            return;
        }

        if (IsCovered)
        {
            ReturnHeld();
            return;
        }

        item.Node.WorldPosition = App.Pointer.Position is { } pointer
            ? pointer + new Vector2(0, LiftHeight / Screen.CanvasPerUnit)
            : slot.Node.WorldPosition + new Vector2(0, HeldAboveSlot);
    }

    protected override void Disabled()
    {
        if (_heldSlot != null)
            CancelDrag(_heldSlot);
    }

    /// <summary>Takes the first thing out of a slot, which mustn't be empty, and holds it. <see cref="ClaimTouch"/> handles the touches from then on.</summary>
    private void Hold(InventorySlot slot)
    {
        FinishFlight();
        HideHintGlow();
        _heldSlot = slot;
        Holding?.Show();
        slot.First!.IsDraggingNow(true);
        slot.ShowRemaining();
        App.Pointer.Claim = ClaimTouch;
    }

    /// <summary>
    /// Handles a touch while a thing is held: drops the thing, or opens the close-up there. Touches on objects that do something themselves, such as a door,
    /// are left to them. If nothing is there, the thing goes back to its slot.
    /// </summary>
    /// <returns>Whether the touch was handled. If so, no other component gets it.</returns>
    private bool ClaimTouch(Finger finger)
    {
        if (_heldSlot is not { First: { } item } slot || _autoPlaceTarget != null || IsTooEarly(slot, finger)
            || BaseLevelManager.FullScreenCanvas is { IsOn: true })
            return false; // A touch that comes too early is repeated afterwards.
        Node? target = App.Pointer.DropTargetAt(finger.Position);
        if (target?.Get<IThingUser>()?.AcceptsNow(slot) == true || HasDropLine(slot, finger))
        {
            DropAt(slot, item, finger.Position);
            return true;
        }

        if (BaseLevelManager.ZoomShotManager?.OpenCloseUpAt(finger) is { } opened)
        {
            if (!TryAutoPlace(opened.ZoomShotObject, slot))
                TryAskForPlace(opened.ZoomShotObject, slot);
            return true;
        }

        if (App.Pointer.HandlerAt(finger.Position) is { } other && DoesMoreThanRemark(other))
            return false;
        if (target == null)
        {
            ReturnHeld();
            return false;
        }

        DropAt(slot, item, finger.Position);
        return true;
    }

    /// <summary>
    /// Shows how things are dragged, with a remark and a moving hand. Happens once in the whole game, which is saved: at the first thing that is dragged when
    /// it is used, not opened by a tap.
    /// </summary>
    /// <param name="slot">The thing's slot, from which the hand moves.</param>
    private void ShowTutorialOnce(InventorySlot slot)
    {
        DataManager hub = DataManager.Instance;
        if (hub.gameData.WasTrayShown || slot.InventoryObject is not { HasInnerPanel: false })
            return;
        hub.gameData.WasTrayShown = true;
        hub.SaveGameData();
        BaseLevelManager.ShowAlphaTextHeld(TutorialText);
        Later(TutorialSeconds, () =>
        {
            if (BaseLevelManager.AlphaTextManager?.AlphaText?.LocalizationKey == TutorialText)
                BaseLevelManager.HideAlphaText(); // The remark stays for a few more seconds before it fades out.
        });
        BaseLevelManager.BaseHintManager?.ShowDragging(slot.Node.WorldPosition, new Vector2(0, 1));
    }

    /// <summary>Drops the held thing, as if the player had dragged it there. If no object accepts it, it flies back.</summary>
    /// <param name="place">In units from the middle of the screen.</param>
    /// <param name="isNeeded">Whether an object there needs the thing, even if it is hidden or needs others first. If nothing accepts it, a remark says so.</param>
    private void DropAt(InventorySlot slot, InventoryItem item, Vector2 place, bool isNeeded = false)
    {
        ClearHeld();
        SetDragged(slot, item);
        App.Pointer.Drop(slot.Node, place);
        if (_draggedSlot == slot)
            Refuse(slot, item, place, isNeeded);
    }

    /// <summary>Makes a thing count as dragged, so that objects accept it when it is dropped.</summary>
    private void SetDragged(InventorySlot slot, InventoryItem item)
    {
        _draggedSlot = slot;
        CurrentInventoryItem = item;
        IsDragging = _isLifted = true;
        slot.IsAnswered = false;
    }

    /// <summary>Lets the thing that is held or dragged fly back to its slot.</summary>
    public void LetGo()
    {
        if (_isLifted)
            App.Pointer.Cancel(); // This ends the drag.
        ReturnHeld();
    }

    /// <summary>Lets the held thing fly back to its slot. Does nothing if none is held.</summary>
    private void ReturnHeld()
    {
        if (_heldSlot is not { } slot)
            return;
        ClearHeld();
        if (slot.First is { } item)
            _flight = item.FlyToSlot(FlyBackSeconds).Then(() => item.IsDraggingNow(false));
    }

    /// <summary>Forgets which thing is held. Where it is drawn doesn't change.</summary>
    private void ClearHeld()
    {
        _heldSlot = null;
        _autoPlaceTarget = null;
        Holding?.Hide();
        App.Pointer.Claim = null;
    }

    /// <summary>Whether a tap on an object does more than to show a remark about it.</summary>
    private static bool DoesMoreThanRemark(Node node) => node.Get<RemarkOnly>() == null && node.Components.Any(static part => part.IsActive
        && part is (IPointerPress or IPointerClick or IPointerDrag) and not (AnimatedObject or IPointerGround or ITouchable { IsTouchable: false }));
}
