using System.Numerics;
using Engine;

namespace Quor_Common;

// Deliveries. The player has put a thing on the button of a close-up, or on another thing that has a panel. The view opens, and the thing flies by itself to the
// object in there that needs it.
public sealed partial class InventoryHand
{
    private const float FlyToTargetSeconds = 0.25f;
    private const float CoveredSeconds = 0.5f; // If something covers the object for so long when the view is open, the thing is dropped there all the same.

    private IThingUser? _target; // The object that needs the thing.
    private Node? _targetView; // The view in which that object lies.
    private bool _isTargetEarly; // Whether the object can't use the thing yet, which only flies there for a remark.
    private float _coveredSecondsLeft;

    /// <summary>
    /// Collects a thing in the scene, opens its panel, and lets the slot's thing, which the player has dropped on it, fly to the object in there that needs it.
    /// </summary>
    internal void PutInto(FillableThing container, InventorySlot slot)
    {
        PutBack(); // Nothing can be collected during a drag.
        container.Node.Get<Button>()!.Click();
        Tray.FinishArrival(container.Kind.InventorySlot!);
        Combine(slot, container.Kind.InventorySlot!);
    }

    /// <summary>
    /// Lets the slot's thing fly to the object that needs it in a view that has just opened. While a step is played, waits for its end. Does nothing if none or
    /// several objects there need the thing, or if the player has to choose a place on the object.
    /// </summary>
    /// <param name="opened">The view; null if none has opened.</param>
    /// <param name="evenEarly">
    /// Whether the thing also flies to an object that needs other things first, or is still hidden. It comes back from there, and a remark says why.
    /// </param>
    /// <returns>Whether it will fly there.</returns>
    private bool TryDeliver(Node? opened, InventorySlot slot, bool evenEarly = false)
    {
        AnimatedObject[] needing = [.. slot.FindUsers(opened)];
        AnimatedObject[] shown = Array.FindAll(needing, static thing => thing.Node.IsShown);
        IThingUser[] users = BaseLevelManager.IsStepPlayed ? shown : Array.FindAll(shown, thing => thing.AcceptsNow(slot));
        if (users.Length == 0)
            users = [.. opened?.FindAll<FillableThing>().Where(thing => thing.Node.IsShown && thing.AcceptsNow(slot)) ?? []];
        _isTargetEarly = evenEarly && users.Length == 0;
        if (_isTargetEarly)
            users = [.. (shown.Length > 0 ? shown : needing).Take(1)];
        if (users is not [var only] || (only as AnimatedObject)?.PlayerChoosesPlace(slot) == true)
            return false;
        (_target, _targetView, _coveredSecondsLeft) = (only, opened, CoveredSeconds);
        if (_slot != slot)
            Take(slot, State.Expected);
        else
            Now = State.Expected;
        return true;
    }

    /// <summary>
    /// As <see cref="TryDeliver"/>, for a close-up that has opened during the drag or just before: the player has aimed at what was seen before.
    /// </summary>
    private bool TryDeliverToNewCloseUp() =>
        BaseLevelManager.ZoomShotManager?.OpenedZoomShot is { } opened && opened != _seenCloseUp && TryDeliver(opened.ZoomShotObject, _slot!);

    /// <summary>
    /// Lets the player choose where to put the thing in a view that has just opened: it is held, and the object that needs it shows its remark. Does nothing if
    /// no object there needs the thing now.
    /// </summary>
    /// <returns>Whether the thing is held.</returns>
    private bool TryAskForPlace(Node? opened)
    {
        InventorySlot slot = _slot!;
        if (opened?.FindAll<AnimatedObject>().FirstOrDefault(thing => thing.Node.IsShown && thing.AcceptsNow(slot)) is not { } needing)
            return false;
        Now = State.Held;
        Later(BaseLevelManager.ZoomShotManager?.ZoomShotAnimationDuration ?? 0, () =>
        {
            if (Now == State.Held && _slot == slot)
                needing.ShowRemark();
        });
        return true;
    }

    /// <summary>
    /// Lets the thing fly to its object as soon as that can be reached, and drops it there. If the object is hidden or something covers it, the drop brings a
    /// remark. If the view isn't seen any more, the thing goes back to the inventory.
    /// </summary>
    private void FlyWhenReachable()
    {
        Node target = _target!.PlaceFor(_slot!);
        App.RefreshDisplay(); // The view is still opening, and PointOn would look for the object in the last drawn frame.
        Vector2? reachable = _isTargetEarly || _target.AcceptsNow(_slot!) ? App.Pointer.PointOn(target) : null;
        if (reachable == null)
        {
            if (BaseLevelManager is { IsStepPlayed: true } or { FullScreenCanvas.IsOn: true } || (target.IsShown && (_coveredSecondsLeft -= Time.Delta) > 0))
                return;
            if (IsCovered || _targetView is not { IsShown: true })
            {
                ReturnHeld();
                return;
            }
        }

        Vector2 place = reachable ?? target.ToScreen(target.Find<Area>()?.Middle ?? target.WorldPosition);
        Now = State.Landing;
        _flight = Thing!.Node.MoveToWorld(place, FlyToTargetSeconds, Ease.InOutSine).Then(() => DropAt(place, isNeeded: true));
    }
}
