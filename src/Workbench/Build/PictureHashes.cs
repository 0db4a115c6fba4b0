using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using ArtKit;

namespace Workbench.Build;

/// <summary>
/// Hashes everything on which a picture depends: its SVG file, the files that this includes, the palette, and the code that draws pictures. If the hash
/// changes, the picture is drawn again.
/// </summary>
internal sealed partial class PictureHashes
{
    private readonly ConcurrentDictionary<string, Input> _inputs = [];
    private readonly byte[] _shared; // Hashes of what all pictures depend on.
    private readonly ProjectFolder _project;
    private readonly bool _isCurrent;

    /// <param name="Needs">Files that this one includes or shows.</param>
    private sealed record Input(byte[] Hash, string[] Needs);

    public PictureHashes(ProjectFolder project)
    {
        _project = project;
        string[] kit = FileHashes.CodeFiles(Path.Combine(project.Root, "src", "ArtKit"));
        string maker = Path.Combine(project.Root, "src", "Workbench", "Build", "PictureFile.cs");
        _isCurrent = FileHashes.IsCurrent(typeof(ArtFolder), kit) && FileHashes.IsCurrent(typeof(PictureFile), [maker]);
        _shared = Encoding.UTF8.GetBytes(
            FileHashes.OfCode([.. kit.Append(maker).Where(File.Exists)])
            + Convert.ToHexStringLower(Read(Path.Combine(project.Content, "art", "palette.txt")).Hash));
    }

    /// <summary>Returns the hash of all on which a picture depends, such as the files that it includes.</summary>
    /// <param name="file">Path of the picture's SVG file.</param>
    public string Hash(string file)
    {
        var seen = new SortedSet<string>(StringComparer.Ordinal);
        Collect(file, seen);
        return Convert.ToHexStringLower(FileHashes.Combine(seen.Select(needed => Read(needed).Hash).Prepend(_shared)));
    }

    /// <summary>
    /// Whether a picture that was just drawn may be cached under its hash: no file on which it depends was saved meanwhile, and this program was compiled from
    /// the hashed code.
    /// </summary>
    /// <param name="file">Path of the picture's SVG file.</param>
    /// <param name="hash">The picture's hash from before it was drawn.</param>
    public bool IsStill(string file, string hash) => _isCurrent && new PictureHashes(_project).Hash(file) == hash;

    /// <summary>Returns a message for a mistake in a picture, with file, line and column if they can be found. The file may be an included one.</summary>
    /// <param name="file">Path of the picture's SVG file.</param>
    /// <param name="fault">The exception that was thrown when the picture was drawn.</param>
    public string Describe(string file, Exception fault)
    {
        if (fault is XmlException xml)
        {
            string faulty = xml.SourceUri is { Length: > 0 } address ? new Uri(address).LocalPath : file;
            return $"{_project.Shown(faulty)}:{xml.LineNumber}:{xml.LinePosition}: {xml.Message.Split(" Line ")[0]}";
        }

        if (fault is ArtException { Word: var word })
        {
            var seen = new SortedSet<string>(StringComparer.Ordinal);
            Collect(file, seen);
            foreach (string one in seen.OrderByDescending(one => one == file).Where(File.Exists))
            {
                string text = File.ReadAllText(one);
                int at = text.IndexOf(word, StringComparison.Ordinal), start = text.LastIndexOf('\n', Math.Max(0, at)) + 1;
                if (at >= 0)
                    return $"{_project.Shown(one)}:{text.AsSpan(0, at).Count('\n') + 1}:{at - start + 1}: {fault.Message}";
            }
        }

        return $"{_project.Shown(file)}: {fault.Message}";
    }

    /// <summary>Adds a file, and all files that it includes, to a set.</summary>
    private void Collect(string file, SortedSet<string> seen)
    {
        if (!seen.Add(file))
            return;
        foreach (string needed in Read(file).Needs)
            Collect(needed, seen);
    }

    private Input Read(string file) => _inputs.GetOrAdd(file, static file =>
    {
        if (!File.Exists(file))
            return new Input([], []); // Reported when the picture is drawn.
        byte[] bytes = File.ReadAllBytes(file);
        string[] needs = Path.GetExtension(file) != ".svg" ? [] :
            [.. Address().Matches(Encoding.UTF8.GetString(bytes))
                .Select(match => ArtFolder.Find(Path.GetDirectoryName(file)!, match.Groups[1].Value)).Distinct()];
        return new Input(SHA256.HashData(bytes), needs);
    });

    [GeneratedRegex("""href="([^#"][^"]*)" """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Address();
}
