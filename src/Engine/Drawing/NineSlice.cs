using SkiaSharp;

namespace Engine;

/// <summary>Draws a panel of any size from one picture: its corners keep their size if there is room, and only its edges and middle are stretched.</summary>
internal static class NineSlice
{
    /// <param name="slice">Widths of the margins that aren't stretched, in pixels of the picture.</param>
    public static void Draw(SKCanvas canvas, Art art, SKRectI slice, SKRect to, SKPaint paint, SKSamplingOptions sampling)
    {
        float scale = Screen.CanvasPerUnit / art.PixelsPerUnit;
        SKImage image = art.Image;

        // If the panel is smaller than its corners, these get smaller, too.
        scale = Math.Min(scale, Math.Min(to.Width / (slice.Left + slice.Right + 1), to.Height / (slice.Top + slice.Bottom + 1)));
        ReadOnlySpan<float> fromX = [0, slice.Left, image.Width - slice.Right, image.Width];
        ReadOnlySpan<float> fromY = [0, slice.Top, image.Height - slice.Bottom, image.Height];
        ReadOnlySpan<float> toX = [to.Left, to.Left + slice.Left * scale, to.Right - slice.Right * scale, to.Right];
        ReadOnlySpan<float> toY = [to.Top, to.Top + slice.Top * scale, to.Bottom - slice.Bottom * scale, to.Bottom];

        for (int y = 0; y < 3; y++)
        {
            for (int x = 0; x < 3; x++)
            {
                var source = new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]);
                var target = new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]);
                if (source.Width <= 0 || source.Height <= 0 || target.Width <= 0 || target.Height <= 0)
                    continue;
                bool isSqueezed = Math.Min(target.Width / source.Width, target.Height / source.Height) < scale / 2;
                canvas.DrawImage(image, source, target, isSqueezed ? Sampling.Squeezed : sampling, paint);
            }
        }
    }
}
