using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws a line through points. They can be added at any time.</summary>
public class Line : Visual
{
    private readonly SKPaint _paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>The line's points, one after the other, in units of the object's own space.</summary>
    public IList<Vector2> Points { get; set; } = [];

    /// <summary>Width of the line in units.</summary>
    public float Width { get; set; } = 0.1f;

    public override bool Contains(Vector2 point) => false;

    protected internal override Box? DrawnBounds
    {
        get
        {
            Box all = default;
            for (int i = 0; i < Points.Count; i++)
                all = all.With(Points[i], Width);
            return all;
        }
    }

    protected internal override void Draw(SKCanvas canvas, float alpha)
    {
        _paint.StrokeWidth = Width * Screen.CanvasPerUnit;
        _paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * alpha));
        for (int i = 1; i < Points.Count; i++)
            canvas.DrawLine(Box.FromUnits(Points[i - 1]), Box.FromUnits(Points[i]), _paint);
    }
}
