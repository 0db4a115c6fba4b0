using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Engine;

/// <summary>Draws the window's picture, with the graphics card or in memory.</summary>
internal abstract class DrawTarget : IDisposable
{
    /// <summary>Begins a frame of this size, in pixels.</summary>
    public abstract SKCanvas Begin(int width, int height);

    /// <summary>Shows the frame that was drawn.</summary>
    public abstract void Present();

    /// <summary>Frees memory of the graphics card that holds pictures which the game has released.</summary>
    public virtual void ReleasePictures() { }

    public abstract void Dispose();
}

/// <summary>Draws with the graphics card, through OpenGL.</summary>
internal sealed unsafe class GlTarget : DrawTarget
{
    /// <summary>Names of OpenGL drivers that work without a graphics card. They take several times as long as <see cref="RasterTarget"/>.</summary>
    private static readonly string[] _softwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic", "Basic Render", "Software"];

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

    /// <summary>Sets what OpenGL needs of a window. Must be called before the window is created.</summary>
    public static void SetAttributes()
    {
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    /// <summary>Null if OpenGL doesn't work on this machine, or only without a graphics card.</summary>
    public static GlTarget? Open(SDL_Window* window)
    {
        int errors = XErrors.Count;
        SDL_GLContextState* gl = SDL3.SDL_GL_CreateContext(window);
        if (gl == null)
            return null;

        // The context must be current before the interface looks for its functions.
        GRContext? context = SDL3.SDL_GL_MakeCurrent(window, gl) && !_softwareRenderers.Any(Renderer().Contains) ? GRContext.CreateGl(GRGlInterface.Create()) : null;
        if (context != null && XErrors.Count == errors)
            return new GlTarget(window, gl, context);
        context?.Dispose();
        SDL3.SDL_GL_DestroyContext(gl);
        return null;
    }

    /// <summary>Shows a frame each time the screen refreshes. Very fast screens get one only every second time, or less often.</summary>
    /// <param name="rate">How often the screen refreshes in a second; 0 if unknown.</param>
    /// <returns>Limit of frames a second, a little above the screen's pace. It matters only if the driver doesn't wait for the screen.</returns>
    public static int MatchRefreshRate(float rate)
    {
        const float EnoughFrames = 120, Margin = 1.2f;
        int each = Math.Max(1, (int)MathF.Round(rate / EnoughFrames));
        SDL3.SDL_GL_SetSwapInterval(each);
        return (int)(rate / each * Margin);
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

    public override void Present()
    {
        _context.Flush();
        SDL3.SDL_GL_SwapWindow(_window);
    }

    public override void ReleasePictures() => _context.PurgeUnlockedResources(true); // Otherwise they would stay until the whole cache is full.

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
