namespace Engine;

/// <summary>
/// The running game: one frame after the other, in one order. A window or a script
/// drives it.
/// </summary>
public sealed partial class App : IDisposable
{
    private readonly MainThread _mainThread = new();
    private readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    private float _stepDebt;

    public App(AppSettings settings)
    {
        NativeMemory.GiveBackEarly();
        Settings = settings;
        Title = settings.Title;
        Current = this;
        SynchronizationContext.SetSynchronizationContext(_mainThread);
        Time = new Time(settings.Today);
        Random = new Random(settings.Seed);
        Life = new Life(this);
        Routines = new Routines(this);
        Calls = new Calls(this);
        Tweens = new Tweens(this);
        Scenes = new Scenes(this);
        Physics = new Physics(this);
        Preferences = new Preferences(settings.SaveFolder);
        Pointer = new Pointer(this);
        Keyboard = new Keyboard(this);
        AudioOutput = new SilentAudioOutput(Mixer);
    }

    /// <summary>For static helpers; components have their own way to it.</summary>
    public static App Current { get; private set; } = null!;

    public AppSettings Settings { get; }
    public Time Time { get; }
    public Scenes Scenes { get; }

    /// <summary>Of the window.</summary>
    public string Title { get; set; }

    /// <summary>All chance in the game comes from here, so that a script can play the same game twice.</summary>
    public Random Random { get; }

    /// <summary>The player asked to leave, or the game did.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>Told when code of the game failed. The game goes on; tests fail.</summary>
    public event Action<object?, Exception>? Failed;

    /// <summary>All of a frame has happened, and nobody has seen it yet. Told once more when the game ends by itself.</summary>
    public event Action? FrameUpdated;

    /// <summary>The last that is told. For what outlives all objects, such as open files; what is worth saving was saved before.</summary>
    public event Action? Ended;

    internal Life Life { get; }
    internal Routines Routines { get; }
    internal Calls Calls { get; }
    internal Tweens Tweens { get; }
    internal bool IsFrameEnding { get; private set; }

    public void Quit() => HasQuit = true;

    /// <summary>Runs something on the game's thread, at the beginning of the next frame.</summary>
    public void Post(Action call) => _mainThread.Post(static state => ((Action)state!)(), call);

    /// <summary>One frame, up to the point where it can be drawn. <see cref="EndFrame"/> follows.</summary>
    public void BeginFrame(float seconds)
    {
        Time.Advance(seconds);
        AudioOutput.Update(seconds);
        _mainThread.RunPending(this);
        Scenes.Change();
        Life.StartNew();
        Keyboard.Advance();
        Pointer.Advance();
        Life.StartNew();
        AdvancePhysics();
        Life.Frames.Call(this, static component => component.EachFrame());
        Calls.Advance();
        Routines.Advance();
        Tweens.Advance();
        Life.LateFrames.Call(this, static component => component.EachFrameLate());
        FrameUpdated?.Invoke();
    }

    public void EndFrame()
    {
        IsFrameEnding = true;
        Routines.Advance();
        IsFrameEnding = false;
        Life.Sweep();
        if (!Settings.IsScripted)
            Scenes.ReleaseOldPictures();
    }

    /// <summary>Tells everybody that the game ends, and closes it.</summary>
    public void Dispose()
    {
        foreach (Component component in AllComponents())
            Guard(component, static c => c.Quitting());
        Scenes.LeaveAll();
        FrameUpdated?.Invoke();
        Abandon();
    }

    /// <summary>Leaves the game as a killed process does: nobody in it is told.</summary>
    internal void Abandon()
    {
        Ended?.Invoke();
        AudioOutput.Dispose();
        Web.Dispose();
        SynchronizationContext.SetSynchronizationContext(_contextBefore);
    }

    internal void RaiseFocusChanged(bool hasFocus)
    {
        IsInFront = hasFocus;
        foreach (Component component in AllComponents())
            Guard(component, c => c.FocusChanged(hasFocus));
    }

    internal void RaisePauseChanged(bool isPaused)
    {
        foreach (Component component in AllComponents())
            Guard(component, c => c.PauseChanged(isPaused));
    }

    /// <summary>Calls code of the game. One component's fault must not stop the others.</summary>
    internal void Guard(Component component, Action<Component> call)
    {
        try
        {
            call(component);
        }
        catch (Exception e)
        {
            Report(component, e);
        }
    }

    /// <summary>Tells all who listen, though one of them fails.</summary>
    internal void Raise<T>(Action<T>? listeners, T about)
    {
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(about);
            }
            catch (Exception e)
            {
                Report(listener.Target, e);
            }
        }
    }

    /// <summary>For code that goes on after a fault, as with the steps of a long start.</summary>
    public void Report(object? where, Exception exception)
    {
        Log.Write($"{(where is Component c ? $"{c.GetType().Name} of {c.Node}" : where)}: {exception}");
        Failed?.Invoke(where, exception);
    }

    /// <summary>Work off the main thread; a scripted game does it at once, so that it is the same each time.</summary>
    internal Task<T> RunInBackground<T>(Func<T> work)
    {
        if (!Settings.IsScripted)
            return Task.Run(work);
        try
        {
            return Task.FromResult(work());
        }
        catch (Exception e)
        {
            return Task.FromException<T>(e);
        }
    }

    private List<Component> AllComponents() =>
        [.. Scenes.Open.SelectMany(scene => scene.FindAll<Component>()).Where(component => component.Stage != LifeStage.New)];

    private void AdvancePhysics()
    {
        _stepDebt += Time.Delta;
        for (; _stepDebt >= Time.Step - 1e-5f; _stepDebt -= Time.Step)
        {
            Life.Steps.Call(this, static component => component.EachStep());
            Physics.Step();
        }
    }
}
