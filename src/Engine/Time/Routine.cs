namespace Engine;

/// <summary>
/// A coroutine: steps that a component runs over several frames. Start one with <see cref="Component.Run"/>. Other routines can wait for its end.
/// </summary>
public sealed class Routine : Wait
{
    private readonly StepRunner _runner;

    internal Routine(Component owner, IEnumerator<Wait?> steps)
    {
        Owner = owner;
        _runner = new StepRunner(steps);
    }

    public bool IsRunning => !_runner.IsDone && !IsStopped;

    /// <summary>Whether the routine has ended because its steps have thrown an exception.</summary>
    public bool HasFailed { get; internal set; }

    internal Component Owner { get; }
    internal bool IsStopped { get; private set; }

    /// <summary>Ends the routine at the point where it waits. If its own steps call this, they still run up to their next <c>yield return</c>.</summary>
    public void Stop() => IsStopped = true;

    internal override bool IsOver(App app) => !IsRunning;

    internal void Advance(App app)
    {
        if (!IsStopped)
            _runner.Advance(app);
        if (IsStopped)
            _runner.Stop();
    }
}

internal sealed class Routines(App app)
{
    private readonly List<Routine> _all = [];

    public Routine Start(Component owner, IEnumerator<Wait?> steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.IsDestroyed || !owner.Node.IsShown)
        {
            Log.Write($"{owner.GetType().Name} of {owner.Node} is hidden: its routine doesn't start");
            routine.Stop();
            return routine;
        }

        _all.Add(routine);
        owner.RoutineCount++;
        Advance(routine);
        return routine;
    }

    public void Advance()
    {
        int count = _all.Count;
        for (int i = 0; i < count; i++)
        {
            // Below an object that is being destroyed, no component is created or enabled any more. So its routines stop, too.
            if (Life.IsBeingDestroyed(_all[i].Owner))
                _all[i].Stop();
            Advance(_all[i]);
        }

        for (int i = _all.Count - 1; i >= 0; i--)
        {
            if (_all[i].IsRunning)
                continue;
            Advance(_all[i]); // If it has failed, or was stopped after its turn, its steps must still clean up.
            _all[i].Owner.RoutineCount--;
            _all.RemoveAt(i);
        }
    }

    public void StopAll(Component owner)
    {
        if (owner.RoutineCount == 0)
            return;
        foreach (Routine routine in _all)
        {
            if (routine.Owner == owner)
                routine.Stop();
        }
    }

    private void Advance(Routine routine)
    {
        try
        {
            routine.Advance(app);
        }
        catch (Exception e)
        {
            routine.Stop();
            routine.HasFailed = true;
            app.Report(routine.Owner, e);
        }
    }
}
