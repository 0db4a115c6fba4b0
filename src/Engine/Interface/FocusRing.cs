using SkiaSharp;

namespace Engine;

/// <summary>Draws a frame round the widget that has the keyboard's focus.</summary>
internal static class FocusRing
{
    private static readonly SKPaint _dark = Pen(new SKColor(0x1c, 0x14, 0x30, 200), 5);
    private static readonly SKPaint _light = Pen(new SKColor(0xff, 0xf4, 0xd6), 2.5f);

    public static void Draw(SKCanvas canvas, Box box)
    {
        const float RoundestCorner = 28;
        SKRect ring = box.ToRect();
        float corner = Math.Min(RoundestCorner, Math.Min(box.Width, box.Height) / 2);
        canvas.DrawRoundRect(ring, corner, corner, _dark); // A dark edge, so that the ring is seen on any background.
        canvas.DrawRoundRect(ring, corner, corner, _light);
    }

    private static SKPaint Pen(SKColor colour, float width) => new() { Color = colour, StrokeWidth = width, IsStroke = true, IsAntialias = true };
}
