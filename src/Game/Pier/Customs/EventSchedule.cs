namespace Quor_Common.EyesBlade;

/// <summary>
/// What the yard has promised to do, and when. It is counted apart from the frames, so the same pushes come to the same end on every machine.
/// </summary>
internal sealed class EventSchedule
{
    private readonly List<Entry> _entries = []; // By time; what falls on the same moment, as it was promised.

    public double Now { get; private set; }

    /// <summary>Nothing is to come but what goes on for ever.</summary>
    public bool IsIdle => !_entries.Exists(entry => !entry.IsEndless);

    /// <summary>How long until the next thing of those that go on for ever.</summary>
    public double SecondsToRepeating => (_entries.Find(entry => entry.IsEndless)?.Time ?? double.MaxValue) - Now;

    /// <param name="owner">Whose business it is; see <see cref="Cancel"/>.</param>
    public void After(double seconds, Box? owner, Action act, bool isEndless = false)
    {
        double time = Now + seconds;
        int place = _entries.Count;
        while (place > 0 && _entries[place - 1].Time > time)
            place--;
        _entries.Insert(place, new Entry(time, owner, act, isEndless));
    }

    public void Cancel(Box owner) => _entries.RemoveAll(entry => entry.Owner == owner);

    public void Clear() => _entries.Clear();

    /// <summary>Does what comes next, if it comes before then.</summary>
    public bool RunNext(double until)
    {
        if (_entries.Count == 0 || _entries[0].Time > until)
            return false;
        Entry next = _entries[0];
        _entries.RemoveAt(0);
        Now = next.Time;
        next.Act();
        return true;
    }

    public void SetTime(double time) => Now = time;

    private sealed record Entry(double Time, Box? Owner, Action Act, bool IsEndless);
}
