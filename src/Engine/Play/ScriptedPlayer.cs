using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Plays the real game by pointer and keys, on a virtual clock: faster than real time and the same each time. It needs no window, but
/// can play in a real one. Tests, pictures for review and the checks of levels all play through it.
/// Each action returns when it is over. Objects are named as in scenes: <c>Handle</c>, or by a path, <c>Door/Handle</c>, for one anywhere within a Door.
/// </summary>
public sealed partial class ScriptedPlayer : IDisposable
{
    private const float FrameTime = 1 / 60f;
    private const int FramesForPicture = 8; // Only each eighth frame is drawn in a window, because drawing takes longer than playing.

    private readonly Func<App> _start;
    private readonly Func<App, GameWindow>? _openWindow;
    private readonly List<Exception> _faults = [];
    private GameWindow? _window;
    private int _frames;

    /// <param name="start">Starts the game as a player's double click does; called again by <see cref="Restart"/>.</param>
    /// <param name="openWindow">Opens a window in which the game can be watched. Null to play without one.</param>
    public ScriptedPlayer(Func<App> start, Func<App, GameWindow>? openWindow = null)
    {
        _start = start;
        _openWindow = openWindow;
        App = null!;
        Begin();
    }

    public App App { get; private set; }

    /// <summary>Raised after <see cref="Restart"/>. A listener can lead the new game to the place where the script goes on.</summary>
    public event Action? Restarted;

    /// <summary>Raised before each tap and drag, with the points on the screen, in units from its middle, where it begins and ends.</summary>
    public event Action<Vector2, Vector2>? Touching;

    /// <summary>How long the player waits for something before giving up with a <see cref="TimeoutException"/>, in seconds of the virtual clock.</summary>
    public float TimeoutSeconds { get; set; } = 30;

    /// <summary>How long a drag takes from one point to the next, in seconds.</summary>
    public float DragSeconds { get; set; } = 0.3f;

    /// <summary>The exceptions that the game's code has thrown since the last call of this method.</summary>
    public IReadOnlyList<Exception> TakeFaults()
    {
        Exception[] faults = [.. _faults];
        _faults.Clear();
        return faults;
    }

    public void Frame()
    {
        if (_window != null && _frames++ % FramesForPicture == 0)
        {
            _window.RunFrame(FrameTime);
            return;
        }

        App.BeginFrame(FrameTime);
        App.EndFrame();
    }

    public void Wait(float seconds)
    {
        double end = App.Time.RealNow + seconds;
        while (App.Time.RealNow < end - 1e-6 && !App.HasQuit)
            Frame();
    }

    /// <summary>
    /// Runs the game until a condition is true. Throws a <see cref="TimeoutException"/> after <see cref="TimeoutSeconds"/>, by the game's clock, or if the
    /// game quits.
    /// </summary>
    /// <param name="what">What the player waits for, as the exception's message says it.</param>
    public void Until(Func<bool> isSo, string what = "what was expected")
    {
        double end = App.Time.RealNow + TimeoutSeconds;
        while (!isSo())
        {
            if (App.Time.RealNow > end || App.HasQuit)
                throw new TimeoutException($"waited {TimeoutSeconds} s in vain for {what}");
            Frame();
        }
    }

    /// <summary>
    /// Runs the game until the object of this name or path can be touched, and returns it. Throws a <see cref="TimeoutException"/> after
    /// <see cref="TimeoutSeconds"/>.
    /// </summary>
    public Node UntilTouchable(string name)
    {
        Node? found = null;
        try
        {
            Until(() => (found = FindTouchable(name)) != null);
        }
        catch (TimeoutException)
        {
            throw new TimeoutException($"waited {TimeoutSeconds} s in vain for {name}: {WhyNot(name)}");
        }

        return found!;
    }

    public void Tap(string name)
    {
        while (App.Pointer.IsSecondClick(TouchPoint(UntilTouchable(name))!.Value))
            Frame(); // Two taps by name are never meant as a double click.
        Tap(TouchPoint(UntilTouchable(name))!.Value);
    }

    public void Tap(Vector2 at)
    {
        Touching?.Invoke(at, at);
        App.Pointer.Move(at);
        App.Pointer.Press(at);
        Frame();
        Frame();
        App.Pointer.Release(at);
        Frame();
    }

    public void Drag(string name, string to) => Drag(TouchPoint(UntilTouchable(name))!.Value, PointOf(to));

    /// <summary>
    /// Drags from one point on the screen through all others, and lets go at the last one. The points are in units from the middle of the screen, which is 20
    /// units wide in landscape games; y goes up.
    /// </summary>
    public void Drag(Vector2 from, params ReadOnlySpan<Vector2> way)
    {
        Touching?.Invoke(from, way[^1]);
        App.Pointer.Move(from);
        App.Pointer.Press(from);
        Frame();
        int steps = (int)(DragSeconds / FrameTime);
        foreach (Vector2 to in way)
        {
            for (int i = 1; i <= steps; i++)
            {
                App.Pointer.Move(Vector2.Lerp(from, to, i / (float)steps));
                Frame();
            }

            from = to;
        }

        App.Pointer.Release(from);
        Frame();
    }

    public void Wheel(Vector2 at, float notches)
    {
        App.Pointer.Wheel(at, notches);
        Frame();
    }

    public void Press(Key key, KeyModifiers with = KeyModifiers.None)
    {
        App.Keyboard.Press(key, with);
        Frame();
    }

    /// <summary>Pauses and resumes the game, as when the player minimises its window for a moment.</summary>
    public void Minimise()
    {
        App.RaisePauseChanged(true);
        App.RaisePauseChanged(false);
    }

    public void Type(string text)
    {
        App.Keyboard.Type(text);
        Frame();
    }

    /// <summary>Saves what is on the screen now as a PNG.</summary>
    public void Look(string file)
    {
        using SKImage picture = App.TakeScreenshot();
        using SKData data = picture.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using FileStream stream = File.Create(file);
        data.SaveTo(stream);
    }

    /// <summary>Quits the game and starts it again with the same saved games.</summary>
    /// <param name="isKilled">Whether the game isn't told that it ends, as in a power cut.</param>
    public void Restart(bool isKilled = false)
    {
        End(isKilled);
        Begin();
        Restarted?.Invoke();
    }

    public void Dispose() => End(false);

    private void Begin()
    {
        App = _start();
        App.Failed += (_, fault) => _faults.Add(fault);
        _window = _openWindow?.Invoke(App);
        Frame();
    }

    private void End(bool isKilled)
    {
        _window?.Dispose();
        _window = null;
        if (isKilled)
            App.Abandon();
        else
            App.Dispose();
    }
}
