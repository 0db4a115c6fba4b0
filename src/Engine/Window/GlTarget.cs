using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Engine;

/// <summary>Draws with the graphics card, through OpenGL.</summary>
internal sealed unsafe class GlTarget : DrawTarget
{
    /// <summary>
    /// Parts of the names of OpenGL drivers that work without a graphics card. Such drivers take several times as long as <see cref="RasterTarget"/>.
    /// </summary>
    private static readonly string[] _softwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic", "Basic Render", "Software"];

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _gl;
    private readonly GRContext _context;
    private readonly delegate* unmanaged<uint> _readResetStatus; // Null if this driver can't tell.
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;
    private bool _isShown = true;

    private GlTarget(SDL_Window* window, SDL_GLContextState* gl, GRContext context)
    {
        _window = window;
        _gl = gl;
        _context = context;
        _readResetStatus = (delegate* unmanaged<uint>)(SDL3.SDL_GL_ExtensionSupported("GL_ARB_robustness"u8) ? SDL3.SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB"u8)
            : SDL3.SDL_GL_ExtensionSupported("GL_KHR_robustness"u8) ? SDL3.SDL_GL_GetProcAddress("glGetGraphicsResetStatus"u8) : 0);
        SDL3.SDL_GL_SetSwapInterval(1);
    }

    public override bool IsLost => !_isShown || (_readResetStatus != null && _readResetStatus() != 0);

    /// <summary>Sets what OpenGL needs of a window. Must be called before the window is created.</summary>
    public static void SetAttributes()
    {
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    /// <summary>Prepares a window for drawing with OpenGL. Null if OpenGL doesn't work on this machine, or only without a graphics card.</summary>
    public static GlTarget? Open(SDL_Window* window)
    {
        int errors = XErrors.Count;
        SDL_GLContextState* gl = CreateContext(window);
        if (gl == null)
            return null;

        // The context must be current before the interface looks for its functions.
        using GRGlInterface? functions = SDL3.SDL_GL_MakeCurrent(window, gl) && !_softwareRenderers.Any(Renderer().Contains) ? FindFunctions() : null;
        GRContext? context = functions == null ? null : GRContext.CreateGl(functions);
        if (context != null && XErrors.Count == errors)
            return new GlTarget(window, gl, context);
        context?.Dispose();
        SDL3.SDL_GL_DestroyContext(gl);
        return null;
    }

    /// <summary>Sets how often frames are shown: each time the screen refreshes, but on very fast screens only every second time, or less often.</summary>
    /// <param name="rate">How often the screen refreshes in a second; 0 if unknown.</param>
    /// <returns>
    /// A limit of frames a second for the caller to set, a little above the pace at which the driver waits for the screen; 0 if the driver doesn't wait, or the
    /// rate is unknown.
    /// </returns>
    public static int MatchRefreshRate(float rate)
    {
        const float EnoughFrames = 120, Margin = 1.2f;
        int each;
        SDL3.SDL_GL_SetSwapInterval(Math.Max(1, (int)MathF.Round(rate / EnoughFrames)));
        SDL3.SDL_GL_GetSwapInterval(&each); // Wayland shows a frame at each refresh, whatever was set.
        return each > 0 ? (int)(rate / each * Margin) : 0;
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
        _isShown = SDL3.SDL_GL_SwapWindow(_window);
    }

    public override void ReleasePictures() => _context.PurgeUnlockedResources(true); // Otherwise the card keeps the pictures until its whole cache is full.

    public override void Dispose()
    {
        _context.AbandonContext(); // What it holds on the card is released with the OpenGL context, which may be lost: then it can't be called any more.
        _surface?.Dispose();
        _target?.Dispose();
        _context.Dispose();
        SDL3.SDL_GL_DestroyContext(_gl);
    }

    /// <summary>
    /// Creates an OpenGL context; null if that fails. If the driver can do that, the context survives a reset of the graphics card and tells of it. Without
    /// this, some drivers end the game.
    /// </summary>
    private static SDL_GLContextState* CreateContext(SDL_Window* window)
    {
        SetResetNotification(true);
        SDL_GLContextState* gl = SDL3.SDL_GL_CreateContext(window);
        if (gl != null)
            return gl;
        SetResetNotification(false);
        return SDL3.SDL_GL_CreateContext(window);
    }

    private static void SetResetNotification(bool isOn)
    {
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, isOn ? (int)SDL_GLContextFlag.SDL_GL_CONTEXT_ROBUST_ACCESS_FLAG : 0);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, isOn
            ? (int)SDL_GLContextResetNotification.SDL_GL_CONTEXT_RESET_LOSE_CONTEXT
            : 0);
        SDL3.SDL_EGL_SetAttributeCallbacks(null, null, isOn ? &GetEglAttributes : null, 0);
    }

    /// <summary>Asks for a context that tells of resets, as <see cref="SetResetNotification"/> does, on Wayland: there, SDL leaves that to the game.</summary>
    /// <returns>Attributes and their values; SDL frees the memory.</returns>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int* GetEglAttributes(nint data, nint display, nint config)
    {
        const int ResetNotification = 0x31BD, LoseContext = 0x31BF, End = 0x3038;
        int* attributes = (int*)SDL3.SDL_malloc(3 * sizeof(int));
        (attributes[0], attributes[1], attributes[2]) = (ResetNotification, LoseContext, End);
        return attributes;
    }

    /// <summary>
    /// Finds the OpenGL functions of the current context; null if Skia can't use them. By itself, Skia finds them everywhere but on Wayland, where contexts are
    /// made through EGL.
    /// </summary>
    private static GRGlInterface? FindFunctions() =>
        SDL3.SDL_EGL_GetCurrentDisplay() == 0 ? GRGlInterface.Create() : GRGlInterface.CreateOpenGl(static name => SDL3.SDL_GL_GetProcAddress(name));

    private static string Renderer()
    {
        const uint Name = 0x1F01;
        var ask = (delegate* unmanaged<uint, byte*>)SDL3.SDL_GL_GetProcAddress("glGetString");
        return ask == null ? "" : Marshal.PtrToStringUTF8((nint)ask(Name)) ?? "";
    }
}
