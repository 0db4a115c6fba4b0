namespace Engine;

/// <summary>
/// The running game. A window or a script calls <see cref="BeginFrame"/>, draws, and calls <see cref="EndFrame"/>, again and again. The other parts of this
/// class lie in files called App.*.cs, also in other folders.
/// </summary>
public sealed partial class App : IDisposable
{
    private readonly MainThread _mainThread = new();
    private readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    private float _unsimulatedTime;

    public App(AppSettings settings)
    {
        NativeMemory.ReturnFreedBlocks();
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
        PictureMemory = new PictureMemory(this);
        Physics = new Physics(this);
        Preferences = new Preferences(settings.SaveFolder);
        Pointer = new Pointer(this);
        Keyboard = new Keyboard(this);
        AudioOutput = new SilentAudioOutput(Mixer);
    }

    /// <summary>The running game, for static code. Components have a property <c>App</c> of their own.</summary>
    public static App Current { get; private set; } = null!;

    public AppSettings Settings { get; }
    public Time Time { get; }
    public Scenes Scenes { get; }

    /// <summary>The window's title.</summary>
    public string Title { get; set; }

    /// <summary>Source of all random numbers in the game. With the same <see cref="AppSettings.Seed"/>, a script repeats a game exactly.</summary>
    public Random Random { get; }

    /// <summary>Whether <see cref="Quit"/> was called, by the game or because the player closed the window. <see cref="GameWindow.Run"/> ends then.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>Raised when game code has thrown an exception, with what has failed, as in <see cref="Report"/>. The game goes on; tests fail.</summary>
    public event Action<object?, Exception>? Failed;

    /// <summary>
    /// Raised before each frame is drawn, when its game code has run, except for routines that wait for the drawing. <see cref="Dispose"/> raises it once more.
    /// </summary>
    public event Action? FrameUpdated;

    /// <summary>
    /// Raised last when the game closes. Listeners close files and stop threads, but must save nothing: tests that imitate a killed game raise it, too.
    /// </summary>
    public event Action? Ended;

    internal Life Life { get; }
    internal Routines Routines { get; }
    internal Calls Calls { get; }
    internal Tweens Tweens { get; }
    internal PictureMemory PictureMemory { get; }
    /// <summary>Whether the frame was drawn, and only routines that have waited for its end still run.</summary>
    internal bool IsFrameEnding { get; private set; }

    public void Quit() => HasQuit = true;

    /// <summary>Runs an action on the game's thread at the beginning of the next frame. Any thread can call this.</summary>
    public void Post(Action call) => _mainThread.Post(static state => ((Action)state!)(), call);

    /// <summary>
    /// Runs the game code of one frame: input, physics, components, routines and tweens. Then the frame can be drawn, and <see cref="EndFrame"/> must follow.
    /// </summary>
    /// <param name="seconds">Real time since the last frame; 0 while the window is minimised.</param>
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
        Life.StartNew(); // Timers and movements may have shown new objects, which are drawn in this frame already.
        Life.LateFrames.Call(this, static component => component.EachFrameLate());
        FrameUpdated?.Invoke();
    }

    /// <summary>Ends a frame: goes on with routines that have waited for it to be drawn, and removes destroyed objects.</summary>
    public void EndFrame()
    {
        IsFrameEnding = true;
        Routines.Advance();
        IsFrameEnding = false;
        Life.DestroyPending();
        PictureMemory.ReleaseIfFull();
    }

    /// <summary>Closes the game: calls <see cref="Component.Quitting"/> on all components that were created, and destroys all objects.</summary>
    public void Dispose()
    {
        foreach (Component component in CreatedComponents())
            Guard(component, static c => c.Quitting());
        Scenes.CloseAll();
        FrameUpdated?.Invoke();
        Abandon();
    }

    /// <summary>Closes the game without calling its components. Tests use this in place of <see cref="Dispose"/> to imitate a killed process.</summary>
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
        foreach (Component component in CreatedComponents())
            Guard(component, c => c.FocusChanged(hasFocus));
    }

    internal void RaisePauseChanged(bool isPaused)
    {
        foreach (Component component in CreatedComponents())
            Guard(component, c => c.PauseChanged(isPaused));
    }

    /// <summary>Calls a method of a component. An exception is reported and goes no further, so that other components still run.</summary>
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

    /// <summary>Calls all listeners of an event. If one throws an exception, that is reported, and the others are still called.</summary>
    /// <param name="listeners">The event; null if nothing listens to it.</param>
    /// <param name="about">What the listeners get.</param>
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

    /// <summary>Logs an exception and raises <see cref="Failed"/>. Game code that catches an exception and goes on calls this, too.</summary>
    /// <param name="where">The object or the name of what has failed, usually a component; null if there is neither, as for a static method.</param>
    public void Report(object? where, Exception exception)
    {
        Log.Write($"{(where is Component c ? $"{c.GetType().Name} of {c.Node}" : where)}: {exception}");
        Failed?.Invoke(where, exception);
    }

    /// <summary>Runs work on another thread. A scripted game waits for its end, so that it goes the same way each time.</summary>
    internal Task<T> RunInBackground<T>(Func<T> work)
    {
        Task<T> task = Task.Run(work);
        if (Settings.IsScripted)
            Task.WaitAny(task); // Unlike Wait, this doesn't throw what the work has thrown.
        return task;
    }

    private List<Component> CreatedComponents() =>
        [.. Scenes.Open.SelectMany(scene => scene.FindAll<Component>()).Where(component => component.Stage != LifeStage.New)];

    private void AdvancePhysics()
    {
        _unsimulatedTime += Time.Delta;
        for (; _unsimulatedTime >= Time.Step - 1e-5f; _unsimulatedTime -= Time.Step)
        {
            Life.Steps.Call(this, static component => component.EachStep());
            Physics.Step();
        }
    }
}
