using System.Numerics;
using Engine;

namespace Quor_Common;

// Dragging. Near the inventory, a drag scrolls it. Further away, it lifts the first thing out of the slot, which then follows the finger. The player can change
// between both until the finger is lifted.
public sealed partial class InventoryManager
{
    private const float FlyBackSeconds = 0.25f;

    private Tween? _flight; // Moves the last thing back to its slot, or to the object that will use it.
    private InventorySlot? _draggedSlot; // The slot on which the present drag began; null if there is none.
    private bool _isLifted; // Whether the thing was lifted out of that slot.
    private Vector2 _slotStart; // Where the slot was when the drag began.
    private (Finger Finger, Node? Layer)? _earlyDrop; // A drop that waits for the end of a step, and the layer of the scene that it was meant for.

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
        if (IsScrolling)
            ScrollRect?.OnPointerDragEnd(finger);
        if (!_isLifted || CurrentInventoryItem is not { } item)
        {
            ClearDrag();
            if (!App.Pointer.WasReleased)
                return;
            if (App.Pointer.HandlerAt(finger.Position)?.Get<InventorySlot>() is { } other && other != slot)
            {
                if (slot.Node.WorldPosition == _slotStart) // Otherwise the drag has scrolled the inventory.
                    Combine(slot, other);
            }
            else if (slot is { First: not null, InventoryObject: { HasInnerPanel: true } thing } && DistanceFromTray(slot, finger) >= LiftDistance)
            {
                DropPanelThing(slot, thing, finger);
            }

            return;
        }

        if (!App.Pointer.WasReleased)
            FlyBack(slot, item, item.FlyToSlot(FlyBackSeconds)); // The window has lost the focus, so the player hasn't dropped anything.
        else if (IsTooEarly(slot, finger) && BaseLevelManager.InventoryObjectManager?.IsNeededAt(slot, finger.Position) == true)
            _earlyDrop = (finger, LayerAt(finger.Position));
        else
            FinishDrop(slot, item, finger);
    }

    /// <summary>
    /// Whether nothing can accept the slot's thing yet, because a step is still being played: there, or with another thing from the same slot.
    /// </summary>
    private bool IsTooEarly(InventorySlot slot, Finger finger) => slot.IsDroppedOnDropArea || BaseLevelManager.IsBlockedByStep(finger.Position);

    /// <summary>Handles a drop that no object has accepted: opens the close-up there, or shows that the thing can't be used.</summary>
    private void FinishDrop(InventorySlot slot, InventoryItem item, Finger finger)
    {
        if (HasDropLine(slot, finger) || BaseLevelManager.ZoomShotManager?.OpenCloseUpAt(finger) is not { } opened)
            Refuse(slot, item, finger.Position);
        else if (TryAutoPlace(opened.ZoomShotObject, slot))
            KeepHeld(slot);
        else
            FlyBack(slot, item, item.FlyToSlot(FlyBackSeconds));
    }

    /// <summary>
    /// Drops a thing that the player has let go while a step was played. If something has opened or closed there since then, the thing flies back.
    /// </summary>
    private void DropAfterStep(Finger finger, Node? layer)
    {
        (InventorySlot slot, InventoryItem item) = (_draggedSlot!, CurrentInventoryItem!);
        _earlyDrop = null;
        App.RefreshDisplay();
        if (LayerAt(finger.Position) != layer)
        {
            FlyBack(slot, item, item.FlyToSlot(FlyBackSeconds));
            return;
        }

        App.Pointer.Drop(slot.Node, finger.Position);
        if (_draggedSlot == slot)
            FinishDrop(slot, item, finger);
    }

    /// <summary>
    /// The outermost object that holds what can be touched at a point on the screen, such as all rooms or all close-ups. The layer that blocks touches during a
    /// step doesn't count.
    /// </summary>
    private Node? LayerAt(Vector2 point) => InventoryObjectManager.OutermostOf(App.Pointer.At(point, BaseLevelManager.AnimationCanvas));

    /// <summary>
    /// Handles the end of a drag for a thing with a panel, which can't leave the inventory. If it is the clue to the puzzle in the open close-up, or to a
    /// close-up that is still locked, it is shown. On a button of a close-up, that opens, as for other things. Anywhere else, or if the level has its own
    /// remark about this case, a remark is shown.
    /// </summary>
    private void DropPanelThing(InventorySlot slot, InventoryObjects thing, Finger finger)
    {
        if (IsMissingClue(thing, finger))
            thing.OnItemClicked?.Invoke(thing);
        else if (HasDropLine(slot, finger))
            ShowRefusal(slot, finger.Position);
        else if (PuzzleWithClue(thing) is not { } puzzle)
        {
            if (BaseLevelManager.ZoomShotManager?.OpenCloseUpAt(finger) == null)
                ShowRefusal(slot, finger.Position);
        }
        else if (puzzle.ClueShell is { IsOn: true })
            puzzle.ShowClue();
        else
            thing.OnItemClicked?.Invoke(thing); // Opens the panel, which also closes the close-up.
    }

    /// <summary>Whether a thing holds the clue that unlocks the close-up under the finger, and the player hasn't looked at it yet.</summary>
    private bool IsMissingClue(InventoryObjects thing, Finger finger) =>
        BaseLevelManager.InnerPanelManager?.FindInnerPanel(thing.InnerPanelIDToOpen) is { IsHaveClue: true } panel
        && panel.ClueViewedZS.objectsToHide.Contains(App.Pointer.HandlerAt(finger.Position));

    /// <summary>Returns the puzzle in the open close-up to which the thing is the clue; null if there is none.</summary>
    private SolvingManager? PuzzleWithClue(InventoryObjects thing) =>
        BaseLevelManager.InnerPanelManager?.FindInnerPanel(thing.InnerPanelIDToOpen)?.InnerPanel is { } panel
        ? BaseLevelManager.ZoomShotManager?.OpenedZoomShot?.ZoomShotObject?.FindAll<SolvingManager>().FirstOrDefault(puzzle => puzzle.Clue == panel)
        : null;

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
        item.IsDraggingNow(isLifted);
        if (!isLifted)
            return;
        item.InventorySlot.ShowRemaining();
        ScrollRect?.OnPointerDragEnd(finger);
        ScrollRect?.Velocity = Vector2.Zero;
    }

    /// <summary>
    /// Whether the level has its own remark about dropping the slot's thing where the finger is. The caller then has to show it (<see cref="ShowRefusal"/>),
    /// and mustn't open a close-up there.
    /// </summary>
    private bool HasDropLine(InventorySlot slot, Finger finger) =>
        BaseLevelManager.InventoryObjectManager?.LineFor(slot, App.Pointer.At(finger.Position)) != null;

    /// <summary>Ends the drag, but keeps the thing out of its slot: it flies on to the object in the close-up that has just opened.</summary>
    private void KeepHeld(InventorySlot slot)
    {
        ClearDrag();
        _heldSlot = slot;
    }

    /// <summary>Shows that a thing can't be used where it was dropped, and lets it fly back to its slot.</summary>
    /// <param name="place">Where it was dropped, in units from the middle of the screen.</param>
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
        ClearDrag();
        item.IsDraggingNow(false);
    }

    private void ClearDrag()
    {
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
