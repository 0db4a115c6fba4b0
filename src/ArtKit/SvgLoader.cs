using System.Xml.Linq;

namespace ArtKit;

/// <summary>
/// Loads an author's SVG file, and replaces by plain SVG what only this project's pictures have: the elements "include", "repeat" and "limb", the attributes
/// "only" and "unless", and colours such as $wood.
/// </summary>
public static class SvgLoader
{
    internal static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <summary>Loads an SVG file.</summary>
    /// <param name="mood">
    /// The section of palette.txt whose colours are used, such as "night"; null for the one that the file names in <c>data-mood</c>, or else "interior".
    /// </param>
    /// <param name="show">
    /// Words that choose variants of the picture (<see cref="Choice"/>), such as "sad wave" for a person's mood and pose; null for those in the file's
    /// <c>data-show</c>.
    /// </param>
    /// <param name="everyCut">
    /// Whether to keep elements with an id "cut-…" that "only" or "unless" would leave out. They are the layers of a person's picture that the game moves. The
    /// game needs the layers of all moods and poses.
    /// </param>
    public static XDocument Load(string file, string? mood = null, string? show = null, bool everyCut = false)
    {
        string folder = Path.GetDirectoryName(Path.GetFullPath(file))!;
        XDocument svg = XDocument.Load(file);
        XElement root = svg.Root!;

        new Includes(root.Attribute("data-show") != null, everyCut).Fill(root, folder);
        Repeat.Expand(root);
        Choice.Apply(root, show, everyCut);
        Limb.Expand(root);
        new Palette(folder, mood ?? root.Attribute("data-mood")?.Value ?? "interior").Colour(root);
        StyleSheet.Expand(root);
        return svg;
    }
}
