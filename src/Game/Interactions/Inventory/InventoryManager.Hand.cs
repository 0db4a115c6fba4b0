using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// A tapped thing stays in the player's hand, and the next tap puts it where it belongs. Doors and close-ups can be opened on the way.
/// </summary>
public sealed partial class InventoryManager
{
    private const float HeldAboveSlot = 0.9f; // In units; there it waits for a finger, which is nowhere between two taps.
    private const float FlyToTargetSeconds = 0.25f;
    private const float AutoPlaceTimeoutSeconds = 1.5f;
    private const float TutorialSeconds = 3;
    private const string TutorialText = "Tray_First";

    private InventorySlot? _heldSlot;
    private AnimatedObject? _autoPlaceTarget;
    private float _autoPlaceSecondsLeft;

    /// <summary>A slot was tapped: its thing is taken in hand, or put back.</summary>
    internal void OnTapped(InventorySlot slot)
    {
        FinishFlight();
        if (slot is { First: null } or { InventoryObject: not { HasInnerPanel: false } } || IsDragging)
            return;
        bool wasHeld = _heldSlot == slot;
        ReturnHeld();
        if (!wasHeld)
            Hold(slot);
    }

    protected override void EachFrame()
    {
        if (_heldSlot is not { First: { } item } slot)
            return;
        if (_autoPlaceTarget == null)
            item.Node.WorldPosition = App.Pointer.Position is { } pointer
                ? pointer + new Vector2(0, LiftHeight / Screen.CanvasPerUnit)
                : slot.Node.WorldPosition + new Vector2(0, HeldAboveSlot);
        else if (_autoPlaceTarget.AcceptsNow(slot) && App.Pointer.PointOn(_autoPlaceTarget.PlaceFor(slot)) is { } place)
            FlyToTarget(slot, item, place);
        else if ((_autoPlaceSecondsLeft -= Time.Delta) < 0)
            ReturnHeld(); // Something lies over it.
    }

    protected override void Disabled()
    {
        if (_heldSlot != null)
            CancelDrag(_heldSlot);
    }

    /// <summary>What was opened shows where the thing belongs: it needn't be dropped a second time.</summary>
    private bool TryAutoPlace(Node? opened, InventorySlot slot)
    {
        AnimatedObject[] takers = [.. opened?.FindAll<AnimatedObject>().Where(thing => thing.Node.IsShown && thing.AcceptsNow(slot)) ?? []];
        if (takers is not [var only] || only.PlayerChoosesPlace(slot))
            return false; // Where there is a choice, it is the player's.
        _autoPlaceTarget = only;
        _autoPlaceSecondsLeft = AutoPlaceTimeoutSeconds;
        return true;
    }

    /// <summary>A thing was dragged onto another in the bar. If one of them can be looked into, it opens, and takes what belongs in it.</summary>
    private void Combine(InventorySlot slot, InventorySlot other)
    {
        if (slot.InventoryObject is { HasInnerPanel: true })
            (slot, other) = (other, slot);
        if (slot is not { First: not null, InventoryObject.HasInnerPanel: false } || other.InventoryObject is not { HasInnerPanel: true } place)
            return;
        place.OnItemClicked?.Invoke(place);
        if (!TryAutoPlace(BaseLevelManager.InnerPanelManager?.OpenedInnerPanel?.InnerPanel, slot))
            return;
        _heldSlot = slot;
        slot.First.IsDraggingNow(true);
        slot.ShowRemaining();
    }

    private void Hold(InventorySlot slot)
    {
        FinishFlight();
        HideHintGlow();
        _heldSlot = slot;
        slot.First!.IsDraggingNow(true);
        slot.ShowRemaining();
        App.Pointer.Claim = ClaimTouch;
    }

    /// <summary>The next touch, unless it is meant for something else.</summary>
    private bool ClaimTouch(Finger finger)
    {
        if (_heldSlot is not { First: { } item } slot || _autoPlaceTarget != null)
            return false;
        Node? target = App.Pointer.DropTargetAt(finger.Position);
        if (target?.Get<AnimatedObject>()?.AcceptsNow(slot) == true)
        {
            DropAt(slot, item, finger.Position);
            return true;
        }

        if (HasDropLine(slot, finger))
        {
            DropAt(slot, item, finger.Position);
            return true;
        }

        if (BaseLevelManager.ZoomShotManager?.OpenCloseUpAt(finger) is { } opened)
        {
            TryAutoPlace(opened.ZoomShotObject, slot);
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

    /// <summary>The player's first thing of all shows what can be done with it.</summary>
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
                BaseLevelManager.HideAlphaText(); // The words stay a while after that.
        });
        BaseLevelManager.BaseHintManager?.ShowDragging(slot.Node.WorldPosition, new Vector2(0, 1));
    }

    private void FlyToTarget(InventorySlot slot, InventoryItem item, Vector2 place)
    {
        ClearHeld();
        SetDragged(slot, item);
        _flight = item.Node.MoveToWorld(place, FlyToTargetSeconds, Ease.InOutSine).Then(() => DropAt(slot, item, place));
    }

    /// <summary>As at the end of a drag.</summary>
    private void DropAt(InventorySlot slot, InventoryItem item, Vector2 place)
    {
        ClearHeld();
        SetDragged(slot, item);
        App.Pointer.Drop(slot.Node, place);
        if (_draggedSlot == slot)
            Refuse(slot, item, place);
    }

    private void SetDragged(InventorySlot slot, InventoryItem item)
    {
        _draggedSlot = slot;
        CurrentInventoryItem = item;
        IsDragging = _isLifted = true;
        slot.IsAnswered = false;
    }

    private void ReturnHeld()
    {
        if (_heldSlot is not { } slot)
            return;
        ClearHeld();
        if (slot.First is { } item)
            _flight = item.FlyToSlot(FlyBackSeconds).Then(() => item.IsDraggingNow(false));
    }

    private void ClearHeld()
    {
        _heldSlot = null;
        _autoPlaceTarget = null;
        App.Pointer.Claim = null;
    }

    /// <summary>A tap does more there than to say what it is.</summary>
    private static bool DoesMoreThanRemark(Node node) => node.Components.Any(static part => part.IsActive
        && part is (IPointerPress or IPointerClick or IPointerDrag) and not (AnimatedObject or IPointerGround or ITouchable { IsTouchable: false }));
}
