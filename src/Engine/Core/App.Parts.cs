using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What the player sees, hears and touches.</summary>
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
    public IClipboard Clipboard { get; internal set; } = new OwnClipboard();

    /// <summary>The mouse's picture, or none for the desktop's own.</summary>
    public Art? Cursor { get; set; }

    /// <summary>Whether the game fills the screen. The window follows, and tells here what the desktop has made of it.</summary>
    public bool IsFullScreen { get; set; }

    /// <summary>Where the game's picture has no room to fill.</summary>
    public SKColor BarColour { get; set; } = new(0x1c, 0x14, 0x30);

    /// <summary>Silent until a window opens the sound device.</summary>
    internal IAudioOutput AudioOutput { get; set; }

    internal DisplayList Display { get; } = new();

    /// <summary>Set by a window that has no graphics card.</summary>
    internal Backdrop? Backdrop { get; set; }

    /// <summary>The window's picture.</summary>
    public void Draw(SKCanvas canvas, int width, int height)
    {
        Paint(canvas, width, height, Backdrop);
        Screen.Light(canvas);
    }

    /// <summary>What is on the screen now, as a picture.</summary>
    /// <param name="scale">Pixels for a canvas unit.</param>
    public SKImage TakeScreenshot(float scale = 1)
    {
        Vector2 pixels = Screen.Pixels;
        (int width, int height) = ((int)(Screen.Size.X * scale), (int)(Screen.Size.Y * scale));
        RefreshDisplay();
        Display.ReadPictures();
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        Paint(surface.Canvas, width, height);
        Screen.Pixels = pixels;
        return surface.Snapshot();
    }

    /// <summary>One object as it is now, without what lies round and over it; null if nothing of it can be seen.</summary>
    /// <param name="scale">Pixels for a unit.</param>
    public SKImage? TakePicture(Node alone, float scale)
    {
        Arrange();
        var display = new DisplayList();
        display.Fill(alone);
        display.ReadPictures();
        (Vector2 from, Vector2 to) = display.Extent();
        Vector2 corner = Screen.Size / Screen.CanvasPerUnit / 2;
        if (Vector2.Min(from, -corner) == from && Vector2.Max(to, corner) == to)
            (from, to) = (-corner, corner); // What hangs out of a whole room is never seen.
        Vector2 size = (to - from) * scale;
        if (size.X < 1 || size.Y < 1)
            return null;

        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(BarColour);
        display.Draw(surface.Canvas, Matrix3x2.CreateTranslation(-from.X, -to.Y) * Matrix3x2.CreateScale(scale, -scale));
        return surface.Snapshot();
    }

    /// <summary>Before every picture it happens by itself. Who asks the pointer in between, what lies where, calls it.</summary>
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
        SKRect frame = Screen.IsPortrait // What stands upright may go on to both sides of it.
            ? SKRect.Create(width, height)
            : SKRect.Create(Screen.Offset.X, Screen.Offset.Y, Screen.Size.X * Screen.Scale, Screen.Size.Y * Screen.Scale);
        canvas.ClipRect(frame);
        if (backdrop == null)
        {
            Display.Draw(canvas, Screen.ToPixels);
        }
        else
        {
            backdrop.Begin(width, height, Screen.ToPixels);
            Display.Draw(canvas, Screen.ToPixels, backdrop, frame, BarColour);
        }

        if (Keyboard.ShownFocus is { } focus)
            Display.DrawFocus(canvas, focus, Screen.ToPixels);
        canvas.Restore();
    }
}
