using System.Numerics;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Engine;

/// <summary>A picture, known by its name. The pixels of one from the game's content are read when they are first needed.</summary>
public sealed class Art
{
    private readonly Func<SKImage> _read;
    private readonly Lock _lock = new();
    private SKImage? _image;
    private Touchmap? _touchmap;

    internal Art(ArtEntry entry, Func<SKImage> read)
    {
        Entry = entry;
        _read = read;
    }

    /// <summary>Makes a picture of pixels that aren't from the game's content, such as a screenshot, a drawing or one from the web.</summary>
    /// <param name="name">Becomes <see cref="Name"/>. Any text will do.</param>
    /// <param name="image">Mustn't be disposed of while the picture is in use.</param>
    /// <param name="pixelsPerUnit">How many pixels make a unit of the world.</param>
    public Art(string name, SKImage image, float pixelsPerUnit = 128)
        : this(EntryOf(name, image, pixelsPerUnit), () => image) { }

    /// <summary>
    /// Reads a picture, such as a PNG, JPEG or WebP, from a player's file or the web. Null if it can't be read, or has more than 8192 pixels on a side.
    /// </summary>
    /// <param name="name">Becomes <see cref="Name"/>. Any text will do, such as the address.</param>
    public static Art? Read(string name, byte[] file)
    {
        const int MaxSize = 8192;
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > MaxSize)
            return null;
        return SKImage.FromEncodedData(data)?.ToRasterImage(true) is { } image ? new Art(name, image) : null;
    }

    public string Name => Entry.Name;

    /// <summary>Width and height in units of the world at which the picture is drawn if its object has no size that stretches it.</summary>
    public Vector2 Size => new Vector2(Entry.Width, Entry.Height) / Entry.Scale;

    /// <summary>
    /// For a part that was cut from a larger picture: its middle, in units from the middle of that picture; y goes up. Null for other pictures.
    /// </summary>
    public Vector2? Place => Entry.Place is [float x, float y] ? new Vector2(x, y) : null;

    /// <summary>For a nine-slice: the margins that don't stretch, in pixels: left, top, right, bottom. Null for other pictures.</summary>
    public SKRectI? Slice => Entry.Slice is [int left, int top, int right, int bottom] ? new SKRectI(left, top, right, bottom) : null;

    public float PixelsPerUnit => Entry.Scale;

    public SKImage Image
    {
        get
        {
            lock (_lock)
            {
                LastUsed = Environment.TickCount64;
                return _image ??= _read();
            }
        }
    }

    internal ArtEntry Entry { get; }

    private Touchmap Solid => _touchmap ??= new Touchmap(Image);

    internal long LastUsed { get; private set; }

    /// <summary>How many bytes the pixels take; 0 while they aren't read.</summary>
    internal long Bytes => _image == null ? 0 : (long)Entry.Width * Entry.Height * 4;

    private static ArtEntry EntryOf(string name, SKImage image, float pixelsPerUnit) =>
        new() { Name = name, Width = image.Width, Height = image.Height, Scale = pixelsPerUnit, IsOpaque = image.AlphaType == SKAlphaType.Opaque };

    /// <summary>Whether the picture is solid enough to be touched at a point. Both numbers go from 0 to 1, beginning in the upper left corner.</summary>
    internal bool IsSolid(float x, float y) => Entry.IsOpaque || Solid.IsSolid(x, y);

    /// <summary>
    /// Returns the part of the picture without its transparent margins, in numbers from 0 to 1, beginning in the upper left corner. The box is empty if all of
    /// the picture is transparent.
    /// </summary>
    internal Box FindSolidPart() => Solid.FindSolidPart();

    /// <summary>
    /// Frees the memory of the pixels; they are read again when they are needed. Only for pictures from the game's content: others can't be read again.
    /// </summary>
    internal void Release()
    {
        lock (_lock)
        {
            _image?.Dispose();
            _image = null;
        }
    }
}

/// <summary>An entry in <c>pictures.json</c>, the list of pictures that each bundle has.</summary>
public sealed record ArtEntry
{
    public required string Name { get; init; }
    public string File { get; init; } = "";
    public int Width { get; init; }
    public int Height { get; init; }

    /// <summary>How many pixels make a unit of the world.</summary>
    public float Scale { get; init; } = 128;

    /// <summary>Whether no pixel of the picture is transparent. Stored here so that the game knows it without reading the pixels.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public bool IsOpaque { get; init; }

    /// <summary>For a part that was cut from a larger picture: x and y of its middle, in units from the middle of that picture; y goes up.</summary>
    public float[]? Place { get; init; }

    /// <summary>For a nine-slice: the margins that don't stretch, in pixels: left, top, right, bottom.</summary>
    public int[]? Slice { get; init; }

    /// <summary>For a cursor: x and y of the pixel that points.</summary>
    public int[]? Hot { get; init; }
}
