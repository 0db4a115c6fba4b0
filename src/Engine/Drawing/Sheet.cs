using SkiaSharp;

namespace Engine;

/// <summary>A picture as large as the window's, which is painted now and then and shown in each frame.</summary>
internal class Sheet(SKSurface surface) : IDisposable
{
    private readonly SKPaint _copying = new() { BlendMode = SKBlendMode.Src };
    private SKImage? _picture;

    /// <summary>To paint on; the picture is taken anew afterwards.</summary>
    public SKCanvas Open()
    {
        _picture?.Dispose(); // Before, or the surface would have to keep a copy for it.
        _picture = null;
        return surface.Canvas;
    }

    /// <summary>Covers the whole window.</summary>
    public virtual void Show(SKCanvas canvas)
    {
        _picture ??= surface.Snapshot();
        canvas.DrawImage(_picture, 0, 0, SKSamplingOptions.Default, _copying);
    }

    public virtual void Dispose()
    {
        _picture?.Dispose();
        surface.Dispose();
        _copying.Dispose();
    }
}
