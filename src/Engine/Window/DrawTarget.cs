using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Engine;

/// <summary>What the window's picture is drawn on.</summary>
internal abstract class DrawTarget : IDisposable
{
    /// <summary>Made anew when the size has changed.</summary>
    public abstract SKCanvas Begin(int width, int height);

    public abstract void Show();

    /// <summary>Gives back what it has kept of pictures that are gone.</summary>
    public virtual void Forget() { }

    public abstract void Dispose();
}

/// <summary>Draws with the graphics card, through OpenGL.</summary>
internal sealed unsafe class GlTarget : DrawTarget
{
    /// <summary>What calls itself so has no card and computes its pictures, which takes it several times as long as <see cref="RasterTarget"/>.</summary>
    private static readonly string[] _withoutCard = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic", "Basic Render", "Software"];

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _gl;
    private readonly GRContext _context;
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;

    private GlTarget(SDL_Window* window, SDL_GLContextState* gl, GRContext context)
    {
        _window = window;
        _gl = gl;
        _context = context;
        SDL3.SDL_GL_SetSwapInterval(1);
    }

    /// <summary>What a window needs before it is made.</summary>
    public static void Prepare()
    {
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    /// <summary>Null if this machine can't.</summary>
    public static GlTarget? Open(SDL_Window* window)
    {
        int errors = XErrors.Count;
        SDL_GLContextState* gl = SDL3.SDL_GL_CreateContext(window);
        if (gl == null)
            return null;

        // The context must be current before the interface looks for its functions.
        GRContext? context = SDL3.SDL_GL_MakeCurrent(window, gl) && !_withoutCard.Any(Renderer().Contains) ? GRContext.CreateGl(GRGlInterface.Create()) : null;
        if (context != null && XErrors.Count == errors)
            return new GlTarget(window, gl, context);
        context?.Dispose();
        SDL3.SDL_GL_DestroyContext(gl);
        return null;
    }

    /// <summary>Waits for each picture of the screen, or only for each second one where they come faster than anybody needs.</summary>
    /// <param name="rate">How many pictures the screen shows in a second; 0 if it doesn't tell.</param>
    /// <returns>More frames a second than there can be, unless the driver doesn't wait at all.</returns>
    public static int Follow(float rate)
    {
        const float Plenty = 120, Beyond = 1.2f;
        int each = Math.Max(1, (int)MathF.Round(rate / Plenty));
        SDL3.SDL_GL_SetSwapInterval(each);
        return (int)(rate / each * Beyond);
    }

    public override SKCanvas Begin(int width, int height)
    {
        if (_surface == null || _target!.Width != width || _target.Height != height)
        {
            const uint Rgba8 = 0x8058;
            _surface?.Dispose();
            _target?.Dispose();
            _target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
            _surface = SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
                ?? throw new InvalidOperationException("no surface to draw on");
        }

        return _surface.Canvas;
    }

    public override void Show()
    {
        _context.Flush();
        SDL3.SDL_GL_SwapWindow(_window);
    }

    public override void Forget() => _context.PurgeUnlockedResources(true); // Or they would fill the whole cache.

    public override void Dispose()
    {
        _surface?.Dispose();
        _target?.Dispose();
        _context.Dispose();
        SDL3.SDL_GL_DestroyContext(_gl);
    }

    private static string Renderer()
    {
        const uint Name = 0x1F01;
        var ask = (delegate* unmanaged<uint, byte*>)SDL3.SDL_GL_GetProcAddress("glGetString");
        return ask == null ? "" : Marshal.PtrToStringUTF8((nint)ask(Name)) ?? "";
    }
}

/// <summary>Draws into memory, where there is no graphics card.</summary>
internal sealed unsafe class RasterTarget(SDL_Window* window) : DrawTarget
{
    private readonly SDL_Window* _window = window;
    private SKSurface? _surface;
    private (nint Pixels, int Width, int Height, int Pitch) _memory; // That the surface lies in.

    public override SKCanvas Begin(int width, int height)
    {
        SDL_Surface* surface = SDL3.SDL_GetWindowSurface(_window);
        if (surface == null)
            throw new InvalidOperationException($"no way to draw in this window: {SDL3.SDL_GetError()}");
        (nint, int, int, int) memory = (surface->pixels, surface->w, surface->h, surface->pitch);
        if (_surface != null && memory == _memory)
            return _surface.Canvas;
        _memory = memory; // It may move, as when the window's size changes.
        _surface?.Dispose();
        var info = new SKImageInfo(surface->w, surface->h, SKColorType.Bgra8888, SKAlphaType.Premul);
        _surface = SKSurface.Create(info, surface->pixels, surface->pitch);
        return _surface.Canvas;
    }

    public override void Show() => SDL3.SDL_UpdateWindowSurface(_window);

    /// <summary>Another picture of its kind, for what needn't be drawn each time.</summary>
    public static SKSurface MakeLike(int width, int height) =>
        SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));

    public override void Dispose() => _surface?.Dispose();
}
