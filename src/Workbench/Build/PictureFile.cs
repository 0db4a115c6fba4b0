using System.Xml.Linq;
using ArtKit;
using Engine;
using SkiaSharp;

namespace Workbench.Build;

/// <summary>
/// Makes what the game needs of one SVG. Its name is its path below <c>content</c>, without <c>art</c>, <c>levels</c> or <c>barrows</c>:
/// <c>716/hall</c>, <c>716/items/scraper</c>, <c>ui/button</c>, <c>screens/menu</c>. A part is named after its picture: <c>716/hall/scraper</c>.
/// </summary>
internal sealed class PictureFile
{
    private const float SceneScale = 128; // 2560 pixels span the screen's 20 units,
    private const float InterfaceScale = 96; // or 1920,
    private const float ItemScale = 512 / 1.5f; // and an item of 512 fits into its slot.
    private const int SmallestPacked = 128; // Below this, little would be won.

    private readonly string _output;
    private readonly string _name;
    private readonly XDocument _svg;
    private readonly SKRect _size;
    private readonly float _scale;

    private PictureFile(string name, string file, string output)
    {
        (_name, _output) = (name, output);
        _svg = SvgLoader.Load(file);
        _size = ArtKit.Picture.Size(_svg);
        _scale = name.StartsWith("ui/", StringComparison.Ordinal) ? InterfaceScale
            : name.Split('/').Contains("items") ? ItemScale
            : SceneScale;
    }

    public static string NameOf(ProjectFolder project, string file)
    {
        string path = Path.ChangeExtension(Path.GetRelativePath(project.Content, file), null).Replace('\\', '/');
        string first = path[..(path.IndexOf('/') + 1)];
        return first is "art/" or "levels/" or "barrows/" ? path[first.Length..] : path;
    }

    /// <summary>Files without a size are only there for others to include, and a starter is there to be copied.</summary>
    public static bool IsPicture(string file)
    {
        if (Path.GetFileName(file) == "starter.svg")
            return false;
        using var reader = new StreamReader(file);
        var start = new char[400];
        return start.AsSpan(0, reader.ReadBlock(start)).Contains("viewBox", StringComparison.Ordinal);
    }

    /// <returns>The lines for the bundle's list of pictures.</returns>
    public static ArtEntry[] Make(string name, string file, string output)
    {
        var picture = new PictureFile(name, file, output);
        return name.StartsWith("people/", StringComparison.Ordinal) ? [.. picture.Whole(), .. picture.Person(file)] : picture.Whole();
    }

    /// <summary>What was made beside the pictures.</summary>
    public static IEnumerable<string> Lists(string name, string output) => new[] { LayersOf(name) }.Where(file => File.Exists(Path.Combine(output, file)));

    private static string LayersOf(string name) => $"pictures/{name}/layers.json";

    private ArtEntry[] Whole()
    {
        (SKBitmap background, Patch[] patches) = Parts.Split(_svg, (int)_size.Width);
        using (background)
        {
            ArtEntry whole = Save(_name, background) with
            {
                Slice = Numbers("data-slice"),
                Hot = Numbers("data-hot"),
            };
            return [whole, .. patches.Select(Piece)];
        }
    }

    /// <summary>Layers for a person that speaks and moves, and beside them a list of how they hang together.</summary>
    private ArtEntry[] Person(string file)
    {
        PersonLayer[] layers = Cuts.Split(SvgLoader.Load(file, everyCut: true), (int)_size.Width);
        string list = Path.Combine(_output, LayersOf(_name));
        Directory.CreateDirectory(Path.GetDirectoryName(list)!);
        File.WriteAllBytes(list, BuildJson.Write(layers.Select(layer => new ArtLayer
        {
            Name = $"{_name}/{layer.Patch.Name}",
            TurnsWith = layer.TurnsWith,
            Pivot = layer.TurnsWith == null ? null : Place(layer.Pivot),
        })));
        return [.. layers.Select(layer => Piece(layer.Patch))];
    }

    private ArtEntry Piece(Patch patch)
    {
        using (patch)
            return Save($"{_name}/{patch.Name}", patch.Picture) with { Place = Place(new SKPoint(patch.Box.MidX, patch.Box.MidY)) };
    }

    /// <summary>From pixels to units, counted from the picture's middle.</summary>
    private float[] Place(SKPoint pixel) => [(pixel.X - ((int)_size.Width / 2f)) / _scale, ((_size.Height / 2) - pixel.Y) / _scale];

    private ArtEntry Save(string name, SKBitmap picture)
    {
        // Frames and buttons are stretched, and repeat one clean colour: there, every bit would be seen.
        bool isExact = _scale == InterfaceScale || Math.Max(picture.Width, picture.Height) < SmallestPacked;
        string file = $"pictures/{name}{(isExact ? ".png" : ".webp")}";
        string path = Path.Combine(_output, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        picture.Save(path);
        return new ArtEntry { Name = name, File = file, Width = picture.Width, Height = picture.Height, Scale = _scale, IsOpaque = picture.IsOpaque() };
    }

    private int[]? Numbers(string attribute) =>
        _svg.Root!.Attribute(attribute)?.Value.Split(' ').Select(number => (int)float.Parse(number, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
}
