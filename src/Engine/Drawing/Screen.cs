using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The game's picture: always 1280 × 720 canvas units, or 720 × 1280 in portrait games, fitted into any window. A portrait game in a window that is
/// wider than high would be tiny, so there it gives up what lies far above and below, and has room on both sides.
/// </summary>
public sealed class Screen
{
    public const float CanvasPerUnit = 64;

    private const float Long = 1280, Short = 720;
    private const float Even = 0.5f;
    private static readonly Vector2 _withSides = new(1180, 984); // At least so wide.

    private readonly byte[] _light = new byte[256];
    private float _brightness = Even, _lightFor = -1;

    public bool IsPortrait { get; set; }

    /// <summary>Whether this is a portrait game in a window that is wider than high.</summary>
    public bool HasSides => IsPortrait && Pixels.X * _withSides.Y >= Pixels.Y * _withSides.X;

    /// <summary>From 0 to 1; in the middle, all is as it was painted. Black and white stay what they are. Pictures that are taken know nothing of it.</summary>
    public float Brightness
    {
        get => _brightness;
        set => _brightness = Math.Clamp(value, 0, 1);
    }

    /// <summary>In canvas units.</summary>
    public Vector2 Size => HasSides ? _withSides with { X = MathF.Floor(_withSides.Y * Math.Min(Pixels.X / Pixels.Y, Long / Short)) }
        : IsPortrait ? new Vector2(Short, Long)
        : new Vector2(Long, Short);

    /// <summary>What a camera shows across, in canvas units. More may be seen on both sides.</summary>
    public float BaseWidth => IsPortrait ? Short : Long;

    /// <summary>The window's picture in real pixels.</summary>
    public Vector2 Pixels { get; internal set; } = new(Long, Short);

    /// <summary>Real pixels for a canvas unit.</summary>
    public float Scale => Math.Min(Pixels.X / Size.X, Pixels.Y / Size.Y);

    /// <summary>Where the game's picture begins in the window; the rest are bars.</summary>
    public Vector2 Offset => (Pixels - Size * Scale) / 2;

    /// <summary>From units of the world to the window's pixels.</summary>
    public Matrix3x2 ToPixels => Matrix3x2.CreateScale(CanvasPerUnit, -CanvasPerUnit)
        * Matrix3x2.CreateTranslation(Size / 2)
        * Matrix3x2.CreateScale(Scale)
        * Matrix3x2.CreateTranslation(Offset);

    /// <summary>From the window's pixels to units of the world: 0,0 in the middle, y up.</summary>
    public Vector2 ToUnits(Vector2 pixel) => FromCanvas((pixel - Offset) / Scale);

    /// <summary>Whether a point of the world lies in the game's picture.</summary>
    public bool Shows(Vector2 units) => Math.Abs(units.X) * 2 <= Size.X / CanvasPerUnit && Math.Abs(units.Y) * 2 <= Size.Y / CanvasPerUnit;

    public Vector2 FromCanvas(Vector2 canvas) => (canvas - Size / 2) / CanvasPerUnit * new Vector2(1, -1);

    public Vector2 ToCanvas(Vector2 units) => units * CanvasPerUnit * new Vector2(1, -1) + Size / 2;

    /// <summary>Makes what has been drawn brighter or darker.</summary>
    internal void Light(SKCanvas canvas)
    {
        if (Brightness == Even)
            return;
        using SKPixmap? pixels = canvas.Surface?.PeekPixels();
        if (pixels is { BytesPerPixel: 4 })
            LightInMemory(pixels);
        else
            canvas.DrawColor(new SKColorF(Brightness, Brightness, Brightness), SKBlendMode.SoftLight);
    }

    /// <summary>The same, each value looked up: the processor would take many times as long to compute it for every pixel.</summary>
    private void LightInMemory(SKPixmap pixels)
    {
        if (_lightFor != Brightness)
        {
            _lightFor = Brightness;
            for (int i = 0; i < _light.Length; i++)
                _light[i] = (byte)MathF.Round(SoftLight(i / 255f, Brightness) * 255);
        }

        (nint start, int row, int width) = (pixels.GetPixels(), pixels.RowBytes, pixels.Width);
        byte[] light = _light;
        Parallel.For(0, pixels.Height, y =>
        {
            Span<uint> line;
            unsafe
            {
                line = new Span<uint>((void*)(start + ((nint)y * row)), width);
            }

            foreach (ref uint pixel in line)
                pixel = light[pixel & 0xff] | ((uint)light[(pixel >> 8) & 0xff] << 8) | ((uint)light[(pixel >> 16) & 0xff] << 16) | (pixel & 0xff000000);
        });
    }

    private static float SoftLight(float under, float light)
    {
        if (light <= 0.5f)
            return under - ((1 - (2 * light)) * under * (1 - under));
        float bright = under <= 0.25f ? ((((16 * under) - 12) * under) + 4) * under : MathF.Sqrt(under);
        return under + (((2 * light) - 1) * (bright - under));
    }
}
