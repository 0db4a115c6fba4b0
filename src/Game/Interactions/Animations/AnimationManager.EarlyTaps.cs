using Engine;

namespace Quor_Common;

// While a step is played, the room can't be touched. A tap that comes a moment too early isn't lost: its object gets it after the step, if the pointer still
// rests there.
public sealed partial class AnimationManager
{
    private const float MaxEarlySeconds = 3; // An older tap would surprise the player.
    private const float FreeSeconds = 0.1f; // How long the step must be over. By then, whatever follows it has begun, and may cover the object.

    private Node? _lastTouched; // Where the last touch began that wasn't too early.
    private Node? _earlyTarget; // The object that will get the tap; null if there is no tap to remember.
    private double _tappedAt, _freeFrom;

    protected override void EachFrame()
    {
        if (BaseLevelManager.AnimationCanvas is not { } blocker)
            return;
        if (blocker.IsOn)
            _freeFrom = Time.RealNow + FreeSeconds;
        if (App.Pointer.WasPressed)
            _earlyTarget = null;
        if (App.Pointer.Lifted is { } finger)
            Remember(finger, blocker);
        if (_earlyTarget == null)
            return;

        App.RefreshDisplay(); // For Pointer.Hovered in the next frame.
        if (Time.RealNow > _tappedAt + MaxEarlySeconds)
            _earlyTarget = null;
        else if (Time.RealNow >= _freeFrom && App.Pointer.Hovered == _earlyTarget && App.Pointer.Position is { } place)
        {
            _earlyTarget = null;
            App.Pointer.Press(place);
            App.Pointer.Release(place);
        }
    }

    /// <summary>Remembers the object that was tapped if the touch was blocked because a step is played.</summary>
    private void Remember(Finger finger, Node blocker)
    {
        if (finger.Hit != blocker)
        {
            _lastTouched = finger.Hit;
            return;
        }

        Area layer = blocker.Get<Area>()!;
        layer.Touch = false;
        Node? target = App.Pointer.HandlerAt(finger.Position);
        layer.Touch = true;

        // A second tap on the object whose step is played was probably a double click.
        if (target != null && _lastTouched?.IsWithin(target) != true)
            (_earlyTarget, _tappedAt) = (target, Time.RealNow);
    }
}
