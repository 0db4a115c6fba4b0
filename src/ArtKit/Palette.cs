using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine.SceneFiles;

namespace ArtKit;

/// <summary>
/// The named colours of palette.txt. Those before the first section hold for all pictures. Each section is for one mood, that is, a light such as "night", and
/// may replace them.
/// </summary>
internal sealed partial class Palette
{
    private readonly Dictionary<string, string> _colours = [];

    public Palette(string folder, string mood)
    {
        string section = "";
        foreach (string line in File.ReadLines(Path.Combine(ArtFolder.Above(folder), "palette.txt")))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith(';'))
                continue;
            if (words[0].StartsWith('['))
                section = words[0].Trim('[', ']');
            else if (section == "" || section == mood)
                _colours[words[0]] = words[1];
        }
    }

    /// <summary>Replaces each name of a colour, such as <c>$wood</c>, in attributes and style elements by the colour.</summary>
    public void Colour(XElement root)
    {
        foreach (XElement e in root.Descendants())
        {
            foreach (XAttribute attribute in e.Attributes().Where(a => a.Value.Contains('$')))
                attribute.Value = Colour(attribute.Value);
            if (e.Name == SvgLoader.Svg + "style")
                e.Value = Colour(e.Value);
        }
    }

    private string Colour(string text) => Name().Replace(text, match => _colours.GetValueOrDefault(match.Value[1..]) ?? throw Unknown(match.Value));

    private ArtException Unknown(string name) =>
        new($"no colour {name} in palette.txt{Spelling.Hint(name, _colours.Keys.Select(known => $"${known}"))}", name);

    [GeneratedRegex(@"\$[a-z][a-z0-9-]*")]
    private static partial Regex Name();
}
