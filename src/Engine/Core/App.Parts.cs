// Screen, sound, input and files of the running game, and the drawing of its picture.
using System.Numerics;
using SkiaSharp;

namespace Engine;

public sealed partial class App
{
    public Screen Screen { get; } = new();
    public Assets Assets { get; } = new();
    public Mixer Mixer { get; } = new();
    public Physics Physics { get; }
    public Pointer Pointer { get; }
    public Keyboard Keyboard { get; }

    public Preferences Preferences { get; }
    public Web Web { get; } = new();
    public IClipboard Clipboard { get; internal set; } = new InMemoryClipboard();

    /// <summary>Picture of the mouse cursor; null for the desktop's own.</summary>
    public Art? Cursor { get; set; }

    /// <summary>Whether the window fills the screen. Setting this changes the window; a change by the desktop is seen here, too.</summary>
    public bool IsFullScreen { get; set; }

    /// <summary>Colour of the bars around the game's picture, where the window has another shape, and of places in it where nothing is drawn.</summary>
    public SKColor BarColour { get; set; } = new(0x1c, 0x14, 0x30);

    /// <summary>Plays what <see cref="Mixer"/> mixes. Silent until a window sets the sound device.</summary>
    internal IAudioOutput AudioOutput { get; set; }

    internal DisplayList Display { get; } = new();

    /// <summary>Keeps what stands still on the screen. Set by a window that draws without a graphics card, otherwise null.</summary>
    internal Backdrop? Backdrop { get; set; }

    /// <summary>Draws the game for a window. The size is in pixels.</summary>
    public void Draw(SKCanvas canvas, int width, int height)
    {
        Paint(canvas, width, height, Backdrop);
        Screen.ApplyBrightness(canvas);
    }

    /// <summary>Draws what is on the screen now as a picture.</summary>
    /// <param name="scale">Pixels for each canvas unit. A landscape screen has 1280 × 720 of them.</param>
    public SKImage TakeScreenshot(float scale = 1)
    {
        Vector2 pixels = Screen.Pixels;
        (int width, int height) = ((int)(Screen.Size.X * scale), (int)(Screen.Size.Y * scale));
        RefreshDisplay();
        Display.ReadPictures();
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        Paint(surface.Canvas, width, height);
        Screen.Pixels = pixels;
        return surface.Snapshot();
    }

    /// <summary>
    /// Draws one object with all in it on a ground of <see cref="BarColour"/>, without what lies behind, around or in front of it. One that covers the whole
    /// screen, like a room, is cut off at the screen's edges. Null if there is nothing to see.
    /// </summary>
    /// <param name="scale">Pixels for each unit of the world.</param>
    public SKImage? TakePicture(Node alone, float scale)
    {
        Arrange();
        var display = new DisplayList();
        display.Fill(alone);
        display.ReadPictures();
        (Vector2 from, Vector2 to) = display.FindBounds();
        Vector2 corner = Screen.Size / Screen.CanvasPerUnit / 2;
        if (Vector2.Min(from, -corner) == from && Vector2.Max(to, corner) == to)
            (from, to) = (-corner, corner); // The object fills the screen, like a room: leave out what lies beyond the screen's edges.
        Vector2 size = (to - from) * scale;
        if (size.X < 1 || size.Y < 1)
            return null;

        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(BarColour);
        display.Draw(surface.Canvas, Matrix3x2.CreateTranslation(-from.X, -to.Y) * Matrix3x2.CreateScale(scale, -scale));
        return surface.Snapshot();
    }

    /// <summary>
    /// Updates layouts and the list of what is on the screen. Drawing does so, too; call this before asking between two frames what lies at a point.
    /// </summary>
    public void RefreshDisplay()
    {
        Arrange();
        Display.Fill(Scenes.OpenList);
    }

    private void Paint(SKCanvas canvas, int width, int height, Backdrop? backdrop = null)
    {
        Screen.Pixels = new Vector2(width, height);
        canvas.Clear(BarColour);
        RefreshDisplay();
        canvas.Save();
        SKRect frame = Screen.IsPortrait // A portrait game may also draw beside its picture.
            ? SKRect.Create(width, height)
            : SKRect.Create(Screen.Offset.X, Screen.Offset.Y, Screen.Size.X * Screen.Scale, Screen.Size.Y * Screen.Scale);
        canvas.ClipRect(frame);
        if (backdrop == null)
        {
            Display.Draw(canvas, Screen.ToPixels);
        }
        else
        {
            backdrop.BeginFrame(width, height, Screen.ToPixels);
            Display.Draw(canvas, Screen.ToPixels, backdrop, frame, BarColour);
        }

        if (Keyboard.ShownFocus is { } focus)
            Display.DrawFocus(canvas, focus, Screen.ToPixels);
        canvas.Restore();
    }
}
