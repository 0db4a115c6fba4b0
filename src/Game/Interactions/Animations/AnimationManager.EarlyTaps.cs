using System.Numerics;
using Engine;

namespace Quor_Common;

// While a step is played, the room changes or a puzzle covers the screen, nothing can be touched. A tap that comes a moment too early isn't lost: its object
// gets it afterwards, if the pointer still rests there. A close-up that the player wanted to close closes first, also if they have tapped something else since.
public sealed partial class AnimationManager
{
    private const float MaxEarlySeconds = 5; // An older tap would surprise the player.
    private const float FreeSeconds = 0.1f; // How long the step must be over. By then, whatever follows it has begun, and may cover the object.
    private const float SamePlaceDistance = 1; // In units.

    private Node? _lastTouched; // The object on which the last touch began that wasn't too early.
    private Vector2? _lastTap; // Where that touch ended; null if it was a drag.
    private Node? _earlyTarget; // The object that will get the tap; null if there is no tap to remember.
    private CloseUpRecord? _viewToClose; // The close-up or panel that will close after the step; null if none will.
    private bool _isForPlace; // Whether the tap was meant for what will be at its place then, such as in the next room.
    private Vector2 _earlyPlace; // Where the tap came, or the one before it that closes the close-up.
    private bool _wasBlocked; // Whether a step was played in the last frame.
    private bool _wasFreeAfterPress; // Whether no step was played after the last press. If one was, the press itself may have started it.
    private double _tappedAt, _freeFrom;

    /// <summary>
    /// Whether the step has hidden the remembered object itself, not only the close-up or room around it. The tap is then for what lies there now: often,
    /// scenery that only answers with a remark is replaced by an object that can be used.
    /// </summary>
    private bool IsTargetReplaced => _earlyTarget is { IsOn: false, Parent.IsShown: true };

    protected override void EachFrame()
    {
        if (BaseLevelManager.AnimationCanvas is not { } blocker)
            return;
        if (blocker.IsOn || BaseLevelManager.FullScreenCanvas is { IsOn: true })
            _freeFrom = Time.RealNow + FreeSeconds;
        if (App.Pointer.WasPressed)
            (_earlyTarget, _wasFreeAfterPress) = (null, !blocker.IsOn);
        if (App.Pointer.Lifted is { } finger)
            Remember(finger, blocker);
        if (blocker.IsOn && !BaseLevelManager.IsCovered && App.Keyboard.WasPressed(Key.Escape))
            _viewToClose ??= (CloseUpRecord?)BaseLevelManager.InnerPanelManager?.OpenedInnerPanel ?? BaseLevelManager.ZoomShotManager?.OpenedZoomShot;
        _wasBlocked = blocker.IsOn;
        if (Time.RealNow < _freeFrom)
            return;
        if (_viewToClose is { } view)
        {
            _viewToClose = null;
            BaseLevelManager.ZoomShotManager?.Close(view);
            BaseLevelManager.InnerPanelManager?.Close(view);
        }
        else if (_earlyTarget != null)
        {
            TapEarlyTarget();
        }
    }

    /// <summary>
    /// Whether the player has tapped an object during the step that has just ended, and the object can get that tap because nothing covers it now.
    /// </summary>
    internal bool HasEarlyTap()
    {
        if (_earlyTarget == null)
            return false;
        App.RefreshDisplay(); // The step may have shown or hidden something.
        return App.Pointer.HandlerAt(_earlyPlace) == _earlyTarget;
    }

    /// <summary>Taps the remembered object, or forgets it if the tap is too old or the pointer has moved on.</summary>
    private void TapEarlyTarget()
    {
        App.RefreshDisplay(); // For Pointer.Hovered in the next frame.
        if (Time.RealNow > _tappedAt + MaxEarlySeconds)
            _earlyTarget = null;
        else if (App.Pointer.Position is { } place
            && (App.Pointer.Hovered == _earlyTarget || ((_isForPlace || IsTargetReplaced) && Vector2.Distance(place, _earlyPlace) < App.Pointer.DragStart)))
        {
            _earlyTarget = null;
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
        _isForPlace = _viewToClose != null || isSameObject; // The object can have a part there that can only be touched after the step.
        (_earlyTarget, _earlyPlace, _tappedAt) = (target, place, Time.RealNow);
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
            (_earlyTarget, _earlyPlace, _tappedAt, _isForPlace) = (target, place, Time.RealNow, isForPlace);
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
        if (_viewToClose != null)
            return Vector2.Distance(place, _earlyPlace) < SamePlaceDistance;
        _viewToClose = BaseLevelManager.ZoomShotManager?.FindViewClosedBy(tapped) ?? BaseLevelManager.InnerPanelManager?.FindViewClosedBy(tapped);
        _earlyPlace = place;
        return _viewToClose != null;
    }
}
