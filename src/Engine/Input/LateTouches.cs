namespace Engine;

/// <summary>
/// Put on an invisible layer that is shown when something has appeared or disappeared by itself. It takes the touches that were still meant for what was there
/// before, and hides itself after some seconds. If it takes the first click of a double click, the second one does nothing either.
/// </summary>
public sealed class LateTouches : Component
{
    /// <summary>How long people take to react to something that appears. A touch that comes sooner was meant for what they have seen before.</summary>
    public const float ReactionSeconds = 0.4f;

    private float _added; // Seconds that begin in the next frame: only then can the change be seen, however long drawing it takes.
    private double _end;

    /// <summary>How long the layer stays when it is shown without <see cref="TakeFor"/>.</summary>
    public float Seconds { get; set; }

    /// <summary>Whether the layer takes a single touch: after it, players have seen what has happened, and mean what lies behind.</summary>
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
        if (Time.RealNow >= _end || (OnlyOne && App.Pointer.Lifted?.Hit == Node))
            Node.Hide();
    }
}
