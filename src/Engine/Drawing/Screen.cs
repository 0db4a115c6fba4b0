using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The game's picture in the window: 1280 × 720 canvas units, or 720 × 1280 in portrait games, scaled to fit. In a window that is clearly wider than high, a
/// portrait game would be tiny, so it shows less above and below there, and more on both sides.
/// </summary>
public sealed class Screen
{
    public const float CanvasPerUnit = 64;

    private const float Long = 1280, Short = 720;
    private const float NormalBrightness = 0.5f;
    private static readonly Vector2 _wideSize = new(1180, 984); // A portrait game's picture in a wide window. Its width grows with the window's.

    private readonly byte[] _brightnessTable = new byte[256];
    private float _brightness = NormalBrightness, _tableBrightness = -1;

    public bool IsPortrait { get; set; }

    /// <summary>Whether this is a portrait game in a window that is clearly wider than high, so that more can be seen on both sides.</summary>
    public bool HasSides => IsPortrait && Pixels.X * _wideSize.Y >= Pixels.Y * _wideSize.X;

    /// <summary>
    /// How bright the game is drawn, from 0 to 1, as the player has set it; 0.5 changes nothing. Black and white stay the same. Screenshots aren't affected.
    /// </summary>
    public float Brightness
    {
        get => _brightness;
        set => _brightness = Math.Clamp(value, 0, 1);
    }

    /// <summary>Size of the game's picture in canvas units: 1280 × 720 in landscape games.</summary>
    public Vector2 Size => HasSides ? _wideSize with { X = MathF.Floor(_wideSize.Y * Math.Min(Pixels.X / Pixels.Y, Long / Short)) }
        : IsPortrait ? new Vector2(Short, Long)
        : new Vector2(Long, Short);

    /// <summary>
    /// Width in canvas units into which a camera fits what it shows: 1280, or 720 in portrait games. If <see cref="HasSides"/>, the picture is wider, and shows
    /// more on both sides.
    /// </summary>
    public float BaseWidth => IsPortrait ? Short : Long;

    /// <summary>Size of the whole window in pixels.</summary>
    public Vector2 Pixels { get; internal set; } = new(Long, Short);

    /// <summary>How many of the window's pixels make a canvas unit; 1 if the game's picture has <see cref="Size"/> in pixels, too.</summary>
    public float Scale => Math.Min(Pixels.X / Size.X, Pixels.Y / Size.Y);

    /// <summary>Upper left corner of the game's picture in the window, in pixels. Around it are bars, on which only portrait games may draw.</summary>
    public Vector2 Offset => (Pixels - Size * Scale) / 2;

    /// <summary>Matrix from places on the screen, in units from its middle with y going up, to the window's pixels.</summary>
    public Matrix3x2 ToPixels => Matrix3x2.CreateScale(CanvasPerUnit, -CanvasPerUnit)
        * Matrix3x2.CreateTranslation(Size / 2)
        * Matrix3x2.CreateScale(Scale)
        * Matrix3x2.CreateTranslation(Offset);

    /// <summary>Converts a place in the window from pixels to units: 0,0 is the middle, y goes up.</summary>
    public Vector2 ToUnits(Vector2 pixel) => FromCanvas((pixel - Offset) / Scale);

    /// <summary>Whether a place on the screen, in units from its middle, lies in the game's picture, not on the bars around it.</summary>
    public bool Shows(Vector2 units) => Math.Abs(units.X) * 2 <= Size.X / CanvasPerUnit && Math.Abs(units.Y) * 2 <= Size.Y / CanvasPerUnit;

    /// <summary>
    /// Converts a point on the screen from canvas units, counted from the upper left corner, to units, counted from the middle. A unit is 64 canvas units.
    /// </summary>
    public Vector2 FromCanvas(Vector2 canvas) => (canvas - Size / 2) / CanvasPerUnit * new Vector2(1, -1);

    /// <summary>
    /// Converts a point on the screen from units, counted from the middle, to canvas units, counted from the upper left corner. A unit is 64 canvas units.
    /// </summary>
    public Vector2 ToCanvas(Vector2 units) => units * CanvasPerUnit * new Vector2(1, -1) + Size / 2;

    /// <summary>Makes what has been drawn brighter or darker, as <see cref="Brightness"/> says.</summary>
    internal void ApplyBrightness(SKCanvas canvas)
    {
        if (Brightness == NormalBrightness)
            return;
        using SKPixmap? pixels = canvas.Surface?.PeekPixels();
        if (pixels is { BytesPerPixel: 4 })
            ApplyBrightnessInMemory(pixels);
        else
            canvas.DrawColor(new SKColorF(Brightness, Brightness, Brightness), SKBlendMode.SoftLight);
    }

    /// <summary>
    /// Makes what has been drawn brighter or darker where there is no graphics card. Uses a table of all 256 values: computing each pixel would take many times
    /// as long.
    /// </summary>
    private void ApplyBrightnessInMemory(SKPixmap pixels)
    {
        if (_tableBrightness != Brightness)
        {
            _tableBrightness = Brightness;
            for (int i = 0; i < _brightnessTable.Length; i++)
                _brightnessTable[i] = (byte)MathF.Round(SoftLight(i / 255f, Brightness) * 255);
        }

        (nint start, int row, int width) = (pixels.GetPixels(), pixels.RowBytes, pixels.Width);
        byte[] table = _brightnessTable;
        Parallel.For(0, pixels.Height, y =>
        {
            Span<uint> line;
            unsafe
            {
                line = new Span<uint>((void*)(start + ((nint)y * row)), width);
            }

            foreach (ref uint pixel in line)
                pixel = table[pixel & 0xff] | ((uint)table[(pixel >> 8) & 0xff] << 8) | ((uint)table[(pixel >> 16) & 0xff] << 16) | (pixel & 0xff000000);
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
