using Engine;

namespace Workbench.Build;

/// <summary>Content that a player downloads in one piece: a level, a small game, the news, or what all of them share.</summary>
/// <param name="Name"><c>common</c>, <c>news</c>, or the name of the level's or small game's folder.</param>
/// <param name="Sources">Full paths of the folders in which authors write it.</param>
/// <param name="Output">Full path of the folder with the built files, which the game reads.</param>
public sealed record Bundle(string Name, string[] Sources, string Output)
{
    public const string Common = "common";

    /// <summary>Folders of <c>content</c> in which each folder is a bundle.</summary>
    private static readonly string[] _parents = ["levels", "barrows"];

    /// <summary>Returns all bundles, the common one first. It has all folders of <c>content</c> that belong to no other bundle.</summary>
    public static Bundle[] All(ProjectFolder project)
    {
        string[] parents = [.. _parents.Select(parent => Path.Combine(project.Content, parent))];
        string news = Path.Combine(project.Content, BundleEntry.News);
        string[] shared = [.. Directory.GetDirectories(project.Content)
            .Where(folder => !parents.Contains(folder) && folder != news).Order(StringComparer.Ordinal)];
        string[] separate = [.. parents.Where(Directory.Exists).SelectMany(Directory.GetDirectories), .. Directory.Exists(news) ? (string[])[news] : []];
        return
        [
            new Bundle(Common, shared, Path.Combine(project.Built, Common)),
            .. separate.Order(StringComparer.Ordinal)
                .Select(folder => new Bundle(Path.GetFileName(folder), [folder], Path.Combine(project.Built, Path.GetFileName(folder)))),
        ];
    }

    /// <summary>Returns the named bundles, and always the common one, which all others need.</summary>
    /// <exception cref="AuthorException">There is no bundle of one of these names.</exception>
    public static Bundle[] Some(ProjectFolder project, string[] names)
    {
        Bundle[] all = All(project);
        return names.FirstOrDefault(name => !Array.Exists(all, bundle => bundle.Name == name)) is { } unknown
            ? throw new AuthorException($"There is no bundle {unknown}. There are {string.Join(", ", all.Select(bundle => bundle.Name))}.")
            : [.. all.Where(bundle => bundle.Name == Common || names.Contains(bundle.Name))];
    }

    /// <summary>Returns that one of these bundles to which a folder within <c>content</c> belongs; null if it belongs to none of them.</summary>
    /// <param name="folder">The folder's full path.</param>
    public static Bundle? Of(string folder, Bundle[] bundles) => Array.Find(bundles, bundle => bundle.Sources.Any(source =>
        (folder + Path.DirectorySeparatorChar).StartsWith(source + Path.DirectorySeparatorChar, StringComparison.Ordinal)));

    /// <summary>Full paths of the bundle's source files whose names match a pattern such as <c>*.svg</c>, also in subfolders.</summary>
    public IEnumerable<string> Files(string pattern) =>
        Sources.SelectMany(folder => Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories));
}
