using SDL;
using SkiaSharp;

namespace Engine;

/// <summary>Opens the window where it was left, and follows what the player and the desktop do with it.</summary>
public sealed unsafe partial class GameWindow
{
    private const double PlaceSettlesAfter = 0.5; // Seconds. In between, the desktop has told only half of a change.

    private WindowPlace? _place;
    private double? _placeChanged;
    private bool _wasFullScreen;

    private bool HasMemory => _app.Settings.WindowFile != "";

    /// <summary>Not shown yet.</summary>
    private SDL_Window* Create(int width, int height, SDL_WindowFlags flags)
    {
        SDL_Window* window = SDL3.SDL_CreateWindow(_app.Settings.Title, _place?.Width ?? width, _place?.Height ?? height,
            flags | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (window != null && _place != null)
            SDL3.SDL_SetWindowPosition(window, _place.X, _place.Y);
        return window;
    }

    private void ShowFirst()
    {
        SDL3.SDL_SetWindowMinimumSize(_window, WindowPlace.LeastWidth, WindowPlace.LeastHeight);
        WindowIcon.Show(_window, _app.Settings);
        if (_place is { IsMaximised: true })
            SDL3.SDL_MaximizeWindow(_window);
        SDL3.SDL_ShowWindow(_window);
        _app.IsFullScreen = _place is { IsFullScreen: true };
    }

    /// <summary>The game, the keyboard and the desktop may all change it, and each sees what the others have done.</summary>
    private void FollowFullScreen()
    {
        if (_app.IsFullScreen != _wasFullScreen)
        {
            SDL3.SDL_SetWindowFullscreen(_window, _app.IsFullScreen);
            SDL3.SDL_SyncWindow(_window);
        }

        _app.IsFullScreen = _wasFullScreen = SDL3.SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
    }

    private WindowPlace? FindPlace()
    {
        if (!HasMemory)
            return null;
        WindowPlace? left = null;
        try
        {
            left = WindowPlace.Read(File.ReadAllText(_app.Settings.WindowFile));
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // It is the first time, or as good as that.
        }

        List<SKRectI> screens = Screens();
        return screens.Count > 0 ? WindowPlace.ToOpen(left, screens) : null;
    }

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

    private void KeepPlaceWhenSettled()
    {
        if (_placeChanged + PlaceSettlesAfter < _clock.Elapsed.TotalSeconds)
        {
            KeepPlace();
            FollowScreen(); // It may be another one.
        }
    }

    /// <summary>A card waits for the screen. If we waited too, some pictures would stay twice as long as others, and all that pans would jerk.</summary>
    private void FollowScreen()
    {
        SDL_DisplayMode* screen = IsAccelerated ? SDL3.SDL_GetCurrentDisplayMode(SDL3.SDL_GetDisplayForWindow(_window)) : null;
        if (screen != null)
            MaxFramesPerSecond = Math.Max(MaxFramesPerSecond, GlTarget.Follow(screen->refresh_rate));
    }

    private void KeepPlace()
    {
        _placeChanged = null;
        SDL_WindowFlags flags = SDL3.SDL_GetWindowFlags(_window);
        if (!HasMemory || flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return;
        bool isMaximised = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED), isFullScreen = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        WindowPlace? place = _place;
        if (place == null || !(isMaximised || isFullScreen))
        {
            int x, y, width, height, titleBar;
            SDL3.SDL_GetWindowPosition(_window, &x, &y);
            SDL3.SDL_GetWindowSize(_window, &width, &height);
            SDL3.SDL_GetWindowBordersSize(_window, &titleBar, null, null, null);
            place = new WindowPlace(x, y, width, height, titleBar);
        }

        place = place with { IsMaximised = isFullScreen ? place.IsMaximised : isMaximised, IsFullScreen = isFullScreen };
        if (place == _place)
            return;
        _place = place;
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
