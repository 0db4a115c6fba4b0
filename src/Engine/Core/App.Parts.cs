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

    /// <summary>Where the game's picture has no room to fill.</summary>
    public SKColor BarColour { get; set; } = new(0x1c, 0x14, 0x30);

    /// <summary>Silent until a window opens the sound device.</summary>
    internal IAudioOutput AudioOutput { get; set; }

    internal DisplayList Display { get; } = new();

    public void Draw(SKCanvas canvas, int width, int height)
    {
        Screen.Pixels = new System.Numerics.Vector2(width, height);
        canvas.Clear(BarColour);
        RefreshDisplay();
        canvas.Save();
        canvas.ClipRect(SKRect.Create(Screen.Offset.X, Screen.Offset.Y, Screen.Size.X * Screen.Scale, Screen.Size.Y * Screen.Scale));
        Display.Draw(canvas, Screen, Keyboard.ShownFocus);
        canvas.Restore();
    }

    /// <summary>What is on the screen now, as a picture.</summary>
    public SKImage Shoot(int width = 1280, int height = 720)
    {
        System.Numerics.Vector2 pixels = Screen.Pixels;
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        Draw(surface.Canvas, width, height);
        Screen.Pixels = pixels;
        return surface.Snapshot();
    }

    internal void RefreshDisplay()
    {
        Arrange();
        Display.Fill(Scenes.OpenList);
    }
}
