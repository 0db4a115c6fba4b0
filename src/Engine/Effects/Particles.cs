using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Many small pictures that fly, grow and fade: steam, sparks, leaves.</summary>
public sealed class Particles : Visual
{
    private readonly SKPaint _paint = new();
    private SKColor _tint = SKColors.White;
    private Speck[] _specks = new Speck[16];
    private int _count;
    private float _due;
    private bool _isPlaying;

    public Art? Art { get; set; }

    /// <summary>A second; none for bursts only.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>How many come at once when it starts.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds that each lives; a third more or less.</summary>
    public float Lifetime { get; set; } = 1;

    /// <summary>Where they go, in degrees, and how far to both sides.</summary>
    public float Direction { get; set; } = 90;

    public float Spread { get; set; } = 30;

    /// <summary>Units per second, and how that changes.</summary>
    public float Speed { get; set; } = 1;

    public Vector2 Force { get; set; }

    /// <summary>Where they begin: a rectangle round the object's place.</summary>
    public Vector2 Field { get; set; }

    /// <summary>Their size at the beginning and at the end of their life, in units.</summary>
    public Vector2 Sizes { get; set; } = new(0.3f, 0.1f);

    /// <summary>Degrees per second.</summary>
    public float Spin { get; set; }

    public bool PlayOnShow { get; set; } = true;

    public override bool Contains(Vector2 point) => false;

    public void Play()
    {
        _isPlaying = Rate > 0;
        _due = 0;
        for (int i = 0; i < Burst; i++)
            Emit();
    }

    /// <summary>No new ones; those that fly live on.</summary>
    public void Stop() => _isPlaying = false;

    protected internal override void Enabled()
    {
        if (PlayOnShow)
            Play();
    }

    protected internal override void Disabled()
    {
        _isPlaying = false;
        _count = 0;
    }

    protected internal override void EachFrame()
    {
        float time = Time.Delta;
        for (int i = _count - 1; i >= 0; i--)
        {
            ref Speck speck = ref _specks[i];
            speck.Age += time;
            speck.Velocity += Force * time;
            speck.Place += speck.Velocity * time;
            if (speck.Age >= speck.Life)
                speck = _specks[--_count];
        }

        if (!_isPlaying)
            return;
        for (_due += Rate * time; _due >= 1; _due--)
            Emit();
    }

    protected internal override Box? DrawnBounds
    {
        get
        {
            Box all = default;
            for (int i = 0; i < _count; i++)
                all = all.With(_specks[i].Place, Math.Max(Sizes.X, Sizes.Y)); // As large as one grows, and turned.
            return all;
        }
    }

    protected internal override void Draw(SKCanvas canvas, float alpha)
    {
        if (Art == null)
            return;
        SKImage image = Art.Image;
        SetTint();
        for (int i = 0; i < _count; i++)
        {
            ref Speck speck = ref _specks[i];
            float part = speck.Age / speck.Life;
            float size = float.Lerp(Sizes.X, Sizes.Y, part) * speck.Scale * Screen.CanvasPerUnit / 2;
            float seen = Math.Min(1, Math.Min(part * 6, (1 - part) * 2)); // Quickly there, slowly gone.
            _paint.Color = SKColors.White.WithAlpha((byte)(Colour.Alpha * alpha * seen));

            canvas.Save();
            canvas.Translate(speck.Place.X * Screen.CanvasPerUnit, -speck.Place.Y * Screen.CanvasPerUnit);
            if (Spin != 0)
                canvas.RotateDegrees(speck.Scale * 360 + Spin * speck.Age);
            canvas.DrawImage(image, new SKRect(-size, -size, size, size), Sampling.For(canvas), _paint);
            canvas.Restore();
        }
    }

    private void SetTint()
    {
        SKColor tint = Colour.WithAlpha(byte.MaxValue);
        if (tint == _tint)
            return;
        _tint = tint;
        _paint.ColorFilter?.Dispose();
        _paint.ColorFilter = PictureLook.Plain.Filter(tint);
    }

    private void Emit()
    {
        if (_count == _specks.Length)
            Array.Resize(ref _specks, _count * 2);
        (float sin, float cos) = MathF.SinCos((Direction + Vary(Spread)) * MathF.PI / 180);
        _specks[_count++] = new Speck
        {
            Place = new Vector2(Vary(Field.X / 2), Vary(Field.Y / 2)),
            Velocity = new Vector2(cos, sin) * Speed * (1 + Vary(0.3f)),
            Life = Lifetime * (1 + Vary(0.33f)),
            Scale = 1 + Vary(0.25f),
        };
    }

    private float Vary(float reach) => (App.Random.NextSingle() * 2 - 1) * reach;

    private struct Speck
    {
        public Vector2 Place, Velocity;
        public float Age, Life, Scale;
    }
}
