namespace Engine;

/// <summary>
/// Delayed and repeated calls that components have planned. They count game time, go on while the component's object is hidden, and end when the component is
/// destroyed.
/// </summary>
internal sealed class Calls(App app)
{
    private readonly List<DelayedCall> _all = [];
    private long _count;

    public void Add(Component owner, float seconds, float interval, Action call)
    {
        if (owner.IsDestroyed)
            return;
        _all.Add(new DelayedCall(owner, call, interval, _count++) { Due = app.Time.Now + seconds });
    }

    public void Cancel(Component owner, Action? call)
    {
        foreach (DelayedCall delayed in _all)
        {
            if (delayed.Owner == owner && (call == null || call.Equals(delayed.Call)))
                delayed.IsOver = true;
        }
    }

    /// <summary>Makes the calls that are due, in the order of their times.</summary>
    public void Advance()
    {
        long newest = _count; // Calls that are added meanwhile wait for the next frame. Otherwise one that adds itself again would never end.
        while (Next(newest) is { } delayed)
        {
            if (delayed.Interval > 0)
                delayed.Due += delayed.Interval;
            else
                delayed.IsOver = true;
            try
            {
                delayed.Call();
            }
            catch (Exception e)
            {
                app.Report(delayed.Owner, e);
            }
        }

        _all.RemoveAll(static delayed => delayed.IsOver);
    }

    private DelayedCall? Next(long before)
    {
        DelayedCall? next = null;
        foreach (DelayedCall delayed in _all)
        {
            if (delayed.IsOver || delayed.Number >= before || delayed.Due > app.Time.Now + 1e-6)
                continue;
            if (next == null || delayed.Due < next.Due || (delayed.Due == next.Due && delayed.Number < next.Number))
                next = delayed;
        }

        return next;
    }

    private sealed class DelayedCall(Component owner, Action call, float interval, long number)
    {
        public readonly Component Owner = owner;
        public readonly Action Call = call;
        public readonly float Interval = interval;
        public readonly long Number = number;
        public double Due;
        public bool IsOver;
    }
}
