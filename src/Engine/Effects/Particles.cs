using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Many small pictures that fly, grow and fade: steam, sparks, leaves. When their object moves, they all move with it.</summary>
public sealed class Particles : Visual
{
    private const float StartStep = 0.05f; // In seconds: how precisely the time before the start is played, if StartsFull is set.

    private readonly SKPaint _paint = new();
    private SKColor _tint = SKColors.White;
    private Particle[] _particles = new Particle[16];
    private int _count;
    private float _pendingCount;
    private bool _isPlaying;

    public Art? Art { get; set; }

    /// <summary>Number of new particles a second; 0 if only <see cref="Burst"/> makes them.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>Number of particles that appear at once when the effect starts.</summary>
    public int Burst { get; set; }

    /// <summary>How long each particle lives, in seconds, with differences of up to a third.</summary>
    public float Lifetime { get; set; } = 1;

    /// <summary>Direction in which particles start, in degrees: 0 is right, 90 up. It turns with the object.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>How far a particle's direction can differ from <see cref="Direction"/> to both sides, in degrees.</summary>
    public float Spread { get; set; } = 30;

    /// <summary>Speed of new particles in units per second, with differences of up to a third.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>How the velocity of particles changes each second, in units per second. 0,-5 lets them fall.</summary>
    public Vector2 Force { get; set; }

    /// <summary>Size of the rectangle round the object in which particles appear, in units.</summary>
    public Vector2 Field { get; set; }

    /// <summary>
    /// Side length of the particles, which are squares, in units: X at the beginning of their life, Y at its end, with differences of up to a quarter.
    /// </summary>
    public Vector2 Sizes { get; set; } = new(0.3f, 0.1f);

    /// <summary>How fast particles turn, in degrees per second, clockwise. Each begins at another angle; with 0, all stand upright.</summary>
    public float Spin { get; set; }

    public bool PlayOnShow { get; set; } = true;

    /// <summary>Whether the effect looks from the start as if it had played for a while, such as steam that hides something.</summary>
    public bool StartsFull { get; set; }

    public override bool Contains(Vector2 point) => false;

    public void Play()
    {
        _isPlaying = Rate > 0;
        _pendingCount = 0;
        for (int i = 0; i < Burst; i++)
            Emit();
        for (float left = StartsFull ? Lifetime : 0; left > 0; left -= StartStep)
            Advance(StartStep);
    }

    /// <summary>Ends the making of new particles. Those that are flying stay until the end of their life.</summary>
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

    protected internal override void EachFrame() => Advance(Time.Delta);

    private void Advance(float time)
    {
        for (int i = _count - 1; i >= 0; i--)
        {
            ref Particle particle = ref _particles[i];
            particle.Age += time;
            particle.Velocity += Force * time;
            particle.Place += particle.Velocity * time;
            if (particle.Age >= particle.Life)
                particle = _particles[--_count];
        }

        if (!_isPlaying)
            return;
        for (_pendingCount += Rate * time; _pendingCount >= 1; _pendingCount--)
            Emit();
    }

    protected internal override Box? DrawnBounds
    {
        get
        {
            Box all = default;
            for (int i = 0; i < _count; i++)
                all = all.With(_particles[i].Place, Math.Max(Sizes.X, Sizes.Y)); // With room for the largest one, however it is turned.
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
            ref Particle particle = ref _particles[i];
            float part = particle.Age / particle.Life;
            float size = float.Lerp(Sizes.X, Sizes.Y, part) * particle.Scale * Screen.CanvasPerUnit / 2;
            float opacity = Math.Min(1, Math.Min(part * 6, (1 - part) * 2)); // Fades in quickly and out slowly.
            _paint.Color = SKColors.White.WithAlpha((byte)(Colour.Alpha * alpha * opacity));

            canvas.Save();
            canvas.Translate(particle.Place.X * Screen.CanvasPerUnit, -particle.Place.Y * Screen.CanvasPerUnit);
            if (Spin != 0)
                canvas.RotateDegrees(particle.Scale * 360 + Spin * particle.Age);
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
        if (_count == _particles.Length)
            Array.Resize(ref _particles, _count * 2);
        (float sin, float cos) = MathF.SinCos((Direction + Vary(Spread)) * MathF.PI / 180);
        _particles[_count++] = new Particle
        {
            Place = new Vector2(Vary(Field.X / 2), Vary(Field.Y / 2)),
            Velocity = new Vector2(cos, sin) * Speed * (1 + Vary(0.3f)),
            Life = Lifetime * (1 + Vary(0.33f)),
            Scale = 1 + Vary(0.25f),
        };
    }

    private float Vary(float reach) => (App.Random.NextSingle() * 2 - 1) * reach;

    private struct Particle
    {
        public Vector2 Place, Velocity;
        public float Age, Life, Scale;
    }
}
