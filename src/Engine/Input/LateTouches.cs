namespace Engine;

/// <summary>
/// Put on an invisible layer that is shown when something has appeared or disappeared by itself. It takes the touches that were still meant for what was there
/// before, and hides itself after some seconds. If it takes the first click of a double click, the second one does nothing either. With a <c>BackKey</c> on the
/// same object, the layer also takes Escape.
/// </summary>
public sealed class LateTouches : Component
{
    /// <summary>How long people take to react to something that appears. A touch that comes sooner was meant for what they have seen before.</summary>
    public const float ReactionSeconds = 0.4f;

    private float _added; // Seconds that begin in the next frame: only then can the change be seen, however long drawing it takes.
    private double _end;

    /// <summary>How long the layer stays when it is shown without <see cref="TakeFor"/>.</summary>
    public float Seconds { get; set; }

    /// <summary>
    /// Whether the layer takes a single touch: after it, players have seen what has happened, and mean what lies behind. A layer without a shape, which only
    /// takes Escape, is hidden by any touch, and after the first Escape.
    /// </summary>
    public bool OnlyOne { get; set; }

    /// <summary>Shows the layer for so many seconds. A longer time that is still running isn't shortened.</summary>
    public void TakeFor(float seconds)
    {
        _added = Math.Max(_added, seconds);
        Node.Show();
    }

    protected internal override void Enabled() => _added = Math.Max(_added, Seconds);

    protected internal override void Disabled() => (_added, _end) = (0, 0); // When it is shown again, its time begins anew.

    protected internal override void EachFrame()
    {
        if (_added > 0)
            (_end, _added) = (Math.Max(_end, Time.RealNow + _added), 0);
        if (Time.RealNow >= _end || (OnlyOne && App.Pointer.Lifted is { } touch && (touch.Hit == Node || Node.Get<Area>() == null)))
            Node.Hide();
        else if (OnlyOne && App.Keyboard.WasPressed(Key.Escape))
            _end = Time.RealNow; // Hidden in the next frame, because in this one the layer still has to take the key.
    }
}
