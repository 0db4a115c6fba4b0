using SkiaSharp;

namespace Engine;

/// <summary>Draws a plain rectangle, such as the dark area behind a dialog.</summary>
public sealed class Plate : Visual
{
    private readonly SKPaint _paint = new() { IsAntialias = true };

    /// <summary>Radius of the corners, in units like <see cref="Node.Size"/>.</summary>
    public float Corner { get; set; }

    protected internal override Box? DrawnBounds => Colour.Alpha == 0 ? default(Box) : Bounds;

    internal override VisualState? State => new VisualState(null, Bounds, Colour, Amount: Corner);

    protected internal override void Draw(SKCanvas canvas, float alpha)
    {
        float corner = Corner * Screen.CanvasPerUnit;
        _paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * alpha + 0.5f));
        canvas.DrawRoundRect(Bounds.ToRect(), corner, corner, _paint);
    }
}
