using SkiaSharp;

namespace Engine;

/// <summary>Tells where a picture is solid enough to be touched. It keeps a small copy of the alpha channel, for asking at every move of the pointer.</summary>
internal sealed class Touchmap
{
    private const int MaxSize = 256;
    private const byte MinAlpha = 20;

    private readonly int _width, _height;
    private readonly byte[]? _alpha; // Null if the whole picture is solid.

    public Touchmap(SKImage image)
    {
        if (image.AlphaType == SKAlphaType.Opaque)
            return;
        float scale = Math.Min(1, MaxSize / (float)Math.Max(image.Width, image.Height));
        _width = Math.Max(1, (int)(image.Width * scale));
        _height = Math.Max(1, (int)(image.Height * scale));
        using var small = new SKBitmap(new SKImageInfo(_width, _height, SKColorType.Alpha8, SKAlphaType.Premul));
        image.ScalePixels(small.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        _alpha = new byte[_width * _height];
        for (int y = 0; y < _height; y++)
            small.GetPixelSpan().Slice(y * small.RowBytes, _width).CopyTo(_alpha.AsSpan(y * _width));
    }

    /// <param name="x">From 0 at the left to 1.</param>
    /// <param name="y">From 0 at the top to 1.</param>
    public bool IsSolid(float x, float y) =>
        _alpha == null || _alpha[Math.Clamp((int)(y * _height), 0, _height - 1) * _width + Math.Clamp((int)(x * _width), 0, _width - 1)] > MinAlpha;
}
