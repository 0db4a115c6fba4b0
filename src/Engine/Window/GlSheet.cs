using SDL;
using SkiaSharp;

namespace Engine;

/// <summary>
/// For an OpenGL without a graphics card. It computes each pixel that is drawn, even one that is only copied; but between two pictures
/// of one format and direction it moves the memory as it is, which takes an eighth of the time.
/// </summary>
internal sealed unsafe class GlSheet : Sheet
{
    private const uint Texture2D = 0x0DE1, Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9;

    private readonly GRContext _context;
    private readonly int _width, _height;
    private readonly uint _texture, _framebuffer;

    private GlSheet(GRContext context, int width, int height, uint texture, uint framebuffer, SKSurface surface)
        : base(surface) => (_context, _width, _height, _texture, _framebuffer) = (context, width, height, texture, framebuffer);

    /// <summary>Null if this OpenGL is too old for it.</summary>
    public static GlSheet? Make(GRContext context, int width, int height)
    {
        const uint Rgba = 0x1908, Rgba8 = 0x8058, Bgra = 0x80E1, Bytes = 0x1401, FirstColour = 0x8CE0, Smaller = 0x2801, Linear = 0x2601;
        if (Find("glBlitFramebuffer") == 0 || Find("glGenFramebuffers") == 0)
            return null;

        uint texture, framebuffer;
        ((delegate* unmanaged<int, uint*, void>)Find("glGenTextures"))(1, &texture);
        ((delegate* unmanaged<uint, uint, void>)Find("glBindTexture"))(Texture2D, texture);
        ((delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("glTexImage2D"))(Texture2D, 0, (int)Rgba, width, height, 0, Bgra, Bytes, null); // In the order of a window's colours.
        ((delegate* unmanaged<uint, uint, int, void>)Find("glTexParameteri"))(Texture2D, Smaller, (int)Linear); // It has no mipmaps.
        ((delegate* unmanaged<int, uint*, void>)Find("glGenFramebuffers"))(1, &framebuffer);
        Bind(Framebuffer, framebuffer);
        ((delegate* unmanaged<uint, uint, uint, uint, int, void>)Find("glFramebufferTexture2D"))(Framebuffer, FirstColour, Texture2D, texture, 0);
        context.ResetContext();

        using var known = new GRBackendTexture(width, height, false, new GRGlTextureInfo(Texture2D, texture, Rgba8));
        SKSurface? surface = SKSurface.Create(context, known, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888);
        if (surface != null)
            return new GlSheet(context, width, height, texture, framebuffer, surface);
        Delete(texture, framebuffer);
        return null;
    }

    public override void Show(SKCanvas canvas)
    {
        const uint Window = 0, Scissors = 0x0C11, Colours = 0x4000, Exactly = 0x2600;
        _context.Flush();
        Bind(ReadFramebuffer, _framebuffer);
        Bind(DrawFramebuffer, Window);
        ((delegate* unmanaged<uint, void>)Find("glDisable"))(Scissors);
        ((delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find("glBlitFramebuffer"))(
            0, 0, _width, _height, 0, _height, _width, 0, Colours, Exactly); // A window's rows count from its lower edge.
        _context.ResetContext();
    }

    public override void Dispose()
    {
        base.Dispose();
        _context.Flush();
        Delete(_texture, _framebuffer);
        _context.ResetContext();
    }

    private static nint Find(string function) => SDL3.SDL_GL_GetProcAddress(function);

    private static void Bind(uint use, uint framebuffer) => ((delegate* unmanaged<uint, uint, void>)Find("glBindFramebuffer"))(use, framebuffer);

    private static void Delete(uint texture, uint framebuffer)
    {
        ((delegate* unmanaged<int, uint*, void>)Find("glDeleteFramebuffers"))(1, &framebuffer);
        ((delegate* unmanaged<int, uint*, void>)Find("glDeleteTextures"))(1, &texture);
    }
}
