using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// The player's hand. It holds one thing from the inventory: from the drag or tap that takes the thing out, until an object has used it or it is back in its slot.
/// A dragged thing is dropped when the finger is lifted. A tapped one follows the pointer until the next tap drops it. In between, the player can go to other
/// rooms and open close-ups. Escape puts it back, and so does everything that covers the inventory, such as a talk or the menu.
/// </summary>
public sealed partial class InventoryHand : LevelPart
{
    private const float FlyBackSeconds = 0.25f;
    private const float HeldAboveSlot = 0.9f; // In units. Where a held thing is drawn while the pointer is nowhere, as when the mouse has left the window.

    private InventorySlot? _slot; // Where the thing belongs; null if the hand is empty.
    private Tween? _flight; // Moves the thing back to its slot, or to the object that will use it.

    private enum State
    {
        Empty,
        Scrolling, // A drag has begun on a slot. It scrolls the inventory until it lifts the thing out.
        Dragged, // The thing follows the finger.
        Held, // The thing was tapped, and follows the pointer.
        Waiting, // The thing was dropped during a step, and stays there until that ends.
        Expected, // An object in a view that is opening needs the thing, which will fly there.
        Landing, // The thing flies to that object, or is being dropped.
        Returning, // The thing flies back to its slot.
    }

    /// <summary>How far the finger must drag a thing away from its slot, in the direction out of the inventory, to lift it out; in units.</summary>
    public float LiftDistance { get; set; } = 2;

    /// <summary>How far above the finger the thing is drawn, in canvas units.</summary>
    public float LiftHeight { get; set; } = 100;

    /// <summary>Shown while the thing follows the finger or pointer. Its <see cref="BackKey"/> lets Escape call <see cref="LetGo"/>.</summary>
    public Node? Holding;

    /// <summary>The thing in the hand, even if a drag hasn't lifted it yet; null if there is none.</summary>
    public InventoryItem? Thing { get; private set; }

    /// <summary>Whether a drag scrolls the inventory, because it hasn't lifted a thing.</summary>
    public bool IsScrolling => Now == State.Scrolling;

    /// <summary>Whether the hand can't take another thing now, because a drag, a drop or a flight isn't over. A held thing would be put back.</summary>
    public bool IsBusy => Now is not (State.Empty or State.Held or State.Expected);

    internal bool IsEmpty => Now == State.Empty;

    /// <summary>Whether the thing flies by itself to an object in a view that has just opened, or will do so in a moment.</summary>
    internal bool IsDelivering => Now == State.Expected || (Now == State.Landing && _flight is { IsRunning: true });

    private State Now
    {
        get;
        set
        {
            field = value;
            Holding?.IsOn = value is State.Dragged or State.Held;
            App.Pointer.Claim = value == State.Held ? ClaimTouch : null;
        }
    }

    private InventoryManager Tray => field ??= Node.Get<InventoryManager>()!;

    /// <summary>Whether something lies over the inventory, such as a talk, a puzzle's window, the menu or a dialog.</summary>
    private bool IsCovered => Tray.InventoryPanel != null
        && App.Pointer.At(Tray.InventoryPanel.WorldPosition, BaseLevelManager.FullScreenCanvas) is { } top && !top.IsWithin(Node);

    /// <summary>Whether the hand has the slot's first thing, even if a drag hasn't lifted it yet. No other one may become the first then.</summary>
    internal bool HasThingOf(InventorySlot slot) => _slot == slot;

    /// <summary>Whether the slot's first thing is being dragged outside the inventory, or dropped.</summary>
    internal bool IsLifted(InventorySlot slot) => _slot == slot && Now is State.Dragged or State.Landing;

    /// <summary>
    /// Handles a tap on a slot: its first thing is held from now on, or put back if it was held already. Does nothing for things that open a panel.
    /// </summary>
    internal void OnTapped(InventorySlot slot)
    {
        FinishFlight();
        if (slot is { First: null } or { InventoryObject: not { HasInnerPanel: false } } || IsBusy)
            return;
        QuorAudioManager.Instance?.PlayInventoryObjectClickSound();
        bool wasHeld = _slot == slot;
        ReturnHeld();
        if (wasHeld)
            return;
        Take(slot, State.Held);
        App.Pointer.IgnoreSecondClick(); // The second click of a double click would put the thing back.
    }

    /// <summary>
    /// Ends the thing's flight at once: back to its slot, or to the object that will use it. If it waits for the end of a step, it goes back, too. Called when the
    /// player takes another thing.
    /// </summary>
    internal void FinishFlight()
    {
        if (Now == State.Waiting)
            PutBack();
        while (_flight is { IsRunning: true } flight)
            flight.Finish(); // If the object refuses the thing, another flight leads back.
    }

    /// <summary>Lets the thing that the player holds or drags fly back to its slot.</summary>
    public void LetGo()
    {
        if (Now == State.Dragged)
            App.Pointer.Cancel(); // This ends the drag.
        ReturnHeld();
    }

    /// <summary>Puts the slot's thing back at once if the hand has it. Called when the slot is hidden, or the thing is taken away.</summary>
    internal void Cancel(InventorySlot slot)
    {
        if (_slot != slot)
            return;
        _flight?.Stop();
        if (Now == State.Scrolling)
            EndScrolling();
        else
            PutBack();
    }

    /// <summary>Empties the hand. Doesn't move the thing's picture, which the caller has to hide or put back.</summary>
    internal void Clear()
    {
        Now = State.Empty;
        _slot = null;
        Thing = null;
    }

    protected override void EachFrame()
    {
        FollowPull();
        if (Now == State.Waiting && !_slot!.IsDroppedOnDropArea && !BaseLevelManager.IsStepPlayed)
            DropAfterStep();
        else if (Now == State.Expected)
            FlyWhenReachable();
        else if (Now == State.Held && IsCovered)
            ReturnHeld();
        else if (Now == State.Held)
            Thing!.Node.WorldPosition = App.Pointer.Position is { } pointer ? AboveFinger(pointer) : _slot!.Node.WorldPosition + new Vector2(0, HeldAboveSlot);
    }

    protected override void Disabled()
    {
        if (_slot != null)
            Cancel(_slot);
    }

    private Vector2 AboveFinger(Vector2 finger) => finger + new Vector2(0, LiftHeight / Screen.CanvasPerUnit);

    /// <summary>Takes the first thing out of a slot, which mustn't be empty.</summary>
    private void Take(InventorySlot slot, State state)
    {
        FinishFlight();
        Tray.HideHintGlow();
        (_slot, Thing) = (slot, slot.First!);
        Now = state;
        Thing.IsDraggingNow(true);
        slot.ShowRemaining();
    }

    /// <summary>
    /// Handles a touch while a thing is held: drops the thing, or opens the close-up there. Touches on objects that do something themselves, such as a door,
    /// are left to them. If nothing is there, the thing goes back to its slot.
    /// </summary>
    /// <returns>Whether the touch was handled. If so, no other component gets it.</returns>
    private bool ClaimTouch(Finger finger)
    {
        if (IsTooEarly(finger) || BaseLevelManager.FullScreenCanvas is { IsOn: true })
            return false; // A touch that comes too early is repeated afterwards.
        Node? target = App.Pointer.DropTargetAt(finger.Position);
        if (target?.Get<IThingUser>()?.AcceptsNow(_slot!) == true || HasDropLine(_slot!, finger))
        {
            DropAt(finger.Position);
            return true;
        }

        if (BaseLevelManager.ZoomShotManager?.OpenCloseUpAt(finger) is { } opened)
        {
            if (!TryDeliver(opened.ZoomShotObject, _slot!))
                TryAskForPlace(opened.ZoomShotObject);
            return true;
        }

        if (App.Pointer.HandlerAt(finger.Position) is { } other && DoesMoreThanRemark(other))
            return false;
        if (target == null)
        {
            ReturnHeld();
            return false;
        }

        DropAt(finger.Position);
        return true;
    }

    /// <summary>Lets a thing that follows the pointer, or waits for a view to open, fly back to its slot. Does nothing in other cases.</summary>
    private void ReturnHeld()
    {
        if (Now is State.Held or State.Expected)
            FlyBack(Thing!.FlyToSlot(FlyBackSeconds));
    }

    /// <param name="flight">The thing's movement, which ends at its slot.</param>
    private void FlyBack(Tween flight)
    {
        InventorySlot slot = _slot!;
        Now = State.Returning;
        _flight = flight.Then(() =>
        {
            PutBack();
            slot.Bounce();
        });
    }

    private void PutBack()
    {
        InventoryItem thing = Thing!;
        Clear();
        thing.IsDraggingNow(false);
    }

    /// <summary>Whether a tap on an object does more than to show a remark about it.</summary>
    private static bool DoesMoreThanRemark(Node node) => node.Get<RemarkOnly>() == null && node.Components.Any(static part => part.IsActive
        && part is (IPointerPress or IPointerClick or IPointerDrag) and not (AnimatedObject or IPointerGround or ITouchable { IsTouchable: false }));
}
