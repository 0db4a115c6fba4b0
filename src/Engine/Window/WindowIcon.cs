using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Engine;

/// <summary>Sets the window's icon, in all sizes that desktops use for titles, taskbars and lists of windows.</summary>
internal static unsafe class WindowIcon
{
    private const int StandardSize = 32; // Desktops take this one, unless the player has chosen larger letters.

    private static readonly int[] _small = [16, 24, StandardSize], _large = [48, 64, 128, 256];

    public static void Show(SDL_Window* window, AppSettings settings)
    {
        List<SKBitmap> pictures = [.. Read(settings.SmallIcon, _small), .. Read(settings.Icon, _large)];
        if (pictures.Count > 0 && !SetOnX11(window, pictures))
            SetElsewhere(window, pictures);
        pictures.ForEach(picture => picture.Dispose());
    }

    /// <summary>Reads an icon and returns it in each of these sizes, in pixels. Returns none if there is no such file: a game can do without.</summary>
    private static IEnumerable<SKBitmap> Read(string file, int[] sizes)
    {
        using SKBitmap? drawn = File.Exists(file) ? SKBitmap.Decode(file) : null;
        foreach (int size in drawn == null ? [] : sizes)
        {
            var picture = new SKBitmap(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Unpremul));
            drawn!.ScalePixels(picture, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            yield return picture;
        }
    }

    private static void SetElsewhere(SDL_Window* window, List<SKBitmap> pictures)
    {
        SDL_Surface* icon = null;
        foreach (SKBitmap picture in pictures.OrderByDescending(picture => picture.Width == StandardSize))
        {
            SDL_Surface* surface = SDL3.SDL_CreateSurfaceFrom(picture.Width, picture.Height,
                SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
            if (icon == null)
            {
                icon = surface;
                continue;
            }

            SDL3.SDL_AddSurfaceAlternateImage(icon, surface);
            SDL3.SDL_DestroySurface(surface); // The icon still holds the picture.
        }

        SDL3.SDL_SetWindowIcon(window, icon);
        SDL3.SDL_DestroySurface(icon);
    }

    /// <summary>Sets the icon on an X desktop, in all sizes; SDL would set only one. Returns false on other desktops, and does nothing there.</summary>
    private static bool SetOnX11(SDL_Window* window, List<SKBitmap> pictures)
    {
        const nuint Cardinal = 6; // A type that every X server knows by this number.
        const int Bits = 32, Replace = 0;
        SDL_PropertiesID known = SDL3.SDL_GetWindowProperties(window);
        nint display = SDL3.SDL_GetPointerProperty(known, SDL3.SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0 || !NativeLibrary.TryLoad("libX11.so.6", out nint library)
            || !NativeLibrary.TryGetExport(library, "XInternAtom", out nint name) || !NativeLibrary.TryGetExport(library, "XChangeProperty", out nint change))
            return false;

        var nameOf = (delegate* unmanaged[Cdecl]<nint, byte*, int, nuint>)name;
        var set = (delegate* unmanaged[Cdecl]<nint, nuint, nuint, nuint, int, int, nuint*, int, int>)change;
        nuint[] data = [.. pictures.SelectMany(picture =>
            (nuint[])[(nuint)picture.Width, (nuint)picture.Height, .. MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan())])];
        fixed (byte* icon = "_NET_WM_ICON"u8)
        fixed (nuint* numbers = data)
            _ = set(display, (nuint)SDL3.SDL_GetNumberProperty(known, SDL3.SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0),
                nameOf(display, icon, 0), Cardinal, Bits, Replace, numbers, data.Length);
        return true;
    }
}
