using System.Diagnostics;
using SDL;

namespace Engine;

/// <summary>The game's window on the desktop. See also GameWindow.Events.cs.</summary>
public sealed unsafe partial class GameWindow : IDisposable
{
    private const double QuietAfter = 10; // Seconds.

    private readonly App _app;
    private readonly SDL_Window* _window;
    private readonly DrawTarget _target;
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly CursorShapes _cursors = new();
    private readonly bool _isFrugal;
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
        Require(SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        XErrors.Listen();
        const SDL_WindowFlags Any = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

        GlTarget.Prepare();
        SDL_Window* window = noOpenGl ? null : SDL3.SDL_CreateWindow(app.Settings.Title, width, height, Any | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        DrawTarget? target = window == null ? null : GlTarget.Open(window);
        if (target == null)
        {
            if (window != null)
                SDL3.SDL_DestroyWindow(window);
            window = SDL3.SDL_CreateWindow(app.Settings.Title, width, height, Any);
            Require(window != null);
            target = new RasterTarget(window);
        }

        _window = window;
        _title = app.Settings.Title;
        _target = target;
        SDL3.SDL_SetWindowMinimumSize(_window, 320, 180);
        app.AttentionWanted += () => SDL3.SDL_FlashWindow(_window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        IsAccelerated = target is GlTarget;
        _isFrugal = !IsAccelerated || !Sampling.HasCard;
        MostFramesPerSecond = _isFrugal ? 60 : 120;
        if (_isFrugal)
            app.Backdrop = new Backdrop(target.MakeLike);
        if (app.Settings.IsScripted)
            return; // Sounds must end by its own clock, and the player's clipboard is none of its business.
        app.Clipboard = new DesktopClipboard();
        app.AudioOutput = new SdlAudioOutput(app.Mixer);
    }

    public bool IsAccelerated { get; }

    /// <summary>
    /// Where the screen doesn't set the pace. Without a graphics card, each frame costs the processor dear: half of them must do
    /// while the player only looks on.
    /// </summary>
    public int MostFramesPerSecond { get; set; }

    public bool IsFullScreen
    {
        get => SDL3.SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set => SDL3.SDL_SetWindowFullscreen(_window, value);
    }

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
        bool isQuiet = _isFrugal && now - _lastEvent > QuietAfter;
        double spare = (isQuiet ? 2.0 : 1.0) / MostFramesPerSecond - (_clock.Elapsed.TotalSeconds - now);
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
    }

    public void Dispose()
    {
        _cursors.Dispose();
        _app.Backdrop?.Dispose();
        _app.Backdrop = null;
        _target.Dispose();
        SDL3.SDL_DestroyWindow(_window);
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private void ShowCursor() => _cursors.Show(_app.Cursor, _app.Screen.Scale);

    private static void Require(bool isDone)
    {
        if (!isDone)
            throw new NoWindowException(SDL3.SDL_GetError() ?? "");
    }
}

public sealed class NoWindowException(string reason) : Exception(reason);
