using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Engine.Tests.Window;

/// <summary>Draws by OpenGL, as on a graphics card. Test machines have no card: Mesa computes the pictures, and is told to call itself one.</summary>
[Collection(GameWindowTests.OneAtATime)]
public sealed unsafe class GraphicsCardTests : IDisposable
{
    private const string CardName = "force_gl_renderer";

    private readonly TestEngine _engine = new();
    private readonly Art _bowl = new("bowl", Paint(200, 200, static canvas =>
    {
        var coral = new SKPaint { Color = SKColors.Coral, IsAntialias = true };
        canvas.DrawCircle(100, 100, 90, coral);
        canvas.DrawRect(90, 0, 20, 100, coral);
    }), 64);
    private readonly Art _room = new("room", Paint(2560, 1440, static canvas =>
    {
        SKColor[] colours = [SKColors.Navy, SKColors.Peru, SKColors.Teal];
        canvas.DrawPaint(new SKPaint { Shader = SKShader.CreateLinearGradient(default, new SKPoint(2560, 1440), colours, SKShaderTileMode.Clamp) });
    }));

    /// <summary>Draws one object of each kind, in a window whose size changes.</summary>
    [Theory(Skip = TestScreen.IsMissing, SkipType = typeof(TestScreen), SkipUnless = nameof(TestScreen.Exists))]
    [InlineData(false)]
    [InlineData(true)] // EGL is what Wayland uses.
    public void The_graphics_card_draws_the_same_picture_as_the_processor(bool egl)
    {
        using GameWindow window = Open(egl);
        Node frame = _engine.Add("frame", new Vector2(-7, -3.5f), new Vector2(3, 2));
        frame.Turn = 10;
        frame.Add<Mask>();
        frame.AddChild("in it").Add(new Picture { Art = _bowl });

        foreach ((int width, int height, float light) in ((int, int, float)[])[(640, 360, 0.5f), (800, 400, 0.5f), (480, 400, 0.8f)])
        {
            SDL3.SDL_SetWindowSize(Desktop, width, height);
            _engine.App.Screen.Brightness = light;
            ExpectSameOnScreen(window, width, height);
        }

        Assert.Empty(_engine.Faults);
    }

    /// <summary>Takes the window's OpenGL context away, as a driver's reset does.</summary>
    [Fact(Skip = TestScreen.IsMissing, SkipType = typeof(TestScreen), SkipUnless = nameof(TestScreen.Exists))]
    public void After_losing_its_context_the_window_draws_by_a_new_one_or_without_the_card()
    {
        using GameWindow window = Open(egl: false);
        Node bowl = Add(5, -3.5f, new Picture { Art = _bowl });
        ExpectSameOnScreen(window, 640, 360);
        foreach (bool isGone in (bool[])[false, false, true])
        {
            if (isGone)
                SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 99);
            Assert.True(SDL3.SDL_GL_MakeCurrent(Desktop, null));
            bowl.Position += new Vector2(-4, 0); // So that an old picture on the screen is noticed.
            ExpectSameOnScreen(window, 640, 360);
            Assert.Equal(!isGone, window.IsAccelerated);
        }

        Assert.Empty(_engine.Faults);
    }

    public void Dispose()
    {
        _engine.Dispose();
        if (OperatingSystem.IsLinux())
            _ = RemoveVariable(CardName);
    }

    private GameWindow Open(bool egl)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Mesa is only on Linux");
        _ = SetVariable(CardName, "card", 1); // C libraries don't see environment variables that .NET sets.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "x11");
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_FORCE_EGL, egl ? "1" : "0");
        var window = new GameWindow(_engine.App, width: 640, height: 360);
        Assert.True(window.IsAccelerated);

        Add(0, 0, new Picture { Art = _room });
        Add(-8, 3, new Picture { Art = _bowl });
        Add(-5, 3, new Picture { Art = _bowl, Colour = SKColors.Aqua }).Turn = 45;
        Add(-2, 3, new Picture { Art = _bowl, Look = new PictureLook(null, SKColors.Yellow, 0.3f) });
        Add(1, 3, new Picture { Art = _bowl }).Alpha = 0.5f;
        Add(4, 3, new Picture { Art = _bowl, Fill = 0.6f, FillFrom = FillFrom.Round });
        var panel = new Art(new ArtEntry { Name = "panel", Width = 200, Height = 200, Scale = 64, Slice = [60, 60, 60, 60] }, () => _bowl.Image);
        Add(7.5f, 3, new Picture { Art = panel }, 4);
        Add(-8, 0, new Plate { Colour = SKColors.Purple, Corner = 0.4f }, 3);
        Add(-3, 0, new Label { Text = "The tide is out", FontSize = 48, Shadow = SKColors.Black }, 6);
        Add(2, 0, new Line { Points = [new Vector2(-1, -1), new Vector2(0, 1), new Vector2(1, -1)], Width = 0.3f });
        Add(6, 0, new Particles { Art = _bowl, Burst = 12, Rate = 0, Speed = 8, Spread = 180, Sizes = Vector2.One });
        return window;
    }

    /// <summary>Runs frames until the window has this size, then compares what the desktop shows with the same picture drawn in memory.</summary>
    private void ExpectSameOnScreen(GameWindow window, int width, int height)
    {
        for (int i = 0, calm = 0; i < 500 && calm < 5; i++) // The desktop changes the size some frames later.
        {
            window.RunFrame(1 / 60f);
            calm = _engine.App.Screen.Pixels == new Vector2(width, height) ? calm + 1 : 0;
        }

        using SKBitmap seen = Seen(width, height);
        using var drawn = new SKBitmap(seen.Info);
        using var canvas = new SKCanvas(drawn);
        _engine.App.Draw(canvas, width, height);
        Assert.InRange(Difference(seen, drawn), 0, 24);
    }

    private Node Add(float x, float y, Visual visual, float? width = null)
    {
        Node node = _engine.Add("thing", new Vector2(x, y), width is { } wide ? new Vector2(wide, 2) : null);
        node.Add(visual);
        return node;
    }

    /// <summary>The largest difference of any colour between two pictures, which are made much smaller first, so that soft edges don't count.</summary>
    private static int Difference(SKBitmap one, SKBitmap other)
    {
        using SKBitmap a = Shrink(one), b = Shrink(other);
        int most = 0;
        for (int i = 0; i < a.ByteCount; i++)
            most = Math.Max(most, Math.Abs(a.GetPixelSpan()[i] - b.GetPixelSpan()[i]));
        return most;

        static SKBitmap Shrink(SKBitmap near) =>
            near.Resize(near.Info.WithSize(near.Width / 8, near.Height / 8), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
    }

    private static SKImage Paint(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    private static SDL_Window* Desktop
    {
        get
        {
            using SDLOpaquePointerArray<SDL_Window> windows = SDL3.SDL_GetWindows()!;
            return windows[0];
        }
    }

    /// <summary>Reads from the desktop what it shows of the window.</summary>
    private static SKBitmap Seen(int width, int height)
    {
        const int AsPixels = 2;
        SDL_PropertiesID about = SDL3.SDL_GetWindowProperties(Desktop);
        nint display = SDL3.SDL_GetPointerProperty(about, SDL3.SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        var window = (nuint)SDL3.SDL_GetNumberProperty(about, SDL3.SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        DesktopPicture* picture = GetPicture(display, window, 0, 0, (uint)width, (uint)height, nuint.MaxValue, AsPixels);
        Assert.True(picture != null, "The window has another size.");
        var seen = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var pixels = new SKPixmap(seen.Info, picture->Pixels, picture->RowBytes);
        Assert.True(pixels.ReadPixels(seen.PeekPixels()));
        return seen;
    }

    [DllImport("libX11.so.6", EntryPoint = "XGetImage")]
    private static extern DesktopPicture* GetPicture(nint display, nuint window, int x, int y, uint width, uint height, nuint planes, int format);

    [DllImport("libc", EntryPoint = "setenv")]
    private static extern int SetVariable([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int replaces);

    [DllImport("libc", EntryPoint = "unsetenv")]
    private static extern int RemoveVariable([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [StructLayout(LayoutKind.Explicit)]
    private struct DesktopPicture
    {
        [FieldOffset(16)]
        public nint Pixels;
        [FieldOffset(44)]
        public int RowBytes;
    }
}
