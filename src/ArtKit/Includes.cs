using System.Xml.Linq;
using Engine.SceneFiles;

namespace ArtKit;

/// <summary>Puts the contents of other files where they are included.</summary>
/// <param name="rootChooses">The whole picture says what is shown, so people in it don't follow their own <c>data-show</c>.</param>
internal sealed class Includes(bool rootChooses, bool everyCut)
{
    private const int Deepest = 8;

    private readonly HashSet<string> _seen = [];

    public void Fill(XElement root, string folder, int depth = 0)
    {
        if (depth > Deepest)
            throw new ArtException("includes go round in a circle", "<include");

        foreach (XElement image in root.Descendants(Source.Svg + "image"))
            image.SetAttributeValue("href", ArtFolder.Find(folder, image.Text("href")));

        foreach (XElement include in root.Descendants(Source.Svg + "include").ToList())
        {
            string file = ArtFolder.Find(folder, include.Text("href"));
            if (!File.Exists(file))
                throw new ArtException($"there is no file {include.Text("href")}{Like(file)}", include.Text("href"));
            XElement other = XDocument.Load(file).Root!;
            bool known = !_seen.Add(file);
            if (known && other.Elements().All(e => e.Name == Source.Svg + "defs"))
            {
                include.Remove(); // Definitions are needed only once.
                continue;
            }

            Fill(other, Path.GetDirectoryName(file)!, depth + 1);

            string? show = include.Attribute("show")?.Value;
            if (show != null || (other.Attribute("data-show") != null && !rootChooses))
                Choice.Make(other, show, everyCut);
            include.ReplaceWith(other.Nodes());
        }
    }

    private static string Like(string file) => Path.GetDirectoryName(file) is { } folder && Directory.Exists(folder)
        ? Spelling.Hint(Path.GetFileName(file), Directory.EnumerateFiles(folder).Select(other => Path.GetFileName(other)))
        : "";
}
