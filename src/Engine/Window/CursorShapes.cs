using SDL;
using SkiaSharp;

namespace Engine;

/// <summary>Shows the game's own cursors, each made once for a size of the window.</summary>
internal sealed unsafe class CursorShapes : IDisposable
{
    private readonly Dictionary<(Art Art, int Size), nint> _made = [];
    private Art? _shown;
    private int _size;

    public void Show(Art? art, float scale)
    {
        int size = (int)MathF.Round(Math.Clamp(scale, 1, 2) * 4);
        if (art == _shown && size == _size)
            return;
        _shown = art;
        _size = size;
        SDL3.SDL_SetCursor(art == null ? SDL3.SDL_GetDefaultCursor() : Get(art, size));
    }

    public void Dispose()
    {
        foreach (nint cursor in _made.Values)
            SDL3.SDL_DestroyCursor((SDL_Cursor*)cursor);
        _made.Clear();
    }

    private SDL_Cursor* Get(Art art, int size)
    {
        if (_made.TryGetValue((art, size), out nint known))
            return (SDL_Cursor*)known;

        float scale = size / 4f * Screen.CanvasPerUnit / art.PixelsPerUnit;
        using var picture = new SKBitmap(new SKImageInfo((int)(art.Image.Width * scale), (int)(art.Image.Height * scale), SKColorType.Bgra8888, SKAlphaType.Unpremul));
        art.Image.ScalePixels(picture.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        SDL_Surface* surface = SDL3.SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        (float x, float y) = art.Entry.Hot is [int hotX, int hotY] ? (hotX * scale, hotY * scale) : (0, 0);
        SDL_Cursor* cursor = SDL3.SDL_CreateColorCursor(surface, (int)x, (int)y);
        SDL3.SDL_DestroySurface(surface);
        _made[(art, size)] = (nint)cursor;
        return cursor;
    }
}
