using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>
/// The game's window on the desktop, and the loop that runs the game. See also GameWindow.Drawing.cs, GameWindow.Events.cs and GameWindow.Placement.cs.
/// </summary>
public sealed unsafe partial class GameWindow : IDisposable
{
    private const double IdleAfter = 10; // Seconds without input.

    private readonly App _app;
    private SDL_Window* _window;
    private DrawTarget _target;
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly CursorCache _cursors = new();
    private double _lastFrameTime, _lastEventTime;
    private bool _isMinimised;
    private string _title = "";

    /// <param name="noOpenGl">Whether to draw in memory even if there is a graphics card.</param>
    /// <param name="width">In the desktop's units, like the height. With a <see cref="AppSettings.WindowFile"/>, the window usually gets another size.</param>
    /// <exception cref="NoWindowException">There is no desktop on which a window could open.</exception>
    public GameWindow(App app, bool noOpenGl = false, int width = 1280, int height = 720)
    {
        _app = app;
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
            // Without this variable, Wayland can't work and would print errors.
            SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "x11"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        if (OperatingSystem.IsLinux())
            // Otherwise pictures drawn in memory would also pass through an OpenGL without a graphics card, which is slow.
            SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        SDL3.SDL_SetAppMetadata(app.Settings.Title, null, app.Settings.DesktopName);
        Require(SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        XErrors.StartCounting();

        _placement = FindPlacement();
        GlTarget.SetAttributes();
        Open(width, height, noOpenGl);
        app.AttentionWanted += () => SDL3.SDL_FlashWindow(_window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        if (app.Settings.IsScripted)
            return; // A script has its own clock, by which sounds must end, and mustn't touch the player's clipboard.
        _handle = GCHandle.Alloc(this);
        SDL3.SDL_AddEventWatch(&AdvanceWhileDragged, GCHandle.ToIntPtr(_handle));
        app.Clipboard = new DesktopClipboard();
        app.AudioOutput = new SdlAudioOutput(app.Mixer);
    }

    /// <summary>Whether the graphics card draws.</summary>
    public bool IsAccelerated => _target is GlTarget;

    /// <summary>
    /// Limit of frames a second, for when the driver doesn't wait for the screen; <see cref="int.MaxValue"/> for none. Without a graphics card, it is halved
    /// after some seconds without input, to spare the processor. On fast screens, the window raises this limit.
    /// </summary>
    public int MaxFramesPerSecond { get; set; }

    /// <summary>Runs frames until <see cref="App.HasQuit"/> is set. That also happens when the system asks the game to end, as it does before a shutdown.</summary>
    public void Run()
    {
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal =>
        {
            signal.Cancel = true; // Otherwise the process would end before the game is saved.
            _app.Quit();
        });
        while (!_app.HasQuit)
            RunFrame();
    }

    /// <summary>
    /// Runs a frame for the time that has passed since the last one, then waits, so that there are no more than <see cref="MaxFramesPerSecond"/>.
    /// </summary>
    public void RunFrame()
    {
        double now = _clock.Elapsed.TotalSeconds;
        var passed = (float)(now - _lastFrameTime);
        _lastFrameTime = now;
        RunFrame(passed);
        bool isIdle = !IsAccelerated && now - _lastEventTime > IdleAfter;
        double spare = (isIdle ? 2.0 : 1.0) / MaxFramesPerSecond - (_clock.Elapsed.TotalSeconds - now);
        if (spare <= 0)
            return;
        if (isIdle)
            SDL3.SDL_WaitEventTimeout(null, (int)(spare * 1000)); // Any input ends the wait.
        else
            SDL3.SDL_DelayNS((ulong)(spare * 1e9));
    }

    /// <summary>
    /// Runs a frame of any length, with input, game code and picture. The caller sets the pace, but the graphics card may wait for the screen.
    /// </summary>
    public void RunFrame(float seconds)
    {
        ReplaceLostTarget();
        HandleEvents();
        SyncFullScreen();
        SavePlacementWhenSettled();
        Advance(seconds);
    }

    private void Advance(float seconds)
    {
        _isAdvancing = true;
        _app.BeginFrame(_isMinimised ? 0 : seconds);
        if (_title != _app.Title)
            SDL3.SDL_SetWindowTitle(_window, _title = _app.Title);
        if (_isMinimised)
        {
            SDL3.SDL_Delay(50); // There is nothing to draw, but replies from servers must still be handled.
        }
        else
        {
            int width, height;
            SDL3.SDL_GetWindowSizeInPixels(_window, &width, &height);
            _app.Draw(_target.Begin(width, height), width, height);
            _target.Present();
            if (_app.PictureMemory.HasReleased())
                _target.ReleasePictures();
            ShowCursor();
        }

        _app.EndFrame();
        _isAdvancing = false;
    }

    public void Dispose()
    {
        SavePlacement();
        if (_handle.IsAllocated)
        {
            SDL3.SDL_RemoveEventWatch(&AdvanceWhileDragged, GCHandle.ToIntPtr(_handle));
            _handle.Free();
        }

        _cursors.Dispose();
        _app.Backdrop?.Dispose();
        _app.Backdrop = null;
        _target.Dispose();
        SDL3.SDL_DestroyWindow(_window);
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private void ShowCursor()
    {
        float density = SDL3.SDL_GetWindowPixelDensity(_window);
        _cursors.Show(_app.Cursor, _app.Screen.Scale / density, density);
    }

    private static void Require(bool isDone)
    {
        if (!isDone)
            throw new NoWindowException(SDL3.SDL_GetError() ?? "");
    }
}

/// <summary>Thrown when no window can be opened. The message comes from SDL, so it is in English.</summary>
public sealed class NoWindowException(string reason) : Exception(reason);
