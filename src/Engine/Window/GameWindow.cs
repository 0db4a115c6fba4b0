using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>The game's window on the desktop. See also GameWindow.Events.cs and GameWindow.Place.cs.</summary>
public sealed unsafe partial class GameWindow : IDisposable
{
    private const double QuietAfter = 10; // Seconds.

    private readonly App _app;
    private readonly SDL_Window* _window;
    private readonly DrawTarget _target;
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly CursorShapes _cursors = new();
    private double _last, _lastEvent;
    private bool _isMinimised;
    private string _title;

    /// <param name="noOpenGl">Draws in memory even where there is OpenGL.</param>
    /// <exception cref="NoWindowException">There is no desktop.</exception>
    public GameWindow(App app, bool noOpenGl = false, int width = 1280, int height = 720)
    {
        _app = app;
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
            SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "x11"u8, SDL_HintPriority.SDL_HINT_DEFAULT); // Wayland can't work without it, and would complain on the terminal.
        if (OperatingSystem.IsLinux())
            SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8, SDL_HintPriority.SDL_HINT_DEFAULT); // What is drawn in memory would go through an OpenGL that computes it all once more.
        SDL3.SDL_SetAppMetadata(app.Settings.Title, null, app.Settings.DesktopName);
        Require(SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        XErrors.Listen();

        _place = FindPlace();
        GlTarget.Prepare();
        SDL_Window* window = noOpenGl ? null : Create(width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        DrawTarget? target = window == null ? null : GlTarget.Open(window);
        if (target == null)
        {
            if (window != null)
                SDL3.SDL_DestroyWindow(window);
            window = Create(width, height, 0);
            Require(window != null);
            target = new RasterTarget(window);
        }

        _window = window;
        _title = app.Settings.Title;
        _target = target;
        ShowFirst();
        app.AttentionWanted += () => SDL3.SDL_FlashWindow(_window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        IsAccelerated = target is GlTarget;
        MaxFramesPerSecond = IsAccelerated ? 120 : 60;
        if (!IsAccelerated)
            app.Backdrop = new Backdrop(RasterTarget.MakeLike);
        if (app.Settings.IsScripted)
            return; // Sounds must end by its own clock, and the player's clipboard is none of its business.
        _self = GCHandle.Alloc(this);
        SDL3.SDL_AddEventWatch(&GoOnWhileHeld, GCHandle.ToIntPtr(_self));
        app.Clipboard = new DesktopClipboard();
        app.AudioOutput = new SdlAudioOutput(app.Mixer);
    }

    /// <summary>Whether a graphics card draws.</summary>
    public bool IsAccelerated { get; }

    /// <summary>
    /// Where the screen doesn't set the pace. Without a graphics card, each frame costs the processor dear: half of them must do
    /// while the player only looks on.
    /// </summary>
    public int MaxFramesPerSecond { get; set; }

    /// <summary>Plays until somebody leaves.</summary>
    public void Run()
    {
        while (!_app.HasQuit)
            RunFrame();
    }

    /// <summary>One frame, as long as the last one took.</summary>
    public void RunFrame()
    {
        double now = _clock.Elapsed.TotalSeconds;
        var passed = (float)(now - _last);
        _last = now;
        RunFrame(passed);
        bool isQuiet = !IsAccelerated && now - _lastEvent > QuietAfter;
        double spare = (isQuiet ? 2.0 : 1.0) / MaxFramesPerSecond - (_clock.Elapsed.TotalSeconds - now);
        if (spare <= 0)
            return;
        if (isQuiet)
            SDL3.SDL_WaitEventTimeout(null, (int)(spare * 1000)); // Whoever comes back is answered at once.
        else
            SDL3.SDL_DelayNS((ulong)(spare * 1e9));
    }

    /// <summary>One frame of any length: input, game, picture. Who calls this sets the pace.</summary>
    public void RunFrame(float seconds)
    {
        HandleEvents();
        FollowFullScreen();
        KeepPlaceWhenSettled();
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
            SDL3.SDL_Delay(50); // Only replies from servers still come in.
        }
        else
        {
            int width, height;
            SDL3.SDL_GetWindowSizeInPixels(_window, &width, &height);
            _app.Draw(_target.Begin(width, height), width, height);
            _target.Show();
            if (_app.Scenes.HasLeftPictures())
                _target.Forget();
            ShowCursor();
        }

        _app.EndFrame();
        _isAdvancing = false;
    }

    public void Dispose()
    {
        KeepPlace();
        if (_self.IsAllocated)
        {
            SDL3.SDL_RemoveEventWatch(&GoOnWhileHeld, GCHandle.ToIntPtr(_self));
            _self.Free();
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

public sealed class NoWindowException(string reason) : Exception(reason);
