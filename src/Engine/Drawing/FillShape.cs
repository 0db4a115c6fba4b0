using SkiaSharp;

namespace Engine;

/// <summary>Clips a picture that is shown only in part, such as a progress bar.</summary>
internal static class FillShape
{
    /// <summary>Limits drawing to a part of a box. The caller saves the canvas before, and restores it.</summary>
    /// <param name="part">How much of the box is drawn, from 0 to 1.</param>
    /// <param name="from">Where that part begins.</param>
    public static void Clip(SKCanvas canvas, SKRect box, float part, FillFrom from)
    {
        if (from == FillFrom.Round)
        {
            using var builder = new SKPathBuilder();
            builder.MoveTo(box.MidX, box.MidY);
            float reach = box.Width + box.Height;
            builder.ArcTo(SKRect.Create(box.MidX - reach, box.MidY - reach, reach * 2, reach * 2), -90, 360 * part, false);
            builder.Close();
            using SKPath path = builder.Detach();
            canvas.ClipPath(path, SKClipOperation.Intersect, true);
            return;
        }

        switch (from)
        {
            case FillFrom.Left: box.Right = box.Left + box.Width * part; break;
            case FillFrom.Right: box.Left = box.Right - box.Width * part; break;
            case FillFrom.Bottom: box.Top = box.Bottom - box.Height * part; break;
            case FillFrom.Top: box.Bottom = box.Top + box.Height * part; break;
        }

        canvas.ClipRect(box);
    }
}
