using System.Text.Json;
using System.Xml.Linq;

namespace Workbench.Publish;

/// <summary>The licences of the libraries in a copy of the game for players. Most libraries may only be passed on together with theirs.</summary>
internal static class Licences
{
    /// <summary>Returns one text with the licences of all packages, and of .NET itself. Packages with the same licence stand together.</summary>
    /// <param name="assets">The file <c>project.assets.json</c> of the game's project, in which the last <c>dotnet publish</c> has listed its packages.</param>
    public static string Collect(string assets)
    {
        using JsonDocument document = JsonDocument.Parse(File.ReadAllBytes(assets));
        JsonElement root = document.RootElement;
        string[] folders = [.. root.GetProperty("packageFolders").EnumerateObject().Select(folder => folder.Name)];
        IEnumerable<string> libraries = root.GetProperty("libraries").EnumerateObject()
            .Where(library => library.Value.GetProperty("type").ValueEquals("package"))
            .Select(library => library.Value.GetProperty("path").GetString()!);
        IEnumerable<string> runtimes = root.GetProperty("project").GetProperty("frameworks").EnumerateObject()
            .Where(framework => framework.Value.TryGetProperty("downloadDependencies", out _))
            .SelectMany(framework => framework.Value.GetProperty("downloadDependencies").EnumerateArray())
            // Such as "[10.0, 10.0]".
            .Select(download => (Name: download.GetProperty("name").GetString()!, Version: download.GetProperty("version").GetString()!))
            .Select(download => $"{download.Name.ToLowerInvariant()}/{download.Version.Trim('[', ']').Split(',')[0]}")
            .Where(package => package.Contains(".runtime.", StringComparison.Ordinal)); // The others are tools.

        return string.Join("\n\n", libraries.Concat(runtimes)
            .Select(package => folders.Select(folder => Path.Combine(folder, package)).FirstOrDefault(Directory.Exists))
            .OfType<string>()
            .Select(Read)
            .OfType<(string Package, string Licence)>()
            .GroupBy(known => known.Licence, known => known.Package)
            .Select(group => $"{string.Join(", ", group)}\n\n{group.Key}"));
    }

    /// <summary>Reads the licence in a package's folder: the files that it has for this, or else what its description says.</summary>
    /// <returns>Null for tools, which players don't get.</returns>
    private static (string Package, string Licence)? Read(string folder)
    {
        XElement about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec")[0]).Root!.Elements().First(element => element.Name.LocalName == "metadata");
        if (Value("developmentDependency") == "true")
            return null;
        string[] files = [.. Directory.GetFiles(folder).Where(file => IsLicence(Path.GetFileName(file))).Order(StringComparer.Ordinal)];
        return (Value("id"), files.Length > 0
            ? string.Join("\n\n", files.Select(file => File.ReadAllText(file).Trim()))
            : $"{Value("copyright")}\n{Value("license")}: {Value("licenseUrl")}".Trim());

        static bool IsLicence(string file) => file.StartsWith("LICENSE", StringComparison.OrdinalIgnoreCase)
            || file.Contains("NOTICES", StringComparison.OrdinalIgnoreCase);

        string Value(string name) => about.Elements().FirstOrDefault(element => element.Name.LocalName == name)?.Value.Trim() ?? "";
    }
}
