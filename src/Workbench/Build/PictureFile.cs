using System.Xml.Linq;
using ArtKit;
using Engine;
using SkiaSharp;

namespace Workbench.Build;

/// <summary>
/// Draws the image files that the game needs of one SVG file: the picture itself, and one for each part that the game shows and hides. The picture's name is
/// its path below <c>content</c>, without <c>art</c>, <c>levels</c> or <c>barrows</c>, such as <c>716/hall</c> or <c>ui/button</c>. A part is named after its
/// picture: <c>716/hall/scraper</c>.
/// </summary>
internal sealed class PictureFile
{
    private const float SceneScale = 128; // Pixels for each unit of the game: 2560 span the screen.
    private const float InterfaceScale = 96; // The same in "ui": 1920 span the screen.
    private const float ItemScale = 512 / 1.5f; // The same in "items", for things that the player picks up: 512 fill a slot of the inventory.
    private const int SmallestWebp = 128; // Pixels. For smaller pictures, WebP would save little.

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

    /// <summary>Returns the name by which the game knows the picture of an SVG file, such as "716/hall" for content/levels/716/hall.svg.</summary>
    /// <param name="file">Full path of the SVG file.</param>
    public static string NameOf(ProjectFolder project, string file)
    {
        string path = Path.ChangeExtension(Path.GetRelativePath(project.Content, file), null).Replace('\\', '/');
        string first = path[..(path.IndexOf('/') + 1)];
        return first is "art/" or "levels/" or "barrows/" ? path[first.Length..] : path;
    }

    /// <summary>
    /// Whether the game needs a picture of an SVG file. Files without a viewBox in their first 400 characters are only included by others, and starter.svg is
    /// there for authors to copy.
    /// </summary>
    public static bool IsPicture(string file)
    {
        if (Path.GetFileName(file) == "starter.svg")
            return false;
        using var reader = new StreamReader(file);
        var start = new char[400];
        return start.AsSpan(0, reader.ReadBlock(start)).Contains("viewBox", StringComparison.Ordinal);
    }

    /// <summary>Draws the picture and its parts. For a person, also draws the layers that can move.</summary>
    /// <param name="name">The picture's name in the game, such as "people/hesper".</param>
    /// <param name="file">Path of the SVG file.</param>
    /// <param name="output">The folder in which the image files are written, at paths made of their names.</param>
    /// <returns>An entry for each image, for the list of pictures that the game reads.</returns>
    public static ArtEntry[] Make(string name, string file, string output)
    {
        var picture = new PictureFile(name, file, output);
        return name.StartsWith("people/", StringComparison.Ordinal) ? [.. picture.DrawWithParts(), .. picture.DrawPerson(file)] : picture.DrawWithParts();
    }

    /// <summary>
    /// Returns the files that <see cref="Make"/> has written besides images, as paths relative to its output folder. Only for the picture of a person, whose
    /// parts can move, there is one: the list of these parts.
    /// </summary>
    /// <param name="name">The picture's name in the game, such as "people/hesper".</param>
    /// <param name="output">The folder that <see cref="Make"/> got.</param>
    public static IEnumerable<string> Lists(string name, string output) => new[] { LayersOf(name) }.Where(file => File.Exists(Path.Combine(output, file)));

    private static string LayersOf(string name) => $"pictures/{name}/layers.json";

    private ArtEntry[] DrawWithParts()
    {
        (SKBitmap background, Patch[] patches) = Parts.Split(_svg, (int)_size.Width);
        using (background)
        {
            ArtEntry whole = Save(_name, background) with
            {
                Slice = Numbers("data-slice"),
                Hot = Numbers("data-hot"),
            };
            return [whole, .. patches.Select(SavePatch)];
        }
    }

    /// <summary>
    /// Draws the movable layers of a person from their SVG file, and writes the list that tells the game round which points they turn, and which turn together.
    /// </summary>
    private ArtEntry[] DrawPerson(string file)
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
        return [.. layers.Select(layer => SavePatch(layer.Patch))];
    }

    private ArtEntry SavePatch(Patch patch)
    {
        using (patch)
            return Save($"{_name}/{patch.Name}", patch.Picture) with { Place = Place(new SKPoint(patch.Box.MidX, patch.Box.MidY)) };
    }

    /// <summary>Converts a place in the picture from pixels to x and y in the game's units, from the picture's centre to the right and upwards.</summary>
    private float[] Place(SKPoint pixel) => [(pixel.X - ((int)_size.Width / 2f)) / _scale, ((_size.Height / 2) - pixel.Y) / _scale];

    private ArtEntry Save(string name, SKBitmap picture)
    {
        // Frames and buttons are saved without loss, since they are stretched: any error would be seen.
        bool isExact = _scale == InterfaceScale || Math.Max(picture.Width, picture.Height) < SmallestWebp;
        string file = $"pictures/{name}{(isExact ? ".png" : ".webp")}";
        string path = Path.Combine(_output, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        picture.Save(path);
        return new ArtEntry { Name = name, File = file, Width = picture.Width, Height = picture.Height, Scale = _scale, IsOpaque = picture.IsOpaque() };
    }

    private int[]? Numbers(string attribute) =>
        _svg.Root!.Attribute(attribute)?.Value.Split(' ').Select(number => (int)float.Parse(number, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
}
