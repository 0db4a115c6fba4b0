using SDL;
using SkiaSharp;

namespace Engine;

/// <summary>Shows the game's own mouse cursors, as large as suits the window. Each is painted once for each size, and then kept.</summary>
internal sealed unsafe class CursorCache : IDisposable
{
    private readonly Dictionary<(Art Art, int Size, float Density), nint> _cursors = [];
    private (Art? Art, int Size, float Density) _shown;

    /// <param name="art">Null for the desktop's own cursor.</param>
    /// <param name="scale">Size of a canvas unit in the desktop's units, in which windows and cursors are measured.</param>
    /// <param name="density">Pixels for each of the desktop's units.</param>
    public void Show(Art? art, float scale, float density)
    {
        int size = (int)MathF.Round(Math.Clamp(scale, 1, 2) * 4);
        if (_shown == (art, size, density))
            return;
        _shown = (art, size, density);
        SDL3.SDL_SetCursor(art == null ? SDL3.SDL_GetDefaultCursor() : Get(art, size, density));
    }

    public void Dispose()
    {
        foreach (nint cursor in _cursors.Values)
            SDL3.SDL_DestroyCursor((SDL_Cursor*)cursor);
        _cursors.Clear();
    }

    private SDL_Cursor* Get(Art art, int size, float density)
    {
        if (_cursors.TryGetValue((art, size, density), out nint known))
            return (SDL_Cursor*)known;

        float scale = size / 4f * Screen.CanvasPerUnit / art.PixelsPerUnit;
        SDL_Surface* picture = Paint(art, scale);
        if (density > 1)
        {
            SDL_Surface* sharp = Paint(art, scale * density);
            SDL3.SDL_AddSurfaceAlternateImage(picture, sharp);
            SDL3.SDL_DestroySurface(sharp);
        }

        (float x, float y) = art.Entry.Hot is [int hotX, int hotY] ? (hotX * scale, hotY * scale) : (0, 0);
        SDL_Cursor* cursor = SDL3.SDL_CreateColorCursor(picture, (int)x, (int)y);
        SDL3.SDL_DestroySurface(picture);
        _cursors[(art, size, density)] = (nint)cursor;
        return cursor;
    }

    private static SDL_Surface* Paint(Art art, float scale)
    {
        var info = new SKImageInfo((int)(art.Image.Width * scale), (int)(art.Image.Height * scale), SKColorType.Bgra8888, SKAlphaType.Unpremul);
        SDL_Surface* surface = SDL3.SDL_CreateSurface(info.Width, info.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        using var pixels = new SKPixmap(info, surface->pixels, surface->pitch);
        art.Image.ScalePixels(pixels, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return surface;
    }
}
