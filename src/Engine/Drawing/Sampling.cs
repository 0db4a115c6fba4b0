using SkiaSharp;

namespace Engine;

/// <summary>How pictures are made smaller. Without mipmaps their stipple flickers.</summary>
internal static class Sampling
{
    private static readonly SKSamplingOptions _onCard = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>
    /// Between two mipmaps is forty times slower in memory, and there the larger one is taken, which is as sharp.
    /// </summary>
    private static readonly SKSamplingOptions _byProcessor = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    private static readonly SKSamplingOptions _exact = new(SKFilterMode.Nearest, SKMipmapMode.Nearest);

    /// <summary>For what gets much smaller in one direction only: mipmaps would blur it in the other one too.</summary>
    public static readonly SKSamplingOptions Squeezed = new(SKFilterMode.Linear);

    public static SKSamplingOptions For(SKCanvas canvas) => canvas.Context != null ? _onCard : _byProcessor;

    /// <summary>
    /// For a whole picture in a rectangle. Where its pixels, or those of a mipmap, fall on the screen's, blending them with
    /// their neighbours changes nothing and costs the processor time.
    /// </summary>
    public static SKSamplingOptions For(SKCanvas canvas, SKImage image, in SKRect to) =>
        canvas.Context == null && FallsOnPixels(canvas.TotalMatrix, image, to) ? _exact : For(canvas);

    private static bool FallsOnPixels(in SKMatrix matrix, SKImage image, in SKRect to)
    {
        const float Close = 0.02f; // Of a pixel.
        if (matrix.SkewX != 0 || matrix.SkewY != 0 || matrix.ScaleX <= 0 || matrix.ScaleY <= 0)
            return false;
        float width = to.Width * matrix.ScaleX, height = to.Height * matrix.ScaleY;
        float left = to.Left * matrix.ScaleX + matrix.TransX, top = to.Top * matrix.ScaleY + matrix.TransY;
        if (Math.Abs(left - MathF.Round(left)) > Close || Math.Abs(top - MathF.Round(top)) > Close)
            return false;
        for (int part = 1; part <= 4; part *= 2)
        {
            if (image.Width % part == 0 && image.Height % part == 0 && Math.Abs(width - image.Width / part) < Close && Math.Abs(height - image.Height / part) < Close)
                return true;
        }

        return false;
    }
}
