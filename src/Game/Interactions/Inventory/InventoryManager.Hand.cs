using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// A tapped thing stays in the player's hand, and the next tap puts it where it belongs. Doors and close-ups can be opened on the way.
/// </summary>
public sealed partial class InventoryManager
{
    private const float AboveSlot = 0.9f; // In units; there it waits for a finger, which is nowhere between two taps.
    private const float PutSeconds = 0.25f;
    private const float PutTimeoutSeconds = 1.5f;
    private const float ReadSeconds = 3;
    private const string HowTo = "Tray_First";

    private InventorySlot? _held;
    private AnimatedObject? _taker;
    private float _putSecondsLeft;

    /// <summary>A slot was tapped: its thing is taken in hand, or put back.</summary>
    internal void OnTapped(InventorySlot slot)
    {
        FinishWayBack();
        if (slot is { First: null } or { InventoryObject: not { HasInnerPanel: false } } || IsDragging)
            return;
        bool wasHeld = _held == slot;
        PutDown();
        if (!wasHeld)
            Hold(slot);
    }

    protected override void EachFrame()
    {
        if (_held is not { First: { } item } slot)
            return;
        if (_taker == null)
            item.Node.WorldPosition = App.Pointer.Position is { } pointer
                ? pointer + new Vector2(0, LiftHeight / Screen.CanvasPerUnit)
                : slot.Node.WorldPosition + new Vector2(0, AboveSlot);
        else if (_taker.AcceptsNow(slot) && App.Pointer.PointOn(_taker.PlaceFor(slot)) is { } place)
            PutOn(slot, item, place);
        else if ((_putSecondsLeft -= Time.Delta) < 0)
            PutDown(); // Something lies over it.
    }

    protected override void Disabled()
    {
        if (_held != null)
            CancelDrag(_held);
    }

    /// <summary>What was opened shows where the thing belongs: it needn't be dropped a second time.</summary>
    private bool GoesInto(Node? opened, InventorySlot slot)
    {
        AnimatedObject[] takers = [.. opened?.FindAll<AnimatedObject>().Where(thing => thing.Node.IsShown && thing.AcceptsNow(slot)) ?? []];
        if (takers is not [var only] || only.PlayerChoosesPlace(slot))
            return false; // Where there is a choice, it is the player's.
        _taker = only;
        _putSecondsLeft = PutTimeoutSeconds;
        return true;
    }

    /// <summary>A thing was dragged onto another in the bar. If one of them can be looked into, it opens, and takes what belongs in it.</summary>
    private void PutTogether(InventorySlot slot, InventorySlot other)
    {
        if (slot.InventoryObject is { HasInnerPanel: true })
            (slot, other) = (other, slot);
        if (slot is not { First: not null, InventoryObject.HasInnerPanel: false } || other.InventoryObject is not { HasInnerPanel: true } place)
            return;
        place.OnItemClicked?.Invoke(place);
        if (!GoesInto(BaseLevelManager.InnerPanelManager?.OpenedInnerPanel?.InnerPanel, slot))
            return;
        _held = slot;
        slot.First.IsDraggingNow(true);
        slot.ShowRest();
    }

    private void Hold(InventorySlot slot)
    {
        FinishWayBack();
        HideHintGlow();
        _held = slot;
        slot.First!.IsDraggingNow(true);
        slot.ShowRest();
        App.Pointer.Claim = Take;
    }

    /// <summary>The next touch, unless it is meant for something else.</summary>
    private bool Take(Finger finger)
    {
        if (_held is not { First: { } item } slot || _taker != null)
            return false;
        Node? target = App.Pointer.DropTargetAt(finger.Position);
        if (target?.Get<AnimatedObject>()?.AcceptsNow(slot) == true)
        {
            LetGo(slot, item, finger.Position);
            return true;
        }

        if (HasLineFor(slot, finger))
        {
            LetGo(slot, item, finger.Position);
            return true;
        }

        if (BaseLevelManager.ZoomShotManager?.OpenUnder(finger) is { } opened)
        {
            GoesInto(opened.ZoomShotObject, slot);
            return true;
        }

        if (App.Pointer.HandlerAt(finger.Position) is { } other && HasUse(other))
            return false;
        if (target == null)
        {
            PutDown();
            return false;
        }

        LetGo(slot, item, finger.Position);
        return true;
    }

    /// <summary>The player's first thing of all shows what can be done with it.</summary>
    private void ShowHow(InventorySlot slot)
    {
        DataManager hub = DataManager.Instance;
        if (hub.gameData.WasTrayShown || slot.InventoryObject is not { HasInnerPanel: false })
            return;
        hub.gameData.WasTrayShown = true;
        hub.SaveGameData();
        BaseLevelManager.ShowAlphaTextHeld(HowTo);
        Later(ReadSeconds, () =>
        {
            if (BaseLevelManager.AlphaTextManager?.AlphaText?.LocalizationKey == HowTo)
                BaseLevelManager.HideAlphaText(); // The words stay a while after that.
        });
        BaseLevelManager.BaseHintManager?.ShowDragging(slot.Node.WorldPosition, new Vector2(0, 1));
    }

    private void PutOn(InventorySlot slot, InventoryItem item, Vector2 place)
    {
        Release();
        Grab(slot, item);
        _back = item.Node.MoveToWorld(place, PutSeconds, Ease.InOutSine).Then(() => LetGo(slot, item, place));
    }

    /// <summary>As at the end of a drag.</summary>
    private void LetGo(InventorySlot slot, InventoryItem item, Vector2 place)
    {
        Release();
        Grab(slot, item);
        App.Pointer.Drop(slot.Node, place);
        if (_dragged == slot)
            Refuse(slot, item, place);
    }

    private void Grab(InventorySlot slot, InventoryItem item)
    {
        _dragged = slot;
        CurrentInventoryItem = item;
        IsDragging = _isLifted = true;
        slot.IsAnswered = false;
    }

    private void PutDown()
    {
        if (_held is not { } slot)
            return;
        Release();
        if (slot.First is { } item)
            _back = item.Fly(BackSeconds).Then(() => item.IsDraggingNow(false));
    }

    private void Release()
    {
        _held = null;
        _taker = null;
        App.Pointer.Claim = null;
    }

    /// <summary>A tap does more there than to say what it is.</summary>
    private static bool HasUse(Node node) => node.Components.Any(static part => part.IsActive
        && part is (IPointerPress or IPointerClick or IPointerDrag) and not (AnimatedObject or IPointerGround or ITouchable { IsTouchable: false }));
}
