using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws a trail behind a moving object, which fades after a moment.</summary>
public sealed class Trail : Visual
{
    private readonly SKPaint _paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
    private readonly Queue<(Vector2 Place, double Time)> _past = new();

    /// <summary>How long each part of the trail stays, in seconds.</summary>
    public float Length { get; set; } = 0.4f;

    /// <summary>Width at the object, in units. It gets narrower towards the trail's end.</summary>
    public float Width { get; set; } = 0.3f;

    public override bool Contains(Vector2 point) => false;

    protected internal override void Disabled() => _past.Clear();

    protected internal override void EachFrameLate()
    {
        _past.Enqueue((Node.WorldPosition, Time.Now));
        while (_past.Peek().Time < Time.Now - Length)
            _past.Dequeue();
    }

    protected internal override void Draw(SKCanvas canvas, float alpha)
    {
        Vector2? last = null;
        int number = 0;
        foreach ((Vector2 place, _) in _past)
        {
            Vector2 own = Box.FromUnits(Node.FromWorld(place));
            float part = ++number / (float)_past.Count;
            if (last is { } from && from != own)
            {
                _paint.StrokeWidth = Width * part * Screen.CanvasPerUnit;
                _paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * alpha * part));
                canvas.DrawLine(from.X, from.Y, own.X, own.Y, _paint);
            }

            last = own;
        }
    }
}
