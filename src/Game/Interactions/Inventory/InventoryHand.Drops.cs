using System.Numerics;
using Engine;

namespace Quor_Common;

// Drops, and what follows when no object accepts the thing: a close-up or panel can open there; otherwise, the thing is refused.
public sealed partial class InventoryHand
{
    private (Finger Finger, Node? Layer) _earlyDrop; // A drop that waits for the end of a step, and the layer of the scene that it was meant for.

    /// <summary>
    /// Drops the thing somewhere, as if the player had dragged it there. If no object accepts it, it flies back.
    /// </summary>
    /// <param name="place">In units from the middle of the screen.</param>
    /// <param name="isNeeded">Whether an object there needs the thing, even if it is hidden or needs others first. If nothing accepts it, a remark says so.</param>
    private void DropAt(Vector2 place, bool isNeeded = false)
    {
        if (!TryUseAt(place))
            Refuse(place, isNeeded);
    }

    /// <summary>Drops the thing on the object at a point on the screen.</summary>
    /// <returns>False if no object has accepted it. It is still in the hand then.</returns>
    private bool TryUseAt(Vector2 place)
    {
        InventorySlot slot = _slot!;
        Now = State.Landing;
        slot.IsAnswered = false;
        App.Pointer.Drop(slot.Node, place);
        return _slot != slot || Now != State.Landing;
    }

    /// <summary>Handles a drop that no object has accepted: opens the close-up there, or shows that the thing can't be used.</summary>
    private void FinishDrop(Finger finger)
    {
        if (TryDeliverToNewCloseUp())
            return;
        if (HasDropLine(_slot!, finger) || BaseLevelManager.ZoomShotManager?.OpenCloseUpAt(finger) is not { } opened)
            Refuse(finger.Position);
        else if (!TryDeliver(opened.ZoomShotObject, _slot!, evenEarly: true) && !TryAskForPlace(opened.ZoomShotObject))
            FlyBack();
    }

    /// <summary>Whether nothing can accept the thing yet, because a step is still being played: there, or with another thing from the same slot.</summary>
    private bool IsTooEarly(Finger finger) => _slot!.IsDroppedOnDropArea || BaseLevelManager.IsBlockedByStep(finger.Position);

    /// <summary>Leaves the thing where the player has dropped it, until the step that is being played has ended.</summary>
    private void WaitForStep(Finger finger)
    {
        Now = State.Waiting;
        _earlyDrop = (finger, BaseLevelManager.InventoryObjectManager?.LayerAt(finger.Position));
    }

    /// <summary>
    /// Drops a thing that has waited for the end of a step. If something has opened or closed there since then, the thing flies to the object in the new close-up
    /// that needs it, or back to its slot.
    /// </summary>
    private void DropAfterStep()
    {
        (Finger finger, Node? layer) = _earlyDrop;
        App.RefreshDisplay();
        if (BaseLevelManager.InventoryObjectManager?.LayerAt(finger.Position) == layer)
        {
            if (!TryUseAt(finger.Position))
                FinishDrop(finger);
        }
        else if (!TryDeliverToNewCloseUp())
        {
            FlyBack();
        }
    }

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
            BaseLevelManager.InventoryObjectManager?.ShowRefusal(slot, other);
            return;
        }

        container.OnItemClicked?.Invoke(container); // Opens its panel.
        TryDeliver(BaseLevelManager.InnerPanelManager?.OpenedInnerPanel?.InnerPanel, slot, evenEarly: true);
    }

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

    /// <summary>Whether an object where the finger is needs the slot's thing, now or later, or the level has its own remark about dropping it there.</summary>
    private bool IsAnsweredAt(InventorySlot slot, Finger finger) =>
        HasDropLine(slot, finger) || BaseLevelManager.InventoryObjectManager?.IsNeededAt(slot, finger.Position) == true;

    /// <summary>Shows that the thing can't be used where it was dropped, and lets it fly back to its slot.</summary>
    /// <param name="place">Where it was dropped, in units from the middle of the screen.</param>
    /// <param name="isNeeded">Whether an object there needs the thing, but can't use it yet.</param>
    private void Refuse(Vector2 place, bool isNeeded = false)
    {
        ShowRefusal(_slot!, place, isNeeded);
        FlyBack(Thing!.ShakeAndFlyToSlot(FlyBackSeconds));
    }

    private void ShowRefusal(InventorySlot slot, Vector2 place, bool isNeeded = false)
    {
        QuorAudioManager.Instance?.PlayInventoryObjectRefusedSound();
        BaseLevelManager.InventoryObjectManager?.ShowRefusal(slot, place, isNeeded);
    }
}
