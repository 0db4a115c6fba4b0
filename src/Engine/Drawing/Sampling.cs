using SkiaSharp;

namespace Engine;

/// <summary>
/// Chooses how the pixels of pictures are read when they are drawn larger or smaller. Without mipmaps, small details would flicker in pictures that are drawn
/// smaller.
/// </summary>
internal static class Sampling
{
    private static readonly SKSamplingOptions _withCard = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>
    /// The options for drawing without a graphics card. They read one mipmap instead of blending two, which looks as sharp; blending would take forty times as
    /// long.
    /// </summary>
    private static readonly SKSamplingOptions _withoutCard = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    private static readonly SKSamplingOptions _exact = new(SKFilterMode.Nearest, SKMipmapMode.Nearest);

    /// <summary>The options for pictures that get much smaller in one direction only. Mipmaps would blur them in the other direction, too.</summary>
    public static readonly SKSamplingOptions Squeezed = new(SKFilterMode.Linear);

    public static SKSamplingOptions For(SKCanvas canvas) => canvas.Context != null ? _withCard : _withoutCard;

    /// <summary>
    /// The options for drawing a whole picture into a rectangle. If the picture's pixels, or those of a mipmap, lie exactly on those of the screen, they are
    /// copied without blending: without a graphics card that is faster, and it looks the same.
    /// </summary>
    public static SKSamplingOptions For(SKCanvas canvas, SKImage image, in SKRect to) =>
        canvas.Context == null && MatchesPixels(canvas.TotalMatrix, image, to) ? _exact : For(canvas);

    private static bool MatchesPixels(in SKMatrix matrix, SKImage image, in SKRect to)
    {
        const float Tolerance = 0.02f; // Pixels.
        if (matrix.SkewX != 0 || matrix.SkewY != 0 || matrix.ScaleX <= 0 || matrix.ScaleY <= 0)
            return false;
        float width = to.Width * matrix.ScaleX, height = to.Height * matrix.ScaleY;
        float left = to.Left * matrix.ScaleX + matrix.TransX, top = to.Top * matrix.ScaleY + matrix.TransY;
        if (Math.Abs(left - MathF.Round(left)) > Tolerance || Math.Abs(top - MathF.Round(top)) > Tolerance)
            return false;
        for (int part = 1; part <= 4; part *= 2)
        {
            if (image.Width % part == 0 && image.Height % part == 0
                && Math.Abs(width - image.Width / part) < Tolerance && Math.Abs(height - image.Height / part) < Tolerance)
                return true;
        }

        return false;
    }
}
