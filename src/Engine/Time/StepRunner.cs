namespace Engine;

/// <summary>Runs the steps of a routine until they must wait, and goes on with them when the wait is over.</summary>
internal sealed class StepRunner(IEnumerator<Wait?> steps)
{
    private Wait? _wait;
    private long _frame = -1;

    public bool IsDone { get; private set; }

    public void Advance(App app)
    {
        while (!IsDone)
        {
            if (_wait != null && !_wait.IsOver(app))
                return;
            if (_wait == null && _frame == app.Time.Frame)
                return; // Waits for the next frame.

            if (!steps.MoveNext())
            {
                Stop();
                return;
            }

            _wait = steps.Current;
            _frame = app.Time.Frame;
            _wait?.Begin(app);
        }
    }

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        _wait?.Abandon();
        steps.Dispose();
    }
}
