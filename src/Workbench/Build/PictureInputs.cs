using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using ArtKit;

namespace Workbench.Build;

/// <summary>Tells whether a picture must be drawn anew: a number that changes with its file, with all that it includes, and with the art kit.</summary>
internal sealed partial class PictureInputs
{
    private readonly ConcurrentDictionary<string, Input> _inputs = [];
    private readonly byte[] _everywhere;
    private readonly ProjectFolder _project;
    private readonly bool _isCurrent;

    private sealed record Input(byte[] Hash, string[] Needs);

    public PictureInputs(ProjectFolder project)
    {
        _project = project;
        string[] kit = FileHashes.Code(Path.Combine(project.Root, "src", "ArtKit"));
        string maker = Path.Combine(project.Root, "src", "Workbench", "Build", "PictureFile.cs");
        _isCurrent = FileHashes.IsCurrent(typeof(ArtFolder), kit) && FileHashes.IsCurrent(typeof(PictureFile), [maker]);
        _everywhere = Encoding.UTF8.GetBytes(
            FileHashes.OfCode(kit)
            + Convert.ToHexStringLower(Read(maker).Hash)
            + Convert.ToHexStringLower(Read(Path.Combine(project.Content, "art", "palette.txt")).Hash));
    }

    public string Hash(string file)
    {
        var seen = new SortedSet<string>(StringComparer.Ordinal);
        Collect(file, seen);
        return Convert.ToHexStringLower(FileHashes.Together(seen.Select(needed => Read(needed).Hash).Prepend(_everywhere)));
    }

    /// <summary>Whether a picture that was just made is what its hash says: nobody has saved a file or changed the kit meanwhile.</summary>
    public bool IsStill(string file, string hash) => _isCurrent && new PictureInputs(_project).Hash(file) == hash;

    /// <summary>What is wrong with a picture, with file, line and column: in it, or in something that it includes.</summary>
    public string Place(string file, Exception fault, ProjectFolder project)
    {
        if (fault is XmlException xml)
            return $"{Shown(xml.SourceUri is { Length: > 0 } address ? new Uri(address).LocalPath : file)}:{xml.LineNumber}:{xml.LinePosition}: {xml.Message.Split(" Line ")[0]}";
        if (fault is ArtException { Word: var word })
        {
            var seen = new SortedSet<string>(StringComparer.Ordinal);
            Collect(file, seen);
            foreach (string one in seen.OrderByDescending(one => one == file).Where(File.Exists))
            {
                string text = File.ReadAllText(one);
                int at = text.IndexOf(word, StringComparison.Ordinal), start = text.LastIndexOf('\n', Math.Max(0, at)) + 1;
                if (at >= 0)
                    return $"{Shown(one)}:{text.AsSpan(0, at).Count('\n') + 1}:{at - start + 1}: {fault.Message}";
            }
        }

        return $"{Shown(file)}: {fault.Message}";

        string Shown(string path) => Path.GetRelativePath(project.Root, path).Replace('\\', '/');
    }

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
            return new Input([], []); // Drawing the picture will complain.
        byte[] bytes = File.ReadAllBytes(file);
        string[] needs = Path.GetExtension(file) != ".svg" ? [] :
            [.. Address().Matches(Encoding.UTF8.GetString(bytes)).Select(match => ArtFolder.Find(Path.GetDirectoryName(file)!, match.Groups[1].Value)).Distinct()];
        return new Input(SHA256.HashData(bytes), needs);
    });

    [GeneratedRegex("""href="([^#"][^"]*)" """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Address();
}
