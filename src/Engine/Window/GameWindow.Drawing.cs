// Opens the window with what draws in it, and replaces that when the graphics card has lost its memory.
using System.Diagnostics.CodeAnalysis;
using SDL;

namespace Engine;

public sealed unsafe partial class GameWindow
{
    private int _failedAttempts;
    private TimeSpan _dateToClock;

    /// <summary>Opens a window in which the graphics card draws. Without such a card, the game draws in memory, and the window shows that.</summary>
    /// <param name="noOpenGl">Whether to draw in memory even if there is a graphics card.</param>
    [MemberNotNull(nameof(_target))]
    private void Open(int width, int height, bool noOpenGl)
    {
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
        _target = target;
        _title = _app.Settings.Title;
        _wasFullScreen = _isTyping = false;
        ShowWindow();
        MaxFramesPerSecond = IsAccelerated ? 120 : 60;
        _app.Backdrop = IsAccelerated ? null : new Backdrop(RasterTarget.MakeSurface);
    }

    /// <summary>
    /// If the graphics card has lost its memory, or may have while the machine slept, prepares it anew for drawing. If it doesn't work again within some
    /// seconds, the game draws in memory from then on.
    /// </summary>
    private void ReplaceLostTarget()
    {
        const int MaxAttempts = 20, MillisecondsBetween = 100;
        if (_isMinimised)
            return; // Nothing is drawn now, and a new window wouldn't be minimised.
        bool hasSlept = HasSlept();
        if (!_target.IsLost && !(hasSlept && IsAccelerated))
        {
            _failedAttempts = 0;
            return;
        }

        _target.Dispose();
        while (_failedAttempts++ < MaxAttempts)
        {
            SDL3.SDL_Delay(MillisecondsBetween); // The driver may still be starting.
            if (GlTarget.Open(_window) is { } target)
            {
                _target = target;
                MatchRefreshRate();
                return;
            }
        }

        Log.Write("The graphics card doesn't come back. The game draws without it from now on.");
        SavePlacement();
        SDL_Window* before = _window;
        int width, height;
        SDL3.SDL_GetWindowSize(before, &width, &height);
        Open(width, height, noOpenGl: true);
        SDL3.SDL_DestroyWindow(before);
    }

    /// <summary>
    /// Whether the machine has probably slept since the last call: the date went on, but the clock stood still. Some graphics cards lose their memory then
    /// without telling. Always false on Windows, where the clock goes on.
    /// </summary>
    private bool HasSlept()
    {
        TimeSpan difference = (_app.Time.Today - DateTime.UnixEpoch) - _clock.Elapsed, before = _dateToClock;
        _dateToClock = difference;
        return before != default && difference - before > TimeSpan.FromSeconds(10);
    }
}
