using System.Numerics;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Engine;

/// <summary>A picture that authors made, known by name. Its pixels are read when they are first needed.</summary>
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

    /// <summary>A picture made while the game runs: a screenshot, a drawing, one from the web.</summary>
    public Art(string name, SKImage image, float pixelsPerUnit = 128)
        : this(new ArtEntry { Name = name, Width = image.Width, Height = image.Height, Scale = pixelsPerUnit }, () => image) { }

    /// <summary>From a player's file or the web: PNG, JPEG or WebP. Null if it is no such picture, or so large that it could only do harm.</summary>
    public static Art? Read(string name, byte[] file)
    {
        const int Longest = 8192;
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > Longest)
            return null;
        return SKImage.FromEncodedData(data)?.ToRasterImage(true) is { } image ? new Art(name, image) : null;
    }

    public string Name => Entry.Name;

    /// <summary>In units.</summary>
    public Vector2 Size => new Vector2(Entry.Width, Entry.Height) / Entry.Scale;

    /// <summary>Where it lies in the picture that it was cut from, in units from that picture's middle; none if it stands alone.</summary>
    public Vector2? Place => Entry.Place is [float x, float y] ? new Vector2(x, y) : null;

    /// <summary>The margins that don't stretch, in pixels: left, top, right, bottom.</summary>
    public SKRectI? Slice => Entry.Slice is [int left, int top, int right, int bottom] ? new SKRectI(left, top, right, bottom) : null;

    public float PixelsPerUnit => Entry.Scale;

    public SKImage Image
    {
        get
        {
            lock (_lock)
            {
                LastAsked = Environment.TickCount64;
                return _image ??= _read();
            }
        }
    }

    internal ArtEntry Entry { get; }

    internal long LastAsked { get; private set; }

    /// <summary>What its pixels take now.</summary>
    internal long Bytes => _image == null ? 0 : (long)Entry.Width * Entry.Height * 4;

    /// <summary>Whether a touch meets it there; both from 0 to 1, from the upper left corner.</summary>
    internal bool IsSolid(float x, float y) => Entry.IsOpaque || (_touchmap ??= new Touchmap(Image)).IsSolid(x, y);

    /// <summary>Gives its pixels back; they are read again when they are needed.</summary>
    internal void Release()
    {
        lock (_lock)
        {
            _image?.Dispose();
            _image = null;
        }
    }
}

/// <summary>A line of a bundle's list of pictures, <c>pictures.json</c>.</summary>
public sealed record ArtEntry
{
    public required string Name { get; init; }
    public string File { get; init; } = "";
    public int Width { get; init; }
    public int Height { get; init; }

    /// <summary>Pixels for a unit of the world.</summary>
    public float Scale { get; init; } = 128;

    /// <summary>Solid all over. Told here, so that nobody has to read a background to know it.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public bool IsOpaque { get; init; }

    /// <summary>The middle of a part, in units from the middle of its picture; y up.</summary>
    public float[]? Place { get; init; }
    public int[]? Slice { get; init; }

    /// <summary>The pixel of a cursor that points.</summary>
    public int[]? Hot { get; init; }
}
