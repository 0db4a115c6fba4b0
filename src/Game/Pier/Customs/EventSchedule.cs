namespace Quor_Common.EyesBlade;

/// <summary>
/// Schedules what will happen on the board of Held at Customs, such as the end of a movement, by a clock of its own. The order of events doesn't depend on
/// the frame rate, so the same pushes have the same result on every computer.
/// </summary>
internal sealed class EventSchedule
{
    private readonly List<Entry> _entries = []; // By time; those of the same moment in the order in which they were added.

    /// <summary>Seconds on the schedule's own clock, which begins at 0. <see cref="RunNext"/> and <see cref="SetTime"/> move it on.</summary>
    public double Now { get; private set; }

    /// <summary>Whether no event is left, apart from repeating ones.</summary>
    public bool IsIdle => !_entries.Exists(entry => !entry.IsRepeating);

    /// <summary>Seconds until the next event that was added as repeating, such as a lamp's flash. Practically infinite if there is none.</summary>
    public double SecondsToRepeating => (_entries.Find(entry => entry.IsRepeating)?.Time ?? double.MaxValue) - Now;

    /// <summary>Calls <paramref name="act"/> once, after this many seconds of the schedule's clock.</summary>
    /// <param name="owner">Piece to which the event belongs. <see cref="Cancel"/> drops all events of a piece. Null if it belongs to none.</param>
    /// <param name="isRepeating">
    /// True for events that come again and again, such as a lamp's flash, so that <see cref="IsIdle"/> ignores them. This alone repeats nothing:
    /// <paramref name="act"/> must add the next event.
    /// </param>
    public void After(double seconds, Box? owner, Action act, bool isRepeating = false)
    {
        double time = Now + seconds;
        int place = _entries.Count;
        while (place > 0 && _entries[place - 1].Time > time)
            place--;
        _entries.Insert(place, new Entry(time, owner, act, isRepeating));
    }

    /// <summary>Drops all events that were added with this piece as their owner.</summary>
    public void Cancel(Box owner) => _entries.RemoveAll(entry => entry.Owner == owner);

    public void Clear() => _entries.Clear();

    /// <summary>Carries out the next event, and sets the clock to its time.</summary>
    /// <param name="until">Latest time of the event, in seconds on the schedule's own clock (<see cref="Now"/>).</param>
    /// <returns>False if no event is due until then. Then nothing changes, not even the clock.</returns>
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

    private sealed record Entry(double Time, Box? Owner, Action Act, bool IsRepeating);
}
