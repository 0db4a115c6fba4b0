using System.Numerics;
using Engine;

namespace Quor_Common;

// While a step is played or the room changes, nothing can be touched. A tap that comes a moment too early isn't lost: its object gets it afterwards, if the
// pointer still rests there. A close-up that the player wanted to close closes first, also if they have tapped something else since.
public sealed partial class AnimationManager
{
    private const float MaxEarlySeconds = 3; // An older tap would surprise the player.
    private const float FreeSeconds = 0.1f; // How long the step must be over. By then, whatever follows it has begun, and may cover the object.
    private const float SamePlaceDistance = 1; // In units.

    private Node? _lastTouched; // The object on which the last touch began that wasn't too early.
    private Vector2 _lastPlace; // Where that touch ended.
    private Node? _earlyTarget; // The object that will get the tap; null if there is no tap to remember.
    private CloseUpRecord? _viewToClose; // The close-up or panel that will close after the step; null if none will.
    private bool _isForPlace; // Whether the tap was meant for what will be at its place then: behind the close-up that closes, or in the next room.
    private Vector2 _earlyPlace; // Where the tap came, or the one before it that closes the close-up.
    private bool _wasBlocked; // Whether a step was played in the last frame.
    private bool _wasFreeAfterPress; // Whether no step was played after the last press. If one was, the press itself may have started it.
    private double _tappedAt, _freeFrom;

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

    /// <summary>Taps the remembered object, or forgets it if the tap is too old or the pointer has moved on.</summary>
    private void TapEarlyTarget()
    {
        App.RefreshDisplay(); // For Pointer.Hovered in the next frame.
        if (Time.RealNow > _tappedAt + MaxEarlySeconds)
            _earlyTarget = null;
        else if (App.Pointer.Position is { } place
            && (App.Pointer.Hovered == _earlyTarget || (_isForPlace && Vector2.Distance(place, _earlyPlace) < App.Pointer.DragStart)))
        {
            _earlyTarget = null;
            App.Pointer.Press(place);
            App.Pointer.Release(place);
        }
    }

    /// <summary>Remembers the object that was tapped if the touch was blocked because a step is played.</summary>
    private void Remember(Finger finger, Node blocker)
    {
        bool isInNextRoom = BaseLevelManager.IsChangingRoom && finger.Hit == BaseLevelManager.FullScreenCanvas;
        if (isInNextRoom && Vector2.Distance(finger.Position, _lastPlace) >= SamePlaceDistance)
            (_earlyTarget, _earlyPlace, _tappedAt, _isForPlace) = (finger.Hit, finger.Position, Time.RealNow, true);
        if (isInNextRoom)
            return;
        bool hasBegunMeanwhile = _wasFreeAfterPress && _wasBlocked && !finger.IsDragging && BaseLevelManager.IsBlockedByStep(finger.Position);
        if (finger.Hit != blocker && !hasBegunMeanwhile)
        {
            (_lastTouched, _lastPlace) = (finger.Hit, finger.Position);
            return;
        }

        Area layer = blocker.Get<Area>()!;
        layer.Touch = false;
        Node? target = App.Pointer.HandlerAt(finger.Position);
        layer.Touch = true;
        if (target == null)
            return;
        if (_viewToClose == null)
        {
            _isForPlace = false;
            _viewToClose = BaseLevelManager.ZoomShotManager?.FindViewClosedBy(target) ?? BaseLevelManager.InnerPanelManager?.FindViewClosedBy(target);
            if (_viewToClose != null)
            {
                _earlyPlace = finger.Position;
                return;
            }
        }
        else if (Vector2.Distance(finger.Position, _earlyPlace) < SamePlaceDistance)
        {
            return; // The player has only tried again to close the view.
        }
        else
        {
            _isForPlace = true;
        }

        if (_lastTouched?.IsWithin(target) == true || target.Get<AnimatedObject>() != null)
        {
            if (Vector2.Distance(finger.Position, _lastPlace) < SamePlaceDistance)
                return; // This was probably a double click.
            _isForPlace = true; // The object can have a part there that can only be touched after the step.
        }

        (_earlyTarget, _earlyPlace, _tappedAt) = (target, finger.Position, Time.RealNow);
    }
}
