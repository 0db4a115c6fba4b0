namespace Engine;

/// <summary>Calls promised for later. They count game time, come while their object is hidden, and end with their component.</summary>
internal sealed class Calls(App app)
{
    private readonly List<Promise> _all = [];
    private long _made;

    public void Add(Component owner, float seconds, float interval, Action call)
    {
        if (owner.IsDestroyed)
            return;
        _all.Add(new Promise(owner, call, interval, _made++) { Due = app.Time.Now + seconds });
    }

    public void Cancel(Component owner, Action? call)
    {
        foreach (Promise promise in _all)
        {
            if (promise.Owner == owner && (call == null || call.Equals(promise.Call)))
                promise.IsOver = true;
        }
    }

    /// <summary>Makes the calls that are due, in the order of their times.</summary>
    public void Advance()
    {
        long newest = _made; // What is promised meanwhile waits for the next frame, or a call could renew itself for ever.
        while (Next(newest) is { } promise)
        {
            if (promise.Interval > 0)
                promise.Due += promise.Interval;
            else
                promise.IsOver = true;
            try
            {
                promise.Call();
            }
            catch (Exception e)
            {
                app.Report(promise.Owner, e);
            }
        }

        _all.RemoveAll(static promise => promise.IsOver);
    }

    private Promise? Next(long before)
    {
        Promise? next = null;
        foreach (Promise promise in _all)
        {
            if (promise.IsOver || promise.Number >= before || promise.Due > app.Time.Now + 1e-6)
                continue;
            if (next == null || promise.Due < next.Due || (promise.Due == next.Due && promise.Number < next.Number))
                next = promise;
        }

        return next;
    }

    private sealed class Promise(Component owner, Action call, float interval, long number)
    {
        public readonly Component Owner = owner;
        public readonly Action Call = call;
        public readonly float Interval = interval;
        public readonly long Number = number;
        public double Due;
        public bool IsOver;
    }
}
