namespace Engine;

/// <summary>
/// What a routine can wait for: <c>yield return Wait.Seconds(1)</c>. <c>yield return null</c> waits for the next frame.
/// Routines, tweens and scene loads can be waited for too.
/// </summary>
public abstract class Wait
{
    /// <summary>Waits until the present frame was drawn; if it was already, until the next one was.</summary>
    public static Wait EndOfFrame => new FrameEnd();

    /// <summary>Waits for an amount of game time, which stands still during a pause.</summary>
    public static Wait Seconds(float seconds) => new Timer(seconds, false);

    public static Wait RealSeconds(float seconds) => new Timer(seconds, true);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    /// <summary>Waits until a task has ended, be it done, failed or cancelled.</summary>
    public static Wait For(Task task) => new Condition(() => task.IsCompleted);

    /// <summary>Runs other steps and waits for their end. They stop when the routine that waits for them is stopped.</summary>
    public static Wait For(IEnumerator<Wait?> steps) => new Steps(steps);

    /// <summary>Called once when the waiting begins.</summary>
    internal virtual void Begin(App app) { }

    internal abstract bool IsOver(App app);

    /// <summary>
    /// Called when the routine that waits here has stopped or ended. Only steps that were given to <see cref="For(IEnumerator{Wait?})"/> stop then; tweens,
    /// scene loads and other routines go on.
    /// </summary>
    internal virtual void Abandon() { }

    private sealed class Timer(float seconds, bool isReal) : Wait
    {
        private double _end;

        internal override void Begin(App app) => _end = Now(app) + seconds;

        // With a tolerance, because a sum of frame times hardly ever meets a round number exactly.
        internal override bool IsOver(App app) => Now(app) >= _end - 1e-6;

        private double Now(App app) => isReal ? app.Time.RealNow : app.Time.Now;
    }

    private sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool IsOver(App app) => condition();
    }

    private sealed class FrameEnd : Wait
    {
        private long _frame;

        internal override void Begin(App app) => _frame = app.IsFrameEnding ? app.Time.Frame + 1 : app.Time.Frame;

        internal override bool IsOver(App app) => app.IsFrameEnding && app.Time.Frame >= _frame;
    }

    private sealed class Steps(IEnumerator<Wait?> steps) : Wait
    {
        private readonly StepRunner _runner = new(steps);

        internal override void Begin(App app) => _runner.Advance(app);

        internal override bool IsOver(App app)
        {
            if (!_runner.IsDone)
                _runner.Advance(app);
            return _runner.IsDone;
        }

        internal override void Abandon() => _runner.Stop();
    }
}
