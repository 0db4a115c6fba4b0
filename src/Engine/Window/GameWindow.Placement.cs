// Opens the window at its last size and position, keeps these for the next start, and follows changes of full screen and screen.
using SDL;
using SkiaSharp;

namespace Engine;

public sealed unsafe partial class GameWindow
{
    private const double SaveDelay = 0.5; // Seconds after the last event. The desktop reports one change in several events.

    private WindowPlacement? _placement;
    private double? _placementChanged;
    private bool _wasFullScreen;

    private bool SavesPlacement => _app.Settings.WindowFile != "";

    /// <summary>Creates the window at its saved size and position, if there are any. It is still hidden. Null if that fails.</summary>
    private SDL_Window* Create(int width, int height, SDL_WindowFlags flags)
    {
        SDL_Window* window = SDL3.SDL_CreateWindow(_app.Settings.Title, _placement?.Width ?? width, _placement?.Height ?? height,
            flags | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (window != null && _placement != null)
            SDL3.SDL_SetWindowPosition(window, _placement.X, _placement.Y);
        return window;
    }

    /// <summary>Shows the window for the first time, maximised or in full screen if it was closed like that.</summary>
    private void ShowWindow()
    {
        SDL3.SDL_SetWindowMinimumSize(_window, WindowPlacement.MinWidth, WindowPlacement.MinHeight);
        WindowIcon.Show(_window, _app.Settings);
        if (_placement is { IsMaximised: true })
            SDL3.SDL_MaximizeWindow(_window);
        SDL3.SDL_ShowWindow(_window);
        _app.IsFullScreen = _placement is { IsFullScreen: true };
    }

    /// <summary>
    /// Makes the window fill the screen or not, as <see cref="App.IsFullScreen"/> says. Then sets that property to what the window really is, because the
    /// desktop may have changed it, too.
    /// </summary>
    private void SyncFullScreen()
    {
        if (_app.IsFullScreen != _wasFullScreen)
        {
            SDL3.SDL_SetWindowFullscreen(_window, _app.IsFullScreen);
            SDL3.SDL_SyncWindow(_window);
        }

        _app.IsFullScreen = _wasFullScreen = SDL3.SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
    }

    /// <summary>Where to open the window: as it was saved, if that still suits the screens.</summary>
    /// <returns>Null if placements aren't saved, or no screen is known. Then the window opens at its usual size, where the desktop puts it.</returns>
    private WindowPlacement? FindPlacement()
    {
        if (!SavesPlacement)
            return null;
        WindowPlacement? saved = null;
        try
        {
            saved = WindowPlacement.Read(File.ReadAllText(_app.Settings.WindowFile));
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // There is no such file yet, or it can't be read: the window opens as at the first start.
        }

        List<SKRectI> screens = Screens();
        return screens.Count > 0 ? WindowPlacement.ForOpening(saved, screens) : null;
    }

    /// <summary>The part of each screen that is free for windows, in the desktop's units. The main screen comes first.</summary>
    private static List<SKRectI> Screens()
    {
        List<SKRectI> screens = [];
        using SDLArray<SDL_DisplayID>? all = SDL3.SDL_GetDisplays();
        for (int i = 0; i < all?.Count; i++)
        {
            SDL_Rect free;
            if (SDL3.SDL_GetDisplayUsableBounds(all[i], &free))
                screens.Insert(all[i] == SDL3.SDL_GetPrimaryDisplay() ? 0 : screens.Count, SKRectI.Create(free.x, free.y, free.w, free.h));
        }

        return screens;
    }

    private void SavePlacementWhenSettled()
    {
        if (_placementChanged + SaveDelay < _clock.Elapsed.TotalSeconds)
        {
            SavePlacement();
            MatchRefreshRate(); // The window may have moved to another screen, or a laptop has slowed its own to save power.
        }
    }

    /// <summary>
    /// Lets the graphics card wait for the screen, and raises the game's own limit of frames above that pace. If both waited, some frames would stay twice as
    /// long as others, and movements would jerk.
    /// </summary>
    private void MatchRefreshRate()
    {
        SDL_DisplayMode* screen = IsAccelerated ? SDL3.SDL_GetCurrentDisplayMode(SDL3.SDL_GetDisplayForWindow(_window)) : null;
        if (screen != null)
            MaxFramesPerSecond = Math.Max(MaxFramesPerSecond, GlTarget.MatchRefreshRate(screen->refresh_rate));
    }

    private void SavePlacement()
    {
        _placementChanged = null;
        SDL_WindowFlags flags = SDL3.SDL_GetWindowFlags(_window);
        if (!SavesPlacement || flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return;
        bool isMaximised = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED), isFullScreen = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        WindowPlacement? place = _placement;
        if (place == null || !(isMaximised || isFullScreen))
        {
            int x, y, width, height, titleBar;
            SDL3.SDL_GetWindowPosition(_window, &x, &y);
            SDL3.SDL_GetWindowSize(_window, &width, &height);
            SDL3.SDL_GetWindowBordersSize(_window, &titleBar, null, null, null);
            place = new WindowPlacement(x, y, width, height, titleBar);
        }

        place = place with { IsMaximised = isFullScreen ? place.IsMaximised : isMaximised, IsFullScreen = isFullScreen };
        if (place == _placement)
            return;
        _placement = place;
        try
        {
            File.WriteAllText(_app.Settings.WindowFile, place.Write());
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{_app.Settings.WindowFile} can't be written: {trouble.Message}");
        }
    }
}
