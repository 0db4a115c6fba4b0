using SkiaSharp;

namespace Engine;

/// <summary>
/// Tells where a picture is solid enough to be touched, or seen. It keeps a small copy of the alpha channel, for asking at every move of the pointer.
/// </summary>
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

    /// <summary>Returns the smallest part of the picture that holds everything solid in it, in the same numbers; an empty box if nothing is.</summary>
    public Box FindSolidPart()
    {
        if (_alpha == null)
            return new Box(0, 0, 1, 1);
        (int left, int top, int right, int bottom) = (_width, _height, 0, 0);
        for (int i = 0; i < _alpha.Length; i++)
        {
            if (_alpha[i] <= MinAlpha)
                continue;
            (int x, int y) = (i % _width, i / _width);
            (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        }

        return right == 0 ? default : new Box((float)left / _width, (float)top / _height, (float)right / _width, (float)bottom / _height);
    }
}
