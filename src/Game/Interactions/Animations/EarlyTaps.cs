using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// While a step is played, the room changes or a puzzle covers the screen, nothing can be touched. A tap that comes a moment too early isn't lost: its object
/// gets it afterwards, if the pointer still rests there. A close-up that the player wanted to close closes first, also if they have tapped something else
/// since.
/// </summary>
public sealed class EarlyTaps : LevelPart
{
    internal const float MaxSeconds = 5; // An older tap would surprise the player.
    internal const float FreeSeconds = 0.1f; // How long the step must be over. By then, whatever follows it has begun, and may cover the object.

    private const float SamePlaceDistance = 1; // In units.

    private EarlyTap? _tap; // Null if there is none to remember.
    private (CloseUpRecord View, Vector2? Tapped)? _closing; // The close-up or panel that will close after the step, and where the player has tapped for that.
    private Node? _lastTouched; // The object on which the last touch began that wasn't too early.
    private Vector2? _lastTap; // Where that touch ended; null if it was a drag.
    private bool _wasBlocked; // Whether a step was played in the last frame.
    private bool _wasFreeAfterPress; // Whether no step was played after the last press. If one was, the press itself may have started it.
    private double _freeFrom;

    /// <summary>The close-up or panel that Escape closes; null if none is open.</summary>
    private CloseUpRecord? OpenView => (CloseUpRecord?)BaseLevelManager.InnerPanelManager?.OpenedInnerPanel ?? BaseLevelManager.ZoomShotManager?.OpenedZoomShot;

    /// <summary>
    /// Whether the player has tapped an object during the step that has just ended, and the object can get that tap because nothing covers it now.
    /// </summary>
    public bool HasTap()
    {
        if (_tap is not { } tap)
            return false;
        App.RefreshDisplay(); // The step may have shown or hidden something.
        return App.Pointer.HandlerAt(tap.Place) == tap.Target;
    }

    protected override void EachFrame()
    {
        if (BaseLevelManager.AnimationCanvas is not { } blocker)
            return;
        if (blocker.IsOn || BaseLevelManager.FullScreenCanvas is { IsOn: true })
            _freeFrom = Time.RealNow + FreeSeconds;
        if (App.Pointer.WasPressed)
            (_tap, _wasFreeAfterPress) = (null, !blocker.IsOn);
        if (App.Pointer.Lifted is { } finger)
            Remember(finger, blocker);
        if (blocker.IsOn && !BaseLevelManager.IsCovered && App.Keyboard.WasPressed(Key.Escape) && OpenView is { } open)
            _closing ??= (open, null);
        _wasBlocked = blocker.IsOn;
        if (Time.RealNow < _freeFrom)
            return;
        if (_closing is { } closing)
        {
            _closing = null;
            BaseLevelManager.ZoomShotManager?.Close(closing.View);
            BaseLevelManager.InnerPanelManager?.Close(closing.View);
        }
        else if (_tap != null)
        {
            Repeat(_tap);
        }
    }

    /// <summary>Taps the remembered object if the pointer is there. Forgets the tap if it is too old.</summary>
    private void Repeat(EarlyTap tap)
    {
        App.RefreshDisplay(); // For Pointer.Hovered in the next frame.
        if (Time.RealNow > tap.Time + MaxSeconds)
            _tap = null;
        else if (App.Pointer.Position is { } place
            && (App.Pointer.Hovered == tap.Target || (tap.IsForWhatIsThere && Vector2.Distance(place, tap.Place) < App.Pointer.DragStart)))
        {
            _tap = null;
            App.Pointer.RepeatTap(place);
        }
    }

    /// <summary>Remembers a tap if it was blocked because a step is played or the room changes.</summary>
    private void Remember(Finger finger, Node blocker)
    {
        Vector2 place = finger.Position;
        bool isNearLast = _lastTap is { } last && Vector2.Distance(place, last) < SamePlaceDistance; // Then this was probably the second tap of a double click.
        if (finger.Hit is { } cover && cover == BaseLevelManager.FullScreenCanvas && TryRememberBehind(cover, finger, isNearLast))
            return;

        bool hasBegunMeanwhile = _wasFreeAfterPress && _wasBlocked && !finger.IsDragging && BaseLevelManager.IsBlockedByStep(place);
        if (finger.Hit != blocker && !hasBegunMeanwhile)
        {
            (_lastTouched, _lastTap) = (finger.Hit, finger.IsDragging ? null : place);
            return;
        }

        if (FindBehind(blocker, place) is not { } target || IsForClosing(target, place))
            return;
        bool isSameObject = _lastTouched?.IsWithin(target) == true || target.Get<AnimatedObject>() != null;
        if (isSameObject && isNearLast)
            return;
        // The object can have a part there that can only be touched after the step.
        _tap = new EarlyTap(target, place, Time.RealNow, IsForPlace: _closing != null || isSameObject);
    }

    /// <summary>
    /// Handles a tap on the layer that covers the whole screen while the room changes, and while something moves in some puzzles: remembers the tap, unless it
    /// was a drag or for the inventory.
    /// </summary>
    /// <param name="isSecondTap">Whether this was probably the second tap of a double click. It isn't remembered then.</param>
    /// <returns>False if nothing lies there that could get the tap later.</returns>
    private bool TryRememberBehind(Node cover, Finger finger, bool isSecondTap)
    {
        Vector2 place = finger.Position;
        bool isForPlace = BaseLevelManager.IsBetweenRooms;
        if ((isForPlace ? cover : FindUsableBehind(cover, place)) is not { } target)
            return false;
        if (FindBehind(cover, place)?.Get<InventorySlot>() is { InventoryObject.HasInnerPanel: false } slot)
            slot.Tray!.OnTapped(slot); // At once, because the tap that uses the thing may also come too early.
        else if (!isSecondTap && Vector2.Distance(finger.Start, place) < SamePlaceDistance) // Otherwise it was a drag.
            _tap = new EarlyTap(target, place, Time.RealNow, isForPlace);
        return true;
    }

    /// <summary>Returns the object that would get a tap at a place if the invisible layer that blocks touches weren't there; null if there is none.</summary>
    private Node? FindBehind(Node blocker, Vector2 place)
    {
        Area layer = blocker.Get<Area>()!;
        layer.Touch = false;
        Node? found = App.Pointer.HandlerAt(place);
        layer.Touch = true;
        return found;
    }

    /// <summary>
    /// Like <see cref="FindBehind"/>, but while the layer still blocks touches, only finds objects that will surely be there afterwards
    /// (<see cref="IsThereAfterwards"/>). Null for all others.
    /// </summary>
    private Node? FindUsableBehind(Node blocker, Vector2 place) =>
        FindBehind(blocker, place) is { } found && (!blocker.IsOn || IsThereAfterwards(found)) ? found : null;

    /// <summary>
    /// Whether an object is a piece of a puzzle, since some puzzles cover the whole screen while something is moving, a slot of the inventory, or one of the
    /// buttons for hints and tasks.
    /// </summary>
    private bool IsThereAfterwards(Node found) => found.FindAbove<LevelPuzzle>() != null || found.Get<InventorySlot>() != null
        || found == Hints?.HintButton?.Node || found == BaseLevelManager.TaskManager?.LevelPhone.PhoneUpButton?.Node;

    /// <summary>
    /// Whether a tap was meant to close the open close-up or panel, which then closes after the step. A second such tap at the same place changes nothing; one
    /// elsewhere was meant for what lies behind the view.
    /// </summary>
    private bool IsForClosing(Node tapped, Vector2 place)
    {
        if (_closing is { } closing)
            return closing.Tapped is { } before && Vector2.Distance(place, before) < SamePlaceDistance;
        if ((BaseLevelManager.ZoomShotManager?.FindViewClosedBy(tapped) ?? BaseLevelManager.InnerPanelManager?.FindViewClosedBy(tapped)) is not { } view)
            return false;
        _closing = (view, place);
        return true;
    }

    /// <param name="Target">The object that will get the tap.</param>
    /// <param name="Place">Where the tap came.</param>
    /// <param name="Time">When it came, as in <see cref="Engine.Time.RealNow"/>.</param>
    /// <param name="IsForPlace">Whether it was meant for what will be at its place then, such as in the next room.</param>
    private sealed record EarlyTap(Node Target, Vector2 Place, double Time, bool IsForPlace)
    {
        /// <summary>
        /// Whether the tap is for what lies at its place now. This is also so if the step has hidden the object itself, not only the close-up or room around
        /// it: often, scenery that only answers with a remark is replaced by an object that can be used.
        /// </summary>
        public bool IsForWhatIsThere => IsForPlace || Target is { IsOn: false, Parent.IsShown: true };
    }
}
