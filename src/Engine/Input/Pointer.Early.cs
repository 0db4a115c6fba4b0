using System.Numerics;

namespace Engine;

// Touches that come a moment too early, because their object can't be used yet. The last one is kept, and counts as soon as it can.
public sealed partial class Pointer
{
    private const double MaxEarlySeconds = 5; // An older touch would surprise the player.
    private const double SettleSeconds = 0.1; // How long the object must be free before the touch counts. By then, whatever follows has begun, and may cover it.

    /// <summary>Two taps that are nearer to each other, in units, count as taps on the same place.</summary>
    public const float SamePlaceDistance = 1;

    private (Node Target, double Time, Func<bool> CanCount, Action Repeat)? _early;
    private double _countsFrom; // When the early touch counts, if that stays possible until then.
    private (Node? Hit, Vector2? Tap) _lastTouch; // The last touch that wasn't too early. Hit: where it began. Tap: where it ended; null if it dragged something.

    /// <summary>Whether the player has touched something too early, and the touch could count now.</summary>
    public bool HasEarlyTouch => _early is { } early && early.CanCount();

    /// <summary>The layers that keep touches from other objects now.</summary>
    internal List<EarlyTouches> Blockers { get; } = [];

    /// <summary>
    /// Keeps a touch that has come too early, in place of the one before. It counts as soon as it can. It is dropped if that takes more than five seconds, or
    /// if the player touches anything else meanwhile.
    /// </summary>
    /// <param name="target">The touched object. If it is destroyed, the touch is dropped.</param>
    /// <param name="canCount">Whether the touch can count now. Called in each frame.</param>
    /// <param name="repeat">Does what the touch was meant for.</param>
    public void RepeatLater(Node target, Func<bool> canCount, Action repeat)
    {
        _early = (target, _app.Time.RealNow, canCount, repeat);
        _countsFrom = _app.Time.RealNow + SettleSeconds;
    }

    /// <summary>Whether the pointer still rests at a point where the player has tapped, in units from the middle of the screen.</summary>
    public bool IsNear(Vector2 point) => Position is { } now && Vector2.Distance(now, point) < DragStart;

    /// <summary>Drops the touch that has come too early. Called by code that has dealt with it in its own way.</summary>
    /// <param name="target">If given, only a touch for this object is dropped.</param>
    public void ForgetEarlyTouch(Node? target = null)
    {
        if (target == null || _early?.Target == target)
            _early = null;
    }

    /// <summary>
    /// The object that a touch at a point on the screen is meant for, even if a layer with <see cref="EarlyTouches"/> covers it now. Null if there is none.
    /// </summary>
    /// <param name="point">In units from the middle of the screen.</param>
    public Node? AimedAt(Vector2 point)
    {
        SetBlockersTouch(false);
        Node? target = HandlerAt(point);
        SetBlockersTouch(true);
        return target;
    }

    /// <summary>
    /// Whether others cover the whole object that the finger holds, or the whole list if the object lies in one that scrolls: it may only have left the list's
    /// visible part. Layers with <see cref="EarlyTouches"/> don't count.
    /// </summary>
    private bool IsCovered(Finger finger)
    {
        if ((finger.Dragged ?? finger.Pressed ?? finger.Clicked).Alive() is not { } held)
            return false;
        SetBlockersTouch(false);
        bool isCovered = PointOn(held.FindAbove<ScrollView>()?.Node ?? held) == null;
        SetBlockersTouch(true);
        return isCovered;
    }

    private void SetBlockersTouch(bool takesTouches) => Blockers.ForEach(layer => layer.Node.Get<Area>()?.Touch = takesTouches);

    /// <summary>Called when a touch has met a layer with <see cref="EarlyTouches"/>. Keeps it if it was a tap on an object behind that.</summary>
    private void KeepEarlyTap(Finger finger, EarlyTouches layer)
    {
        Vector2 place = finger.Position;
        if (Vector2.Distance(finger.Start, place) >= SamePlaceDistance || AimedAt(place) is not { } target)
            return;

        // Whether the tap also counts for what covers the object by then, such as the way through a door that has opened.
        bool isForPlace = layer.ChangesObjects && (_lastTouch.Hit?.IsWithin(target) == true || target.Get<IChangeable>() != null);
        if (isForPlace && _lastTouch.Tap is { } last && Vector2.Distance(place, last) < SamePlaceDistance)
            return; // The second tap of a slow double click. It mustn't start the object's next step.
        RepeatLater(target, () => Blockers.Count == 0 && IsMeant(), RepeatTap);

        bool IsMeant()
        {
            _app.RefreshDisplay(); // Something may have appeared or gone just now.
            if (Position is { } now && HandlerAt(now) == target)
                return true;
            if (IsNear(place)) // A page that has opened since then lies in front of the object, and what has taken the object's place doesn't.
                return (isForPlace || !target.IsOn) && target.Parent is { IsShown: true } && !(At(place)?.DrawingOrder > target.DrawingOrder);
            _early = null; // The player has moved on. If the pointer comes back later, the object mustn't react by itself.
            return false;
        }
    }

    private void RepeatEarlyTouch()
    {
        if (_early is not { } early)
            return;
        double now = _app.Time.RealNow;
        try
        {
            if (now > early.Time + MaxEarlySeconds || !early.Target.Exists())
            {
                _early = null;
            }
            else if (!early.CanCount())
            {
                _countsFrom = now + SettleSeconds;
            }
            else if (now >= _countsFrom)
            {
                _early = null;
                early.Repeat();
            }
        }
        catch (Exception e)
        {
            _early = null;
            _app.Report(early.Target, e);
        }
    }
}
