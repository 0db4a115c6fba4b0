using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Extra_9;

/// <summary>Small dots along the way that the next bubble would take, as far as one can guess.</summary>
public sealed class BubbleSight : Visual
{
    private const int Dots = 18; // From the tuba to the ceiling, and a little more.
    private const float Distance = 0.45f;

    private readonly SKPaint _paint = new() { IsAntialias = true };
    private readonly Vector2[] _dots = new Vector2[Dots];
    private int _count;

    public override bool Contains(Vector2 point) => false;

    protected override Box? DrawnBounds
    {
        get
        {
            Box all = default;
            for (int i = 1; i < _count; i++)
                all = all.With(Node.FromWorld(_dots[i]), 0.1f);
            return all;
        }
    }

    internal void Look(BubbleBoard<BallColor> board, float turn)
    {
        var flight = new BubbleFlight(Node.WorldPosition, turn);
        _count = 0;
        while (_count < Dots && !flight.Move(Distance, board))
            _dots[_count++] = flight.Place;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        for (int i = 1; i < _count; i++) // The first lies in the bubble itself.
        {
            float part = 1 - (i / (float)Dots);
            _paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * alpha * part));
            Vector2 own = Node.FromWorld(_dots[i]) * Screen.CanvasPerUnit;
            canvas.DrawCircle(own.X, -own.Y, (0.035f + (0.035f * part)) * Screen.CanvasPerUnit, _paint);
        }
    }
}
