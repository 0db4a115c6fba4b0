using SDL;
using SkiaSharp;

namespace Engine;

/// <summary>Draws the window's picture, with the graphics card or in memory.</summary>
internal abstract class DrawTarget : IDisposable
{
    /// <summary>
    /// Whether the graphics card has lost its memory, as after a driver's reset. Nothing is shown then until another target replaces this one.
    /// </summary>
    public virtual bool IsLost => false;

    /// <summary>Begins a frame and returns the canvas on which to draw it. The size is that of the window, in pixels.</summary>
    public abstract SKCanvas Begin(int width, int height);

    /// <summary>Shows the frame that was drawn.</summary>
    public abstract void Present();

    /// <summary>Frees memory of the graphics card that holds pictures which the game has released.</summary>
    public virtual void ReleasePictures() { }

    public abstract void Dispose();
}

/// <summary>Draws in memory, for machines without a graphics card.</summary>
internal sealed unsafe class RasterTarget(SDL_Window* window) : DrawTarget
{
    private readonly SDL_Window* _window = window;
    private SKSurface? _surface;
    private (nint Pixels, int Width, int Height, int Pitch) _memory; // The window's own memory, in which the surface draws.

    public override SKCanvas Begin(int width, int height)
    {
        SDL_Surface* surface = SDL3.SDL_GetWindowSurface(_window);
        if (surface == null)
            throw new InvalidOperationException($"no way to draw in this window: {SDL3.SDL_GetError()}");
        (nint, int, int, int) memory = (surface->pixels, surface->w, surface->h, surface->pitch);
        if (_surface != null && memory == _memory)
            return _surface.Canvas;
        _memory = memory; // The window may get other memory, as when its size changes.
        _surface?.Dispose();
        var info = new SKImageInfo(surface->w, surface->h, SKColorType.Bgra8888, SKAlphaType.Premul);
        _surface = SKSurface.Create(info, surface->pixels, surface->pitch);
        return _surface.Canvas;
    }

    public override void Present() => SDL3.SDL_UpdateWindowSurface(_window);

    /// <summary>Makes a surface with the window's pixel format that isn't shown itself, for the <see cref="Backdrop"/>.</summary>
    public static SKSurface MakeSurface(int width, int height) =>
        SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));

    public override void Dispose() => _surface?.Dispose();
}
