using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Extra_9;

/// <summary>A row of dots that shows the player where the next bubble would fly.</summary>
public sealed class BubbleSight : Visual
{
    private const int MaxDots = 18; // Enough dots to reach from the tuba to the ceiling.
    private const float Spacing = 0.45f; // Units from dot to dot.

    private readonly SKPaint _paint = new() { IsAntialias = true };
    private readonly Vector2[] _dots = new Vector2[MaxDots];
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

    /// <param name="turn">The direction of the shot, in degrees to the left of straight up.</param>
    internal void ShowPath(BubbleBoard<BallColor> board, float turn)
    {
        var flight = new BubbleFlight(Node.WorldPosition, turn);
        _count = 0;
        while (_count < MaxDots && !flight.Move(Spacing, board))
            _dots[_count++] = flight.Place;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        for (int i = 1; i < _count; i++) // The first dot would lie in the bubble.
        {
            float part = 1 - (i / (float)MaxDots);
            _paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * alpha * part));
            Vector2 own = Node.FromWorld(_dots[i]) * Screen.CanvasPerUnit;
            canvas.DrawCircle(own.X, -own.Y, (0.035f + (0.035f * part)) * Screen.CanvasPerUnit, _paint);
        }
    }
}
