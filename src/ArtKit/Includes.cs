using System.Xml.Linq;
using Engine.SceneFiles;

namespace ArtKit;

/// <summary>Replaces each <c>include</c> element by the contents of the SVG file that it names.</summary>
/// <param name="rootChooses">
/// Whether the including file has an attribute <c>data-show</c>, which chooses variants such as a person's mood (<see cref="Choice"/>). It then holds for
/// included files, too, instead of their own.
/// </param>
/// <param name="everyCut">
/// Whether to keep elements with an id "cut-…" that the chosen variant would leave out. They are the movable layers of a person's picture.
/// </param>
internal sealed class Includes(bool rootChooses, bool everyCut)
{
    private const int MaxDepth = 8;

    private readonly HashSet<string> _seen = [];

    public void Fill(XElement root, string folder, int depth = 0)
    {
        if (depth > MaxDepth)
            throw new ArtException("includes go round in a circle", "<include");

        foreach (XElement image in root.Descendants(SvgLoader.Svg + "image"))
            image.SetAttributeValue("href", ArtFolder.Find(folder, image.Text("href")));

        foreach (XElement include in root.Descendants(SvgLoader.Svg + "include").ToList())
        {
            string file = ArtFolder.Find(folder, include.Text("href"));
            if (!File.Exists(file))
                throw new ArtException($"there is no file {include.Text("href")}{Hint(file)}", include.Text("href"));
            XElement other = XDocument.Load(file).Root!;
            bool known = !_seen.Add(file);
            if (known && other.Elements().All(e => e.Name == SvgLoader.Svg + "defs"))
            {
                include.Remove(); // Definitions are needed only once.
                continue;
            }

            Fill(other, Path.GetDirectoryName(file)!, depth + 1);

            string? show = include.Attribute("show")?.Value;
            if (show != null || (other.Attribute("data-show") != null && !rootChooses))
                Choice.Apply(other, show, everyCut);
            include.ReplaceWith(other.Nodes());
        }
    }

    /// <summary>The end of the message for a missing file: suggests a file of a similar name in the same folder. Empty if there is none.</summary>
    private static string Hint(string file) => Path.GetDirectoryName(file) is { } folder && Directory.Exists(folder)
        ? Spelling.Hint(Path.GetFileName(file), Directory.EnumerateFiles(folder).Select(other => Path.GetFileName(other)))
        : "";
}
