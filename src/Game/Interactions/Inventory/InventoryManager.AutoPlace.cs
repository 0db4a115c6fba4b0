using System.Numerics;
using Engine;

namespace Quor_Common;

// Using a thing in a view that has just opened, because the player has put the thing on the view's button in the room, or on another thing in the inventory.
public sealed partial class InventoryManager
{
    private const float FlyToTargetSeconds = 0.25f;
    private const float CoveredSeconds = 0.5f; // If something covers the object for so long when the view is open, the thing is dropped there all the same.

    private IThingUser? _autoPlaceTarget; // Object to which the held thing flies by itself as soon as it can be reached; null if the player drops it.
    private Node? _autoPlaceView; // The view in which that object lies.
    private float _autoPlaceSecondsLeft;
    private Tween? _autoPlaceFlight;
    private bool _isAutoPlaceEarly; // Whether that object can't use the thing yet, and the held thing only flies there for a remark.

    /// <summary>Whether a thing flies by itself to an object in a view that has just opened, or will do so in a moment.</summary>
    internal bool IsAutoPlacing => _autoPlaceTarget != null || _autoPlaceFlight is { IsRunning: true };

    /// <summary>
    /// Lets the held thing fly by itself to the object that needs it in a view that has just opened. While a step is played, waits for its end. Does nothing if
    /// none or several objects there need the thing, or if the player has to choose a place on the object.
    /// </summary>
    /// <param name="opened">The view; null if none has opened.</param>
    /// <param name="slot">Slot of the held thing.</param>
    /// <param name="evenEarly">
    /// Whether the thing also flies to an object that needs other things first, or is still hidden. It comes back from there, and a remark says why.
    /// </param>
    /// <returns>Whether it will fly there.</returns>
    private bool TryAutoPlace(Node? opened, InventorySlot slot, bool evenEarly = false)
    {
        AnimatedObject[] needing = [.. slot.FindUsers(opened)];
        AnimatedObject[] shown = Array.FindAll(needing, static thing => thing.Node.IsShown);
        IThingUser[] users = BaseLevelManager.IsStepPlayed ? shown : Array.FindAll(shown, thing => thing.AcceptsNow(slot));
        if (users.Length == 0)
            users = [.. opened?.FindAll<FillableThing>().Where(thing => thing.Node.IsShown && thing.AcceptsNow(slot)) ?? []];
        _isAutoPlaceEarly = evenEarly && users.Length == 0;
        if (_isAutoPlaceEarly)
            users = [.. (shown.Length > 0 ? shown : needing).Take(1)];
        if (users is not [var only] || (only as AnimatedObject)?.PlayerChoosesPlace(slot) == true)
            return false;
        _autoPlaceTarget = only;
        _autoPlaceView = opened;
        _autoPlaceSecondsLeft = CoveredSeconds;
        Holding?.Hide(); // From now on, Escape is meant for the view.
        return true;
    }

    /// <summary>
    /// Lets the player choose where to put a thing in a view that has just opened: the thing is held, and the object that needs it shows its remark. Does nothing
    /// if no object there needs the thing now.
    /// </summary>
    /// <returns>Whether the thing is held.</returns>
    private bool TryAskForPlace(Node? opened, InventorySlot slot)
    {
        if (opened?.FindAll<AnimatedObject>().FirstOrDefault(thing => thing.Node.IsShown && thing.AcceptsNow(slot)) is not { } needing)
            return false;
        if (_heldSlot != slot)
        {
            ClearDrag();
            Hold(slot);
        }

        Later(BaseLevelManager.ZoomShotManager?.ZoomShotAnimationDuration ?? 0, () =>
        {
            if (_heldSlot == slot)
                needing.ShowRemark();
        });
        return true;
    }

    /// <summary>
    /// Collects a thing in the scene, opens its panel, and lets the slot's thing, which the player has dropped on it, fly to the object in there that needs it.
    /// </summary>
    internal void PutInto(FillableThing container, InventorySlot slot)
    {
        PutBack(slot.First!); // Nothing can be collected during a drag.
        container.Node.Get<Button>()!.Click();
        FinishArrival(container.Kind.InventorySlot!);
        Combine(slot, container.Kind.InventorySlot!);
    }

    /// <summary>
    /// Lets the held thing fly to an object in a view that is opening, as soon as that can be reached, and drops it there. If the object is hidden or something
    /// covers it, the drop brings a remark. If the view isn't seen any more, the thing goes back to the inventory.
    /// </summary>
    private void FlyWhenReachable(InventorySlot slot, InventoryItem item, Node target)
    {
        App.RefreshDisplay(); // The view is still opening, and PointOn would look for the object in the last drawn frame.
        Vector2? place = _isAutoPlaceEarly || _autoPlaceTarget!.AcceptsNow(slot) ? App.Pointer.PointOn(target) : null;
        if (place == null)
        {
            if (BaseLevelManager is { IsStepPlayed: true } or { FullScreenCanvas.IsOn: true } || (target.IsShown && (_autoPlaceSecondsLeft -= Time.Delta) > 0))
                return;
            if (IsCovered || _autoPlaceView is not { IsShown: true })
            {
                ReturnHeld();
                return;
            }

            place = target.ToScreen(target.Find<Area>()?.Middle ?? target.WorldPosition);
        }

        ClearHeld();
        SetDragged(slot, item);
        _flight = _autoPlaceFlight = item.Node.MoveToWorld(place.Value, FlyToTargetSeconds, Ease.InOutSine)
            .Then(() => DropAt(slot, item, place.Value, isNeeded: true));
    }
}
