using System.Numerics;
using Engine;

namespace Quor_Common;

// What follows when the player drops a thing where no object accepts it: a close-up or panel can open there; otherwise, the thing is refused.
public sealed partial class InventoryManager
{
    private const string TwoThingsText = "Drop_Wrong0"; // Says that two things don't belong together.

    private (Finger Finger, Node? Layer)? _earlyDrop; // A drop that waits for the end of a step, and the layer of the scene that it was meant for.

    /// <summary>
    /// Handles the end of a drag that hasn't lifted anything out of the inventory: because it has ended on another slot, or because the thing has a panel.
    /// </summary>
    private void DropUnlifted(InventorySlot slot, Finger finger)
    {
        if (App.Pointer.HandlerAt(finger.Position)?.Get<InventorySlot>() is { } other && other != slot)
        {
            if (slot.Node.WorldPosition == _slotStart) // Otherwise the drag has scrolled the inventory.
                Combine(slot, other);
        }
        else if (slot is { First: not null, InventoryObject: { HasInnerPanel: true } thing } && DistanceFromTray(slot, finger) >= LiftDistance)
        {
            DropPanelThing(slot, thing, finger);
        }
    }

    /// <summary>
    /// Handles a thing that was dragged onto another one in the inventory. If exactly one of them has a panel, the panel opens; otherwise, a remark is shown. If
    /// just one object in the panel needs the other thing, now or later, and the player needn't choose a place on it, the thing flies there.
    /// </summary>
    private void Combine(InventorySlot slot, InventorySlot other)
    {
        if (slot.InventoryObject is { HasInnerPanel: true })
            (slot, other) = (other, slot);
        if (slot.First == null)
            return;
        if (slot.InventoryObject is not { HasInnerPanel: false } || other.InventoryObject is not { HasInnerPanel: true } container)
        {
            QuorAudioManager.Instance?.PlayInventoryObjectRefusedSound();
            BaseLevelManager.ShowAlphaText(TwoThingsText);
            return;
        }

        container.OnItemClicked?.Invoke(container); // Opens its panel.
        if (!TryAutoPlace(BaseLevelManager.InnerPanelManager?.OpenedInnerPanel?.InnerPanel, slot, evenEarly: true))
            return;
        _heldSlot = slot;
        slot.First.IsDraggingNow(true);
        slot.ShowRemaining();
    }

    /// <summary>
    /// Whether nothing can accept the slot's thing yet, because a step is still being played: there, or with another thing from the same slot.
    /// </summary>
    private bool IsTooEarly(InventorySlot slot, Finger finger) => slot.IsDroppedOnDropArea || BaseLevelManager.IsBlockedByStep(finger.Position);

    /// <summary>Handles a drop that no object has accepted: opens the close-up there, or shows that the thing can't be used.</summary>
    private void FinishDrop(InventorySlot slot, InventoryItem item, Finger finger)
    {
        if (IsNeededInNewCloseUp(slot))
            KeepHeld(slot);
        else if (HasDropLine(slot, finger) || BaseLevelManager.ZoomShotManager?.OpenCloseUpAt(finger) is not { } opened)
            Refuse(slot, item, finger.Position);
        else if (TryAutoPlace(opened.ZoomShotObject, slot, evenEarly: true))
            KeepHeld(slot);
        else if (!TryAskForPlace(opened.ZoomShotObject, slot))
            FlyBack(slot, item);
    }

    /// <summary>
    /// Whether a close-up has opened during the drag or just before, and just one object in it needs the thing. The thing then flies there, because the player
    /// has aimed at what was seen before.
    /// </summary>
    private bool IsNeededInNewCloseUp(InventorySlot slot) =>
        BaseLevelManager.ZoomShotManager?.OpenedZoomShot is { } opened && opened != _seenCloseUp && TryAutoPlace(opened.ZoomShotObject, slot);

    /// <summary>
    /// Drops a thing that the player has let go while a step was played. If something has opened or closed there since then, the thing flies to the object in
    /// the new close-up that needs it, or back to its slot.
    /// </summary>
    private void DropAfterStep(Finger finger, Node? layer)
    {
        (InventorySlot slot, InventoryItem item) = (_draggedSlot!, CurrentInventoryItem!);
        _earlyDrop = null;
        App.RefreshDisplay();
        if (LayerAt(finger.Position) != layer)
        {
            if (IsNeededInNewCloseUp(slot))
                KeepHeld(slot);
            else
                FlyBack(slot, item);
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
        BaseLevelManager.InnerPanelManager?.FindInnerPanel(thing) is { IsHaveClue: true } panel
        && panel.ClueViewedZS.objectsToHide.Contains(App.Pointer.HandlerAt(finger.Position));

    /// <summary>Returns the puzzle in the open close-up to which the thing is the clue; null if there is none.</summary>
    private SolvingManager? PuzzleWithClue(InventoryObjects thing) =>
        BaseLevelManager.InnerPanelManager?.FindInnerPanel(thing)?.InnerPanel is { } panel
        ? BaseLevelManager.ZoomShotManager?.OpenedZoomShot?.ZoomShotObject?.FindAll<SolvingManager>().FirstOrDefault(puzzle => puzzle.Clue == panel)
        : null;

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
    /// <param name="isNeeded">Whether an object there needs the thing, but can't use it yet.</param>
    private void Refuse(InventorySlot slot, InventoryItem item, Vector2 place, bool isNeeded = false)
    {
        ShowRefusal(slot, place, isNeeded);
        FlyBack(slot, item, item.ShakeAndFlyToSlot(FlyBackSeconds));
    }

    private void ShowRefusal(InventorySlot slot, Vector2 place, bool isNeeded = false)
    {
        QuorAudioManager.Instance?.PlayInventoryObjectRefusedSound();
        BaseLevelManager.InventoryObjectManager?.ShowRefusal(slot, place, isNeeded);
    }
}
